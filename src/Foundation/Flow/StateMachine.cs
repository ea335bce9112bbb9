using System.Reflection;

namespace Skirmish.Foundation;

/// <summary>Base of the state machines: registered states, and state changes that are never nested.</summary>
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

    /// <summary>Replaces an existing state with the same name.</summary>
    public void RegisterState(IFsmState state)
    {
        _states[state.StateName] = state;
        state.ParentFsm = this;
    }

    public IFsmState? GetState(string? stateName) => stateName == null ? null : _states.GetValueOrDefault(stateName);
    public T? GetState<T>() where T : FsmState<T> => GetState(FsmState<T>.Name) as T;

    /// <summary>Registers a new instance of every state class that is registered under the key.</summary>
    protected static TFsm WithStates<TFsm>(TFsm fsm, Type key) where TFsm : StateMachine =>
        WithStates(fsm, key, TypeFactory.CreateInstance);

    /// <summary>The same with the singleton instance of each class.</summary>
    protected static TFsm WithSingletonStates<TFsm>(TFsm fsm, Type key) where TFsm : StateMachine =>
        WithStates(fsm, key, type => type.InvokeMember("CreateInstance", StaticCall, null, null, null));

    private static TFsm WithStates<TFsm>(TFsm fsm, Type key, Func<Type, object?> getInstance) where TFsm : StateMachine
    {
        foreach (var type in TypeFactory.GetTypes(key))
            if (getInstance(type) is IFsmState state)
                fsm.RegisterState(state);
        return fsm;
    }

    /// <summary>Changes states until the requested one is reached, including requests that callbacks make meanwhile.</summary>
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

    /// <summary>Makes the next step towards the requested state. Returns false if there is nothing left to do.</summary>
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

    /// <summary>Returns false if the state does not exist. Then there is no current state.</summary>
    protected bool Enter(FsmStateParam target)
    {
        CurrentState = GetState(target.Name);
        CurrentState?.OnEnterState(target.Param);
        return CurrentState != null;
    }

    // The change is completed before the exception is rethrown, so that a failing callback does not leave the player without a
    // screen.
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
