namespace Skirmish.Battle;

/// <summary>Makes an entity try to cast a skill in its default direction.</summary>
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

    /// <summary>Negative for the skill that runs the sequence.</summary>
    public int Slot = -1;
}
