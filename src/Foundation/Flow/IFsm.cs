namespace Skirmish.Foundation;

/// <summary>
/// One state of a machine. The hooks run one at a time: a change requested in a hook follows when the hook is done.
/// </summary>
public interface IFsmState
{
    string StateName { get; }
    IFsm? ParentFsm { get; set; }

    /// <summary>Whether the state stays in the history once another was entered.</summary>
    bool CanGoBack { get; }

    /// <summary>What the state is entered with when its user comes back to it: where he was on it.</summary>
    /// <param name="arg">What it was entered with.</param>
    object? WayBack(object? arg) => arg;

    void OnEnterState(object? arg);

    /// <summary>The state was entered again with another argument.</summary>
    void OnRefreshState(object? arg);

    void OnLeaveState();
}

public interface IFsm
{
    IFsmState? CurrentState { get; }
    List<IFsmState> AllStates { get; }

    void EnterState(string? stateName, object? arg = null);
    void LeaveCurrentState();
}
