namespace Skirmish.Foundation;

/// <summary>A state machine with a history to go back in. Each state is in the history once.</summary>
public sealed class StackFsm(string? defaultStateName = null) : StateMachine
{
    // The last entry is the current state, or the next one during a change.
    private readonly List<FsmStateParam> _stack = [];
    private FsmStateParam _curStateParam;

    /// <summary>Called with the old and the new state's name if the current state has changed. Null means no state.</summary>
    public Action<string?, string?>? StateChangeCallback;

    public string? LastStateName => _stack.Count > 1 ? _stack[^2].Name : null;

    private FsmStateParam Top => _stack.Count > 0 ? _stack[^1] : FsmStateParam.Empty;

    /// <summary>Creates a machine with a new instance of every state class that is registered under the key.</summary>
    public static StackFsm Create<TKey>(string? defaultStateName = null) =>
        WithStates(new StackFsm(defaultStateName), typeof(TKey));

    /// <summary>The same with the singleton instance of each class.</summary>
    public static StackFsm CreateSingleton<TKey>(string? defaultStateName = null) =>
        WithSingletonStates(new StackFsm(defaultStateName), typeof(TKey));

    public bool HasState(string stateName) => GetState(stateName) != null;

    public override void EnterState(string? stateName, object? arg = null)
    {
        var target = new FsmStateParam(stateName, arg);
        if (_stack.Count > 0)
        {
            if (Top == target)
                return;
            if (GetState(Top.Name) is not { CanGoBack: true } last)
                _stack.RemoveAt(_stack.Count - 1);
            else if (Top.Name != stateName)
                _stack[^1] = Top with { Param = last.GetReturnArg(Top.Param) };

            // Entering a state again removes it and all entries before it from the history, so that going back does not lead in
            // circles.
            _stack.RemoveRange(0, _stack.FindLastIndex(entry => entry.Name == stateName) + 1);
        }

        _stack.Add(target);
        ProcessChangeState();
    }

    /// <summary>
    /// Returns to the previous state, or to the default state if there is none. Returns false if there is no default state either.
    /// </summary>
    public bool GoBack()
    {
        if (_stack.Count > 1)
        {
            _stack.RemoveAt(_stack.Count - 1);
            ProcessChangeState();
            return true;
        }

        if (string.IsNullOrEmpty(defaultStateName))
            return false;

        _stack.Clear();
        EnterState(defaultStateName);
        return true;
    }

    /// <summary>Leaves the current state and clears the history.</summary>
    public override void LeaveCurrentState()
    {
        _stack.Clear();
        ProcessChangeState();
    }

    protected override bool ChangeOnce()
    {
        var target = Top;
        if (target.Name != _curStateParam.Name)
        {
            Leave();
            _curStateParam = target;
            return string.IsNullOrEmpty(target.Name) || Enter(target);
        }

        if (target == _curStateParam)
            return false;

        _curStateParam = target;
        CurrentState?.OnRefreshState(target.Param);
        return true;
    }

    protected override void OnStateChanged(string? oldName, string? newName) =>
        StateChangeCallback?.Invoke(oldName, newName);
}
