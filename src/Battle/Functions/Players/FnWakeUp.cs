/*
 * Needs an entity with ComDyingPlayer, by default the target, and leaves the revival to that
 * component. Without it, nothing happens and the result is false.
 */
namespace Skirmish.Battle;

/// <summary>Revives the knocked-out player whose position the entity marks.</summary>
[ResMeta(typeof(FnWakeUpMeta))]
public sealed class FnWakeUp : Function<FnWakeUpMeta>
{
    protected override bool Exec(FnWakeUpMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.GetComponent<ComDyingPlayer>() is not { } dyingPlayer)
            return false;

        dyingPlayer.WakeUp();
        return true;
    }
}

public class FnWakeUpMeta
{
    public EntitySelection Ent = EntitySelection.Target;
}
