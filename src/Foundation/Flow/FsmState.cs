namespace Skirmish.Foundation;

/// <summary>The usual base of states. A state is registered and entered under the short name of its class.</summary>
public abstract class FsmState<T> : IFsmState where T : FsmState<T>
{
    public static readonly string Name = typeof(T).Name;

    public virtual string StateName => Name;
    public IFsm? ParentFsm { get; set; }
    public virtual bool CanGoBack => true;
    public virtual object? WayBack(object? arg) => arg;

    /// <summary>The machine is in this state.</summary>
    public bool Active => ParentFsm?.CurrentState == this;

    public abstract void OnEnterState(object? arg);
    public abstract void OnLeaveState();
    public virtual void OnRefreshState(object? arg) { }
}
