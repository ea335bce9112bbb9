namespace Skirmish.Battle;

/// <summary>Lets a bullet explode, on somebody or in the open.</summary>
[ResMeta(typeof(FnBulletExplodeMeta))]
public sealed class FnBulletExplode : Function<FnBulletExplodeMeta>
{
    protected override bool Exec(FnBulletExplodeMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.Bullet is not { } bullet)
            return false;

        bullet.ProcessExplode(GameCommon.GetEntity(meta.Tgt, executor, target));
        return true;
    }
}

public class FnBulletExplodeMeta
{
    public EntitySelection Ent = EntitySelection.Executer;
    public EntitySelection Tgt;
}
