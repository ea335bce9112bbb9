/*
 * Resolves two entities from the same executor and target: the one that carries the trigger and
 * the one that activates it. Only a missing carrier makes the function fail.
 */
namespace Skirmish.Battle;

/// <summary>Changes the state of a trigger.</summary>
[ResMeta(typeof(FnTriggerMeta))]
public sealed class FnTrigger : Function<FnTriggerMeta>
{
    protected override bool Exec(FnTriggerMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Target, executor, target) is not { } entity)
            return false;

        // An entity without ComTrigger is skipped, yet the result is still true.
        entity.GetComponent<ComTrigger>()?.Trigger(GameCommon.GetEntity(meta.Source, executor, target), meta.Idx, true);
        return true;
    }
}

public class FnTriggerMeta
{
    public EntitySelection Target = EntitySelection.Target;

    /// <summary>The entity that activates the trigger.</summary>
    public EntitySelection Source = EntitySelection.Executer;
    public int Idx = 1;
}
