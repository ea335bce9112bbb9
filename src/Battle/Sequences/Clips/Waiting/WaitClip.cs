namespace Skirmish.Battle;

/// <summary>Waits for an event, and then ends. Runs one of two actions: when the event occurs, or when the clip ends without it.</summary>
public abstract class WaitClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : WaitClip<T, TMeta>, new()
    where TMeta : WaitClipMeta
{
    /// <summary>False as soon as one of the actions has started. Later events are ignored.</summary>
    protected bool IsWaiting { get; private set; }

    public sealed override void OnStart()
    {
        IsWaiting = true;
        StartWaiting();
    }

    public sealed override void OnStop()
    {
        if (IsWaiting)
            RunFinalAction(Meta.FAction);

        StopWaiting();
    }

    protected abstract void StartWaiting();

    /// <summary>Also called if <see cref="StartWaiting"/> has failed.</summary>
    protected virtual void StopWaiting()
    {
    }

    protected void Succeed()
    {
        RunFinalAction(Meta.SAction);
        State = FunctionClipState.Finish;
    }

    protected void Fail() => State = FunctionClipState.Finish;

    protected sealed override void Warmup(TMeta meta, uint skinId)
    {
        meta.SAction.Warmup(skinId);
        meta.FAction.Warmup(skinId);
    }

    private void RunFinalAction(FsAction action)
    {
        IsWaiting = false;
        action.DoAction(this);
    }
}

public class WaitClipMeta
{
    public FsAction SAction = new();
    public FsAction FAction = new();
}
