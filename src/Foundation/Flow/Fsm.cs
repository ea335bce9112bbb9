namespace Skirmish.Foundation;

/// <summary>A state machine without memory: the latest request is where it goes.</summary>
public sealed class Fsm : StateMachine
{
    private FsmStateParam _destParam;
    private object? _curStateArg;

    /// <summary>A machine with a new object of every state class listed under the key.</summary>
    public static Fsm Create<TKey>() => WithStates(new Fsm(), typeof(TKey));

    /// <summary>The same with the one object that each class has of itself.</summary>
    public static Fsm CreateSingleton<TKey>() => WithSingletonStates(new Fsm(), typeof(TKey));

    public override void EnterState(string? stateName, object? arg = null)
    {
        var wanted = new FsmStateParam(stateName, arg);
        if (_destParam == wanted)
            return;

        _destParam = wanted;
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
            // Read again: what the leaving state has asked for wins.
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
