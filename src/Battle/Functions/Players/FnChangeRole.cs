// Unreachable: no item has this effect, because the fighter would lose its progress in the battle.
namespace Skirmish.Battle;

/// <summary>Gives a living player another random role.</summary>
[ResMeta(typeof(FnChangeRoleMeta))]
public sealed class FnChangeRole : Function<FnChangeRoleMeta>
{
    protected override bool Exec(FnChangeRoleMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target) is not { } entity)
            return false;

        if (entity.OwnerPlayer is not { RoleEntity.Unit.IsAlive: true } player)
            return true;

        if (meta.Includes is [])
            player.RandomChangeValidRole();
        else
            player.RandomChangeRole(meta.Includes);

        return true;
    }
}

public class FnChangeRoleMeta
{
    public EntitySelection TargetType = EntitySelection.Target;

    /// <summary>Chooses one of these roles. Empty for any valid role of the player.</summary>
    public uint[] Includes = [];
}
