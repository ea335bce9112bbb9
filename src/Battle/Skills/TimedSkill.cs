namespace Skirmish.Battle;

/// <summary>A skill that is in use for a fixed time and acts once: after a delay, or at the end if that comes first.</summary>
public abstract class TimedSkill : Skill
{
    private bool _hasActed;

    protected virtual int TimeMs => 0;
    protected virtual int DelayMs => 0;

    /// <summary>The caster's weapon is paused while the skill is in use.</summary>
    protected virtual bool PausesAttack => false;

    /// <summary>Ends the cast immediately. If the skill has not acted yet, it does not.</summary>
    protected virtual bool IsInterrupted => false;

    protected abstract void Act();

    protected override void EnterUsing()
    {
        _hasActed = false;
        if (PausesAttack)
            Entity.Abnormity.Add(EntityAbnormityType.PauseAttack);
    }

    protected override void UpdateUsing()
    {
        if (IsInterrupted)
        {
            ChangeState(SkillState.Cooldown);
            return;
        }

        var elapsed = CurStateLastTimeMs;
        if (!_hasActed && elapsed >= Math.Min(DelayMs, TimeMs))
        {
            _hasActed = true;
            Act();
        }

        if (elapsed >= TimeMs)
            ChangeState(SkillState.Cooldown);
    }

    protected override void ExitUsing()
    {
        if (PausesAttack)
            Entity.Abnormity.Remove(EntityAbnormityType.PauseAttack);
    }

    /// <summary>Runs functions on a target. If there is none, the caster is the target.</summary>
    protected void Exec(FunctionRes[] functions, Entity? target = null) =>
        FunctionManager.ExecFunction(functions, Entity.GameContext, Entity, target ?? Entity);

    /// <summary>Shows an effect with the size of the affected area.</summary>
    protected void ShowArea(string path, long radius, Vector2d? position = null) => BattleHost.View.Effect(new EffectCall(path, SkinId, 3)
    {
        On = position == null ? Entity : null,
        By = Entity,
        Pos = position ?? Vector2d.Zero,
        Scale = 2 * radius,
        Dir = CastType == CastType.Direction ? TargetDir : Vector2d.Zero,
        Clip = true,
    });
}
