namespace Skirmish.Battle;

/// <summary>Compares the ratio of the entity's health to its maximum. 0 if the entity is missing.</summary>
[ResMeta(typeof(TfHpRatioMeta))]
public sealed class TfHpRatio : TargetFilter<TfHpRatioMeta>
{
    protected override bool Check(TfHpRatioMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var ratio = GameCommon.GetEntity(meta.Target, source, target)?.Attr.GetAttrRatio(AttrType.Hp) ?? 0;
        return GameCommon.Check(meta.Co, ratio, meta.Val);
    }
}

public class TfHpRatioMeta
{
    public EntitySelection Target = EntitySelection.Target;
    public ComparisonOperator Co;
    public long Val;
}
