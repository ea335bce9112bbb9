namespace Skirmish.Battle;

/// <content>The state machine.</content>
public partial class Skill
{
    // Limits the state changes within a frame, because each state may immediately change to the next.
    private const int MaxStatesPerFrame = 5;

    private int _curStateStartFrame;

    public SkillState State { get; private set; }
    public int CurStateLastTimeMs => FrameSynchr.MsSince(_curStateStartFrame);

    public virtual void Update()
    {
        for (var i = 0; i < MaxStatesPerFrame; i++)
        {
            var state = State;
            UpdateState();
            if (State == state)
                break;
        }

        OnUpdate();
    }

    /// <summary>Ends the current cast.</summary>
    public virtual void Break()
    {
        if (State == SkillState.Using && CastType != CastType.None)
            BeginCoolDown();
    }

    /// <summary>Recharges the skill. Empties it instead if <paramref name="enterCd"/> is set, or if it starts with a cooldown.</summary>
    public void ResetState(bool enterCd)
    {
        var isEmpty = enterCd || HasFlag(SkillFlag.InitCd);
        CurStoreCount = isEmpty ? 0 : MaxStoreCount;
        StoreRatio = 0;
        ChangeState(isEmpty ? SkillState.Cooldown : SkillState.Ready);
    }

    public void ChangeState(SkillState state)
    {
        if (state == State)
            return;

        LeaveState();
        State = state;
        _curStateStartFrame = FrameSynchr.CurrentFrame;
        EnterState();
    }

    /// <summary>Called once per frame, after the update of the state.</summary>
    protected virtual void OnUpdate()
    {
    }

    protected virtual void EnterCooldown()
    {
    }

    protected virtual void UpdateCooldown()
    {
        IncStoreRatio(_frameCdRatio, SkillStoreType.Time);
        if (CurStoreCount > 0)
            ChangeState(SkillState.Ready);
    }

    protected virtual void ExitCooldown()
    {
    }

    protected virtual void EnterReady()
    {
    }

    protected virtual void UpdateReady() => IncStoreRatio(_frameCdRatio, SkillStoreType.Time);

    protected virtual void ExitReady()
    {
    }

    protected virtual void EnterCharge()
    {
    }

    protected virtual void UpdateCharge()
    {
    }

    protected virtual void ExitCharge()
    {
    }

    /// <summary>Plays the sound and the animation, and prevents the caster from moving if the record says so.</summary>
    protected virtual void PreEnterUsing()
    {
        BattleHost.View.Sound(new SoundCall(Res.Audio, SkinId) { On = Entity, By = Entity });
        if (Res.Anim.Name.Length > 0)
            Entity.View.PlayAnim(Res.Anim);

        if (HasFlag(SkillFlag.PauseMove))
            Entity.Abnormity.Add(EntityAbnormityType.PauseMove);
    }

    protected virtual void EnterUsing()
    {
    }

    protected virtual void UpdateUsing()
    {
    }

    protected virtual void ExitUsing()
    {
    }

    protected virtual void PostExitUsing()
    {
        if (HasFlag(SkillFlag.PauseMove))
            Entity.Abnormity.Remove(EntityAbnormityType.PauseMove);

        if (Res.Anim.Name.Length > 0 && Res.Anim.Mode != AnimMode.Once)
            Entity.View.StopAnim(Res.Anim.Name, Res.Anim.Layer);
    }

    private void UpdateState()
    {
        switch (State)
        {
            case SkillState.Cooldown:
                UpdateCooldown();
                break;
            case SkillState.Ready:
                UpdateReady();
                break;
            case SkillState.Charge:
                UpdateCharge();
                break;
            case SkillState.Using:
                UpdateUsing();
                break;
        }
    }

    private void LeaveState()
    {
        switch (State)
        {
            case SkillState.Cooldown:
                ExitCooldown();
                break;
            case SkillState.Ready:
                ExitReady();
                break;
            case SkillState.Charge:
                ExitCharge();
                LeaveActive();
                break;
            case SkillState.Using:
                ExitUsing();
                PostExitUsing();
                LeaveActive();
                break;
        }
    }

    private void EnterState()
    {
        switch (State)
        {
            case SkillState.Cooldown:
                EnterCooldown();
                UnitSkills.NotifySkillCooldown(this);
                break;
            case SkillState.Ready:
                EnterReady();
                break;
            case SkillState.Charge:
                UnitSkills.ActiveSkill = this;
                EnterCharge();
                break;
            case SkillState.Using:
                StartUsing();
                break;
        }
    }

    private void StartUsing()
    {
        if (CurStoreCount > 0)
            CurStoreCount--;

        // Passive skills never count as active: they may be in use all the time, and input is cached while a skill is active.
        if (CastType != CastType.None)
        {
            UnitSkills.ActiveSkill = this;
            if (Res.St != SkillType.Other)
                UnitSkills.NotifySkillUseSkill(this);
        }

        PreEnterUsing();
        EnterUsing();
    }

    private void LeaveActive()
    {
        if (UnitSkills.ActiveSkill == this)
            UnitSkills.ActiveSkill = null;
    }
}
