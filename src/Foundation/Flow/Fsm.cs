namespace Skirmish.Foundation;

/// <summary>A state machine without history. If several states are requested during a change, the last one wins.</summary>
public sealed class Fsm : StateMachine
{
    private FsmStateParam _destParam;
    private object? _curStateArg;

    /// <summary>Creates a machine with a new instance of every state class that is registered under the key.</summary>
    public static Fsm Create<TKey>() => WithStates(new Fsm(), typeof(TKey));

    /// <summary>The same with the singleton instance of each class.</summary>
    public static Fsm CreateSingleton<TKey>() => WithSingletonStates(new Fsm(), typeof(TKey));

    public override void EnterState(string? stateName, object? arg = null)
    {
        var target = new FsmStateParam(stateName, arg);
        if (_destParam == target)
            return;

        _destParam = target;
        ProcessChangeState();
    }

    public override void LeaveCurrentState()
    {
        _destParam.Clear();
        ProcessChangeState();
    }

    protected override bool ChangeOnce()
    {
        if (_destParam.Name != CurrentStateName)
        {
            Leave();
            // Read again, because the state that was left may have requested another one.
            _curStateArg = _destParam.Param;
            return Enter(_destParam);
        }

        if (_destParam.Param == _curStateArg)
            return false;

        _curStateArg = _destParam.Param;
        CurrentState?.OnRefreshState(_curStateArg);
        return true;
    }
}
