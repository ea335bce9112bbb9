namespace Skirmish.Foundation;

/// <summary>
/// A state of a state machine. If a callback requests another change, it happens after the callback has returned.
/// </summary>
public interface IFsmState
{
    string StateName { get; }
    IFsm? ParentFsm { get; set; }

    /// <summary>Whether the state stays in the history after another one was entered.</summary>
    bool CanGoBack { get; }

    /// <summary>Returns the argument for returning to this state later, for example to restore the selected tab.</summary>
    /// <param name="arg">The argument with which the state was entered.</param>
    object? GetReturnArg(object? arg) => arg;

    void OnEnterState(object? arg);

    /// <summary>Called if the state is entered again with another argument.</summary>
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
