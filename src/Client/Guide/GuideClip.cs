namespace Skirmish.Client;

public enum GuideClipState { Invalid, Running, Stop }

/// <summary>
/// One step of a guide. To add a new one, derive from <see cref="GuideAction{T}"/> if it finishes immediately, from
/// <see cref="GuideWait{T}"/> if it waits for a condition, or else from <see cref="GuideClip{T}"/>. Add its settings class to
/// <c>Battle/Guides</c>, with the same name and the suffix "Meta".
/// </summary>
[TypeRegister(typeof(GuideClip), ignoreThisType: true)]
public abstract class GuideClip
{
    private double _startTime;

    public GuideClipState State { get; private set; }

    /// <summary>The running clips without child clips: this clip, or those inside it.</summary>
    public virtual IEnumerable<GuideClip> Waiting => State == GuideClipState.Running ? [this] : [];

    protected Guide Guide { get; private set; } = null!;

    protected GuideClipMeta Settings { get; private set; } = null!;

    protected bool IsRunning => State == GuideClipState.Running;

    /// <summary>Seconds since the start, in real time. Continues while the battle is paused.</summary>
    protected double LastTime => Clock.RealTime - _startTime;

    /// <summary>Returns null if this version of the game does not know the clip.</summary>
    public static GuideClip? Create(Guide guide, GuideClipRes res)
    {
        if (res.Settings == null || TypeFactory.CreateInstance(res.Kind) is not GuideClip clip)
            return null;
        (clip.Guide, clip.Settings) = (guide, res.Settings);
        return clip;
    }

    /// <summary>The clip may already be finished when this method returns.</summary>
    public void Start()
    {
        if (IsRunning)
            return;
        State = GuideClipState.Running;
        _startTime = Clock.RealTime;
        OnStart();
    }

    public void Update()
    {
        if (IsRunning)
            OnUpdate();
    }

    public void Stop()
    {
        if (!IsRunning)
            return;
        State = GuideClipState.Stop;
        OnStop();
    }

    protected virtual void OnStart() { }

    /// <summary>Called once per rendered frame, between two simulation frames.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void OnStop() { }
}

public abstract class GuideClip<T> : GuideClip where T : GuideClipMeta
{
    protected T Meta => (T)Settings;
}
