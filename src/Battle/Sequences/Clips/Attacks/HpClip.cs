namespace Skirmish.Battle;

/// <summary>A clip that hurts or heals each target. An amount of 0 or less does nothing.</summary>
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

    // The slot only says whose attribute it is: that of each target, or else the source's.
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

    /// <summary>Hit points or, with an attribute, the factor of its value.</summary>
    public FsLengthParam Value = new();
    public FsParamIndex AttrSource = FsParamIndex.Invalid;
    public AttrType AttrType;
}
