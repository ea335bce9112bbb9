/*
 * Runs a unit's AI as a state machine, with enter, update and exit handlers for subclasses to
 * override. AiRunning switches it: starting enters Idle, stopping goes to Invalid. While it runs,
 * AiUpdate calls the handler of the current state, limited by the interval in UnitMeta, and
 * handlers move on by calling ChangeAiState.
 */
namespace Skirmish.Battle;

/// <content>The AI state machine. State changes within a handler take effect immediately.</content>
public partial class ComGameUnit
{
    protected int LastAiUpdateFrame { get; set; }

    public AiState AiState { get; private set; }

    public bool AiEnable
    {
        get;
        set
        {
            field = value;
            // Disabling stops the AI at once, but enabling does not start it here.
            if (!value)
                AiRunning = false;
        }
    }

    /// <summary>True while the AI controls the unit. A change starts or stops the AI.</summary>
    public bool AiRunning
    {
        get;
        private set
        {
            if (field == value)
                return;

            // Set before the start or stop, so that handlers already see the new value.
            field = value;
            if (value)
                AiStart();
            else
                AiStop();
        }
    }

    public virtual void ChangeAiState(AiState state)
    {
        // Asking for the current state does nothing, so its exit and enter handlers do not run
        // again.
        if (state == AiState)
            return;

        // The exit handler must run while AiState is still the old state, because ExitAiState
        // selects the handler by it.
        ExitAiState();
        AiState = state;
        EnterAiState();
    }

    protected virtual void AiStart() => ChangeAiState(AiState.Idle);
    protected virtual void AiStop() => ChangeAiState(AiState.Invalid);

    protected virtual void AiUpdate()
    {
        // With an interval of 200, a call 150 ms after the last update returns, and one after 200
        // ms runs.
        if (FrameSynchr.MsSince(LastAiUpdateFrame) < UnitMeta.AiUpdateItvls)
            return;

        LastAiUpdateFrame = FrameSynchr.CurrentFrame;
        UpdateAiState();
    }

    private void EnterAiState()
    {
        // Invalid has no case here or in the other two switches. Stopping the AI therefore runs
        // only the exit handler of the state it leaves.
        switch (AiState)
        {
            case AiState.Idle: AiEnterIdle(); break;
            case AiState.Move: AiEnterMove(); break;
            case AiState.Attack: AiEnterAttack(); break;
            case AiState.Escape: AiEnterEscape(); break;
            case AiState.Follow: AiEnterFollow(); break;
        }
    }

    protected virtual void UpdateAiState()
    {
        switch (AiState)
        {
            case AiState.Idle: AiUpdateIdle(); break;
            case AiState.Move: AiUpdateMove(); break;
            case AiState.Attack: AiUpdateAttack(); break;
            case AiState.Escape: AiUpdateEscape(); break;
            case AiState.Follow: AiUpdateFollow(); break;
        }
    }

    private void ExitAiState()
    {
        switch (AiState)
        {
            case AiState.Idle: AiExitIdle(); break;
            case AiState.Move: AiExitMove(); break;
            case AiState.Attack: AiExitAttack(); break;
            case AiState.Escape: AiExitEscape(); break;
            case AiState.Follow: AiExitFollow(); break;
        }
    }

    private void ResetAi()
    {
        // Assigned directly, so no exit handler runs. A state that needs cleaning up must be left
        // through ChangeAiState before this.
        AiState = AiState.Invalid;
        AiEnable = true;
        LastAiUpdateFrame = 0;
        CurrentAttackTarget = null;
        LockTarget = null;
    }

    protected virtual void AiEnterIdle() { }
    protected virtual void AiUpdateIdle() { }
    protected virtual void AiExitIdle() { }

    protected virtual void AiEnterMove() { }
    protected virtual void AiUpdateMove() { }
    protected virtual void AiExitMove() { }

    protected virtual void AiEnterAttack() { }
    protected virtual void AiUpdateAttack() { }
    protected virtual void AiExitAttack() { }

    protected virtual void AiEnterEscape() { }
    protected virtual void AiUpdateEscape() { }
    protected virtual void AiExitEscape() { }

    protected virtual void AiEnterFollow() { }
    protected virtual void AiUpdateFollow() { }
    protected virtual void AiExitFollow() { }
}
