namespace Skirmish.Battle;

/// <summary>Compares the number of units that a bullet has hit. 0 if the entity is not a bullet.</summary>
[ResMeta(typeof(TfBulletHitUnitCntMeta))]
public sealed class TfBulletHitUnitCnt : TargetFilter<TfBulletHitUnitCntMeta>
{
    protected override bool Check(TfBulletHitUnitCntMeta meta, GameContext context, Entity? source, Entity? target) =>
        GameCommon.Check(meta.Co, GameCommon.GetEntity(meta.Target, source, target)?.Bullet?.HitUnitCnt ?? 0, meta.Cnt);
}

public class TfBulletHitUnitCntMeta
{
    public EntitySelection Target = EntitySelection.Executer;
    public ComparisonOperator Co;
    public int Cnt;
}
