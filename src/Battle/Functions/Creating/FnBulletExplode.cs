/*
 * Finds the bullet component of the chosen entity and triggers its explosion. An entity without
 * this component gives false.
 */
namespace Skirmish.Battle;

/// <summary>Makes a bullet explode, optionally on a target.</summary>
[ResMeta(typeof(FnBulletExplodeMeta))]
public sealed class FnBulletExplode : Function<FnBulletExplodeMeta>
{
    protected override bool Exec(FnBulletExplodeMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.Bullet is not { } bullet)
            return false;

        // Tgt may lead to no entity. The explosion is still triggered, then with null.
        bullet.ProcessExplode(GameCommon.GetEntity(meta.Tgt, executor, target));
        return true;
    }
}

public class FnBulletExplodeMeta
{
    public EntitySelection Ent = EntitySelection.Executer;
    public EntitySelection Tgt;
}
