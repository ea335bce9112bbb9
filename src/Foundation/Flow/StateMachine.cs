using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>What both kinds of state machine share: the registered states, and changes that never nest.</summary>
public abstract class StateMachine : IFsm
{
    private const BindingFlags StaticCall = BindingFlags.Public | BindingFlags.Static | BindingFlags.FlattenHierarchy
        | BindingFlags.InvokeMethod | BindingFlags.DoNotWrapExceptions;

    private readonly Dictionary<string, IFsmState> _states = [];
    private bool _isProcessing;

    public IFsmState? CurrentState { get; private set; }
    public string? CurrentStateName => CurrentState?.StateName;
    public List<IFsmState> AllStates => [.. _states.Values];

    public abstract void EnterState(string? stateName, object? arg = null);
    public abstract void LeaveCurrentState();

    /// <summary>A state registered earlier under the same name is replaced.</summary>
    public void RegisterState(IFsmState state)
    {
        _states[state.StateName] = state;
        state.ParentFsm = this;
    }

    public IFsmState? GetState(string? stateName) => stateName == null ? null : _states.GetValueOrDefault(stateName);
    public T? GetState<T>() where T : FsmState<T> => GetState(FsmState<T>.Name) as T;

    /// <summary>Registers a new object of every state class listed under the key.</summary>
    protected static TFsm WithStates<TFsm>(TFsm fsm, Type key) where TFsm : StateMachine =>
        WithStates(fsm, key, TypeFactory.CreateInstance);

    /// <summary>The same with the one object that each class has of itself.</summary>
    protected static TFsm WithSingletonStates<TFsm>(TFsm fsm, Type key) where TFsm : StateMachine =>
        WithStates(fsm, key, type => type.InvokeMember("CreateInstance", StaticCall, null, null, null));

    private static TFsm WithStates<TFsm>(TFsm fsm, Type key, Func<Type, object?> obtain) where TFsm : StateMachine
    {
        foreach (var type in TypeFactory.GetTypes(key))
            if (obtain(type) is IFsmState state)
                fsm.RegisterState(state);
        return fsm;
    }

    /// <summary>Changes until the state asked for is reached. What the hooks ask for meanwhile is seen on the way.</summary>
    protected void ProcessChangeState()
    {
        if (_isProcessing)
            return;

        var oldName = CurrentStateName;
        _isProcessing = true;
        try
        {
            ChangeAll();
        }
        finally
        {
            _isProcessing = false;
            if (CurrentStateName != oldName)
                OnStateChanged(oldName, CurrentStateName);
        }
    }

    /// <summary>Makes the next step toward the state asked for; false when there is none left.</summary>
    protected abstract bool ChangeOnce();

    protected virtual void OnStateChanged(string? oldName, string? newName) { }

    protected void Leave()
    {
        try
        {
            CurrentState?.OnLeaveState();
        }
        finally
        {
            CurrentState = null;
        }
    }

    /// <summary>False when there is no such state: then none is current.</summary>
    protected bool Enter(FsmStateParam target)
    {
        CurrentState = GetState(target.Name);
        CurrentState?.OnEnterState(target.Param);
        return CurrentState != null;
    }

    // A hook that fails must not leave the player without a screen: the change is finished before the error gets out.
    private void ChangeAll()
    {
        try
        {
            while (ChangeOnce()) { }
        }
        catch
        {
            ChangeAll();
            throw;
        }
    }
}
