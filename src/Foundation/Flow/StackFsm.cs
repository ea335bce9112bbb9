namespace Skirmish.Foundation;

/// <summary>A state machine that remembers where it was, each state once, and goes back there.</summary>
public sealed class StackFsm(string? defaultStateName = null) : StateMachine
{
    // The last entry is the state that is current or on its way.
    private readonly List<FsmStateParam> _stack = [];
    private FsmStateParam _curStateParam;

    /// <summary>Told the old and the new name when the current state is another one, either null if there is none.</summary>
    public Action<string?, string?>? StateChangeCallback;

    public string? LastStateName => _stack.Count > 1 ? _stack[^2].Name : null;

    private FsmStateParam Top => _stack.Count > 0 ? _stack[^1] : FsmStateParam.Empty;

    /// <summary>A machine with a new object of every state class listed under the key.</summary>
    public static StackFsm Create<TKey>(string? defaultStateName = null) =>
        WithStates(new StackFsm(defaultStateName), typeof(TKey));

    /// <summary>The same with the one object that each class has of itself.</summary>
    public static StackFsm CreateSingleton<TKey>(string? defaultStateName = null) =>
        WithSingletonStates(new StackFsm(defaultStateName), typeof(TKey));

    public bool HasState(string stateName) => GetState(stateName) != null;

    public override void EnterState(string? stateName, object? arg = null)
    {
        var wanted = new FsmStateParam(stateName, arg);
        if (_stack.Count > 0)
        {
            if (Top == wanted)
                return;
            if (GetState(Top.Name) is not { CanGoBack: true } last)
                _stack.RemoveAt(_stack.Count - 1);
            else if (Top.Name != stateName)
                _stack[^1] = Top with { Param = last.WayBack(Top.Param) };

            // Whoever comes back to a state does not go back behind it: the older entries go, the newer ones stay.
            _stack.RemoveRange(0, _stack.FindLastIndex(entry => entry.Name == stateName) + 1);
        }

        _stack.Add(wanted);
        ProcessChangeState();
    }

    /// <summary>To the state before, or to the default state when there is none; false when there is no default either.</summary>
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

    /// <summary>Leaves the state and forgets the history.</summary>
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
