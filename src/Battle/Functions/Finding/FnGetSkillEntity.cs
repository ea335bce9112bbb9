/*
 * Picks an entity group of the selected unit's skills and runs the functions with each child that
 * passes as the target. Only a missing entity or skill component makes it fail.
 */
namespace Skirmish.Battle;

/// <summary>Runs functions on each living entity that a skill has created.</summary>
[ResMeta(typeof(FnGetSkillEntityMeta))]
public sealed class FnGetSkillEntity : Function<FnGetSkillEntityMeta>
{
    protected override bool Exec(FnGetSkillEntityMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.Ent, executor, target)?.Skill is not { } skills)
            return false;

        var group = meta.SkillId == 0 ? skills.EntityGroup : skills.GetSkillByBaseId(meta.SkillId)?.EntityGroup;
        // For an unknown skill the group is null, the comparison is false and the loop ends at
        // once, still with success.
        for (var i = 0; i < group?.ChildList.Count; i++)
        {
            // Entities without a unit part pass too; those with one must be alive. The filter runs
            // just before each turn.
            if (group.ChildList[i] is { Unit: null or { IsAlive: true } } entity
                && TargetFilter.Check(meta.Filter, context, executor, entity))
            {
                FunctionManager.ExecFunction(meta.Fn, context, executor, entity);
            }
        }

        return true;
    }

    protected override void Warmup(FnGetSkillEntityMeta meta, uint skinId) => Warmupper.WarmupFunction(meta.Fn, skinId);
}

public class FnGetSkillEntityMeta
{
    public EntitySelection Ent = EntitySelection.Target;

    /// <summary>0 for the group that all skills of the unit share.</summary>
    [ResId(typeof(SkillRes))] public uint SkillId;
    public TargetFilterRes[] Filter = [];
    public FunctionRes[] Fn = [];
}
