namespace Skirmish.Battle;

/// <summary>Compares an attribute of one entity with that of another entity, or with a number.</summary>
[ResMeta(typeof(TfAttrCmpMeta))]
public sealed class TfAttrCmp : TargetFilter<TfAttrCmpMeta>
{
    protected override bool Check(TfAttrCmpMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var value = GetValue(meta, GameCommon.GetEntity(meta.Target, source, target));
        var otherValue = meta.CmpEnt == EntitySelection.None
            ? meta.Val
            : GetValue(meta, GameCommon.GetEntity(meta.CmpEnt, source, target));
        return GameCommon.Check(meta.Co, value, otherValue);
    }

    private static long GetValue(TfAttrCmpMeta meta, Entity? entity)
    {
        if (entity == null)
            return 0;

        return meta.Ratio ? entity.Attr.GetAttrRatio(meta.Attr) : entity.Attr.GetAttrValue(meta.Attr);
    }
}

public class TfAttrCmpMeta
{
    public AttrType Attr;

    /// <summary>Compares the ratio to the maximum instead of the value.</summary>
    public bool Ratio;
    public EntitySelection Target = EntitySelection.Target;
    public ComparisonOperator Co;
    public EntitySelection CmpEnt;

    /// <summary>Used if <see cref="CmpEnt"/> is <c>None</c>.</summary>
    public long Val;
}
