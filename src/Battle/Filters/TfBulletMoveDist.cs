namespace Skirmish.Battle;

/// <summary>Compares the distance between a bullet and its start. 0 if the entity is not a bullet.</summary>
[ResMeta(typeof(TfBulletMoveDistMeta))]
public sealed class TfBulletMoveDist : TargetFilter<TfBulletMoveDistMeta>
{
    protected override bool Check(TfBulletMoveDistMeta meta, GameContext context, Entity? source, Entity? target)
    {
        var bullet = GameCommon.GetEntity(meta.Target, source, target)?.Bullet;
        return GameCommon.Check(meta.Co, bullet?.StartPos.Distance(bullet.Entity.Transform2D.Pos) ?? 0, meta.Val);
    }
}

public class TfBulletMoveDistMeta
{
    public EntitySelection Target = EntitySelection.Target;
    public ComparisonOperator Co = ComparisonOperator.Greater;
    public long Val = 1_000_000;
}
