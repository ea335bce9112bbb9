namespace Skirmish.Battle;

/// <summary>Orders entities by their hit points.</summary>
[ResMeta(typeof(FcEntityHpSortMeta))]
public sealed class FcEntityHpSort : EntityValueSortClip<FcEntityHpSort, FcEntityHpSortMeta>
{
    protected override long Measure(Entity entity) =>
        Meta.Ratio ? entity.Attr.GetAttrRatio(AttrType.Hp) : entity.Attr.GetAttrValue(AttrType.Hp);
}

public class FcEntityHpSortMeta : EntityValueSortClipMeta
{
    /// <summary>By their share of the most they can have.</summary>
    public bool Ratio;
}
