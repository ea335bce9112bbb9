/*
 * Finds the timer component of the selected entity and shifts its time, or fails if the entity or
 * the timer is missing.
 */
namespace Skirmish.Battle;

/// <summary>Adds an offset to the time of an entity's timer.</summary>
[ResMeta(typeof(FnChangeTimerOffsetMeta))]
public sealed class FnChangeTimerOffset : Function<FnChangeTimerOffsetMeta>
{
    protected override bool Exec(FnChangeTimerOffsetMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.GetComponent<ComTimer>() is not { } timer)
            return false;

        // The offset is passed on unchecked, including 0 and negative values.
        timer.AddTimeOffset(meta.TimeMs);
        return true;
    }
}

public class FnChangeTimerOffsetMeta
{
    public EntitySelection Ent = EntitySelection.Executer;
    public int TimeMs;
}
