namespace Skirmish.Battle;

/// <summary>Reduces the cooldown of the given skills. If none are given, uses the skill whose sequence runs this function.</summary>
[ResMeta(typeof(FnReduceSkillCdMeta))]
public sealed class FnReduceSkillCd : Function<FnReduceSkillCdMeta>
{
    protected override bool Exec(FnReduceSkillCdMeta meta, GameContext context, Entity? executor, Entity? target)
    {
        if (meta.Slots is [] && meta.SkillIds is [])
        {
            FunctionManager.ExtInfo?.Skill?.ReduceCd(meta.TimeMs, meta.Ratio);
            return true;
        }

        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.Skill is not { } skills)
            return false;

        foreach (var slot in meta.Slots)
            skills.GetSkillBySlot(slot)?.ReduceCd(meta.TimeMs, meta.Ratio);

        foreach (var id in meta.SkillIds)
            skills.GetSkillByBaseId(id)?.ReduceCd(meta.TimeMs, meta.Ratio);

        return true;
    }
}

public class FnReduceSkillCdMeta
{
    public EntitySelection TargetType = EntitySelection.ExecuterOwner;
    public int[] Slots = [];
    [ResId(typeof(SkillRes))] public uint[] SkillIds = [];
    public int TimeMs;

    /// <summary>Used if there is no time: a fraction of the whole cooldown.</summary>
    public long Ratio;
}
