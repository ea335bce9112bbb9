namespace Skirmish.Battle;

/// <summary>An attribute of one entity compares like this with that of another, or with a number.</summary>
[ResMeta(typeof(TfAttrCmpMeta))]
public sealed class TfAttrCmp : TargetFilter<TfAttrCmpMeta>
{
    protected override bool Check(TfAttrCmpMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var own = GetValue(meta, GameCommon.GetEntity(meta.Target, source, target));
        var other = meta.CmpEnt == EntitySelection.None
            ? meta.Val
            : GetValue(meta, GameCommon.GetEntity(meta.CmpEnt, source, target));
        return GameCommon.Check(meta.Co, own, other);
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

    /// <summary>Compares how full the attribute is.</summary>
    public bool Ratio;
    public EntitySelection Target = EntitySelection.Target;
    public ComparisonOperator Co;
    public EntitySelection CmpEnt;

    /// <summary>Stands in when there is nobody to compare with.</summary>
    public long Val;
}
