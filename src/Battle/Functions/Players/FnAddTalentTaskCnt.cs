/*
 * Finds the talent of the selected entity, then looks up one task by level and option and advances
 * it by Value.
 */
namespace Skirmish.Battle;

/// <summary>Adds progress to the task of a talent.</summary>
[ResMeta(typeof(FnAddTalentTaskCntMeta))]
public sealed class FnAddTalentTaskCnt : Function<FnAddTalentTaskCntMeta>
{
    protected override bool Exec(FnAddTalentTaskCntMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.Talent is not { } talent)
            return false;

        // No matching task means no progress, but the result is still true; only a missing talent
        // gives false.
        talent.GetTask(meta.Lvl, meta.Opt)?.IncProgress(meta.Value);
        return true;
    }
}

public class FnAddTalentTaskCntMeta
{
    public EntitySelection TargetType = EntitySelection.ExecuterOwner;
    public int Lvl = 1;
    public int Opt;
    public int Value = 1;
}
