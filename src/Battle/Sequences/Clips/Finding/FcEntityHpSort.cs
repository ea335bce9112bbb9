namespace Skirmish.Battle;

/// <summary>Sorts entities by their hit points.</summary>
[ResMeta(typeof(FcEntityHpSortMeta))]
public sealed class FcEntityHpSort : EntityValueSortClip<FcEntityHpSort, FcEntityHpSortMeta>
{
    protected override long Measure(Entity entity) =>
        Meta.Ratio ? entity.Attr.GetAttrRatio(AttrType.Hp) : entity.Attr.GetAttrValue(AttrType.Hp);
}

public class FcEntityHpSortMeta : EntityValueSortClipMeta
{
    /// <summary>Compares the fraction of the maximum instead of the absolute value.</summary>
    public bool Ratio;
}
