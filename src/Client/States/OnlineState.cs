namespace Skirmish.Client;

/// <summary>The player has come in.</summary>
public sealed class OnlineState : GameState<OnlineState>
{
    public StackFsm Fsm { get; private set; } = null!;

    public override void Initialize() => Fsm = StackFsm.CreateSingleton<OnlineStateAttribute>();

    public override void OnEnterState(object? arg) { }

    public override void OnLeaveState() => Fsm.LeaveCurrentState();
}
