/*
 * Resolves the selected entity, requires that it has an owning player, and hands both to the
 * subclass's Exec overload.
 */
namespace Skirmish.Battle;

/// <summary>Base class for functions that affect the player who owns an entity.</summary>
public abstract class PlayerFunction<T> : Function<T>
    where T : class
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(GetSelection(meta), executor, target) is not { OwnerPlayer: { } player } entity)
            return false;

        // This overload returns nothing, so finding an owner already counts as success.
        Exec(meta, context, player, entity);
        return true;
    }

    protected abstract EntitySelection GetSelection(T meta);
    protected abstract void Exec(T meta, GameContext context, BattlePlayer player, Entity entity);
}
