namespace Skirmish.Battle;

/// <summary>Lets an entity try to cast a skill where it would aim by itself.</summary>
[ResMeta(typeof(FcCastSkillMeta))]
public sealed class FcCastSkill : FunctionClipTick<FcCastSkill, FcCastSkillMeta>
{
    public override void OnTick()
    {
        if (Meta.Caster.GetEntity(Param)?.Skill is not { } skills)
            return;

        var skill = Meta.Slot >= 0 ? skills.GetSkillBySlot(Meta.Slot) : Param.GetObject<Skill>(0);
        skill?.TryCastSkill(skill.GetDefaultDirection(), 0);
    }
}

public class FcCastSkillMeta : FunctionClipTickMeta
{
    public FsParamIndex Caster;

    /// <summary>Below 0: the skill that runs the sequence.</summary>
    public int Slot = -1;
}
