namespace Skirmish.Battle;

/// <summary>A skill that needs no input, and is used as soon as it is ready.</summary>
public abstract class PassiveSkill : Skill
{
    public override CastType CastType => CastType.None;

    protected override void UpdateReady() => ChangeState(SkillState.Using);
}
