namespace Skirmish.Battle;

/// <summary>Works without input, as soon as it is ready.</summary>
public abstract class PassiveSkill : Skill
{
    public override CastType CastType => CastType.None;

    protected override void UpdateReady() => ChangeState(SkillState.Using);
}
