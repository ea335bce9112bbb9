namespace Skirmish.Foundation;

/// <summary>The default base class of states. A state's name is the name of its class.</summary>
public abstract class FsmState<T> : IFsmState where T : FsmState<T>
{
    public static readonly string Name = typeof(T).Name;

    public virtual string StateName => Name;
    public IFsm? ParentFsm { get; set; }
    public virtual bool CanGoBack => true;
    public virtual object? GetReturnArg(object? arg) => arg;

    public bool Active => ParentFsm?.CurrentState == this;

    public abstract void OnEnterState(object? arg);
    public abstract void OnLeaveState();
    public virtual void OnRefreshState(object? arg) { }
}
