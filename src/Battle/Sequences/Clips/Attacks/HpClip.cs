namespace Skirmish.Battle;

/// <summary>Damages or heals each target. Does nothing if the amount is 0 or less.</summary>
public abstract class HpClip<T, TMeta> : FunctionClipTick<T, TMeta>
    where T : HpClip<T, TMeta>, new()
    where TMeta : HpClipMeta
{
    public sealed override void OnTick()
    {
        var source = Meta.Source.GetEntity(Param);
        var value = Meta.Value.GetLength(Param);
        foreach (var target in Meta.Target.GetEntities(Param, Meta.Cnt))
        {
            if (target.Unit is not { } unit)
                continue;

            var amount = Scale(value, source, target);
            if (amount > 0)
                Apply(unit, amount, source);
        }
    }

    protected abstract void Apply(ComGameUnit unit, long amount, Entity? source);

    // The attribute is read from the target if AttrSource equals Target. For any other slot, it is read from the source.
    private long Scale(long value, Entity? source, Entity target)
    {
        if (Meta.AttrType == AttrType.None || Meta.AttrSource == FsParamIndex.Invalid)
            return value;

        var scaler = Meta.AttrSource == Meta.Target ? target : source;
        return scaler == null ? value : FixedMath.FixMul(value, scaler.Attr.GetAttrValue(Meta.AttrType));
    }
}

public class HpClipMeta : FunctionClipTickMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };

    /// <summary>Hit points. Multiplied by the attribute if both <see cref="AttrSource"/> and <see cref="AttrType"/> are set.</summary>
    public FsLengthParam Value = new();
    public FsParamIndex AttrSource = FsParamIndex.Invalid;
    public AttrType AttrType;
}
