namespace Skirmish.Battle;

/// <summary>Waits for something to happen, and then ends. It acts once: when that happens, or when it ends without that.</summary>
public abstract class WaitClip<T, TMeta> : FunctionClip<T, TMeta>
    where T : WaitClip<T, TMeta>, new()
    where TMeta : WaitClipMeta
{
    /// <summary>Nothing that happens once an action has begun counts any more.</summary>
    protected bool IsWaiting { get; private set; }

    public sealed override void OnStart()
    {
        IsWaiting = true;
        Begin();
    }

    public sealed override void OnStop()
    {
        if (IsWaiting)
            Decide(Meta.FAction);

        End();
    }

    protected abstract void Begin();

    /// <summary>Also called after a beginning that failed.</summary>
    protected virtual void End()
    {
    }

    protected void Succeed()
    {
        Decide(Meta.SAction);
        State = FunctionClipState.Finish;
    }

    protected void Fail() => State = FunctionClipState.Finish;

    protected sealed override void Warmup(TMeta meta, uint skinId)
    {
        meta.SAction.Warmup(skinId);
        meta.FAction.Warmup(skinId);
    }

    private void Decide(FsAction action)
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
