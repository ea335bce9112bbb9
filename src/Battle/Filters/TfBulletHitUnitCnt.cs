namespace Skirmish.Battle;

/// <summary>How many units a bullet has hit; 0 for what is no bullet.</summary>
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
