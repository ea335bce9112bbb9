namespace Skirmish.Battle;

/// <content>From the button to the cast.</content>
public partial class Skill
{
    /// <summary>How the skill is aimed; <see cref="CastType.None"/> takes no input.</summary>
    public abstract CastType CastType { get; }
    public virtual CastType CurrentInputType => State == SkillState.Ready ? CastType : CastType.None;

    /// <summary>The phases of input that cast.</summary>
    public virtual CtrlFlag CtrlFlag => CtrlFlag.Release;
    public virtual bool ReadyForUse => Entity.Unit?.IsAlive ?? true;
    public virtual bool CanUse => throw new NotSupportedException("Skill.CanUse");

    public virtual SkillInputResult ProcessInput(SkillInput input) => throw new NotSupportedException("Skill.ProcessInput");

    public virtual void TryCastSkill(Vector2d dirAxis, uint targetId) => throw new NotSupportedException("Skill.TryCastSkill");
    public virtual void AiCastSkill(Entity target, long bias) => throw new NotSupportedException("Skill.AiCastSkill");
    public virtual void AiCastSkill(Vector2d dirAxis, long bias) => throw new NotSupportedException("Skill.AiCastSkill");

    /// <summary>Sets direction, position and target of the cast.</summary>
    protected virtual void ConvertSkillInput(SkillInput input) => throw new NotSupportedException("Skill.ConvertSkillInput");
}
