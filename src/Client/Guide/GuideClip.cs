namespace Skirmish.Client;

public enum GuideClipState { Invalid, Running, Stop }

/// <summary>
/// One step of a guide. To add a kind, derive from <see cref="GuideAction{T}"/> if it acts at once, from
/// <see cref="GuideWait{T}"/> if it waits for something, else from <see cref="GuideClip{T}"/>; and write its settings,
/// called like it with "Meta" behind, to those of the others in <c>Battle/Guides</c>.
/// </summary>
[TypeRegister(typeof(GuideClip), ignoreThisType: true)]
public abstract class GuideClip
{
    private double _startTime;

    public GuideClipState State { get; private set; }

    /// <summary>Those that the guide stands at: itself, or what it holds.</summary>
    public virtual IEnumerable<GuideClip> Waiting => State == GuideClipState.Running ? [this] : [];

    protected Guide Guide { get; private set; } = null!;

    protected GuideClipMeta Settings { get; private set; } = null!;

    protected bool IsRunning => State == GuideClipState.Running;

    /// <summary>Real seconds since it started; a battle that stands still does not stop them.</summary>
    protected double LastTime => Clock.RealTime - _startTime;

    /// <summary>None for a kind that this game does not know.</summary>
    public static GuideClip? Create(Guide guide, GuideClipRes res)
    {
        if (res.Settings == null || TypeFactory.CreateInstance(res.Kind) is not GuideClip clip)
            return null;
        (clip.Guide, clip.Settings) = (guide, res.Settings);
        return clip;
    }

    /// <summary>It may be over when this returns.</summary>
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

    /// <summary>Once in each drawn frame, between two frames of the battle.</summary>
    protected virtual void OnUpdate() { }

    protected virtual void OnStop() { }
}

public abstract class GuideClip<T> : GuideClip where T : GuideClipMeta
{
    protected T Meta => (T)Settings;
}
