/*
 * Collects skills by slot and by base id, or takes the one from the current function info, and
 * shortens the cool-down of each through one helper.
 */
namespace Skirmish.Battle;

/// <summary>Brings skills closer to their next charge: those named, or the one whose sequence runs this.</summary>
[ResMeta(typeof(FnReduceSkillCdMeta))]
public sealed class FnReduceSkillCd : Function<FnReduceSkillCdMeta>
{
    protected override bool Exec(FnReduceSkillCdMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        // With both lists empty TargetType is not used, and the result is true even if there is no
        // current skill.
        if (meta.Slots is [] && meta.SkillIds is [])
        {
            Reduce(FunctionManager.ExtInfo?.Skill, meta);
            return true;
        }

        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.Skill is not { } skills)
            return false;

        foreach (var slot in meta.Slots)
            Reduce(skills.GetSkillBySlot(slot), meta);

        // A skill named by both slot and id is reduced twice.
        foreach (var id in meta.SkillIds)
            Reduce(skills.GetSkillByBaseId(id), meta);

        return true;
    }

    private static void Reduce(Skill? skill, FnReduceSkillCdMeta meta)
    {
        // Unknown skills and those without a cool-down are passed over.
        if (skill == null || skill.TotalCdTimeMs <= 0)
            return;

        // A positive time wins over the ratio. With half of FixedMath.One and a total of 8000 ms,
        // the reduction is 4000 ms.
        if (meta.TimeMs > 0)
            skill.ReduceCd(meta.TimeMs);
        else if (meta.Ratio > 0)
            skill.ReduceCd((int)FixedMath.FixMul(skill.TotalCdTimeMs, meta.Ratio));
    }
}

public class FnReduceSkillCdMeta
{
    public EntitySelection TargetType = EntitySelection.ExecuterOwner;
    public int[] Slots = [];
    [ResId(typeof(SkillRes))] public uint[] SkillIds = [];
    public int TimeMs;

    /// <summary>Without a time: a share of the whole cool-down.</summary>
    public long Ratio;
}
