namespace Skirmish.Battle;

/// <summary>
/// A step of a sequence. To add a type, derive from <see cref="FunctionClip{T,TMeta}"/> if it has a duration or from <see
/// cref="FunctionClipTick{T,TMeta}"/> if it acts once, and declare its record type with <c>[ResMeta]</c>.
/// </summary>
[TypeRegister(typeof(FunctionClip), ignoreThisType: true)]
public abstract class FunctionClip
{
    public FunctionSeq Sequnece { get; private set; } = null!;
    public FunctionClipRes Res { get; private set; } = null!;
    public FunctionClipGroup Group { get; private set; } = null!;
    public bool Enabled => Group.Enable;

    protected FsParam Param => Sequnece.Param;
    protected GameContext Context => Sequnece.Context;
    protected int FrameMs => Context.FrameSynchr.MsPerFrame;

    /// <summary>Entering and leaving <see cref="FunctionClipState.Running"/> starts and stops the clip.</summary>
    public FunctionClipState State
    {
        get;
        set
        {
            if (field == value)
                return;

            // Set before the callbacks run, so that a clip that stops its own sequence in OnStop is not stopped twice.
            var old = field;
            field = value;
            if (old == FunctionClipState.Running)
                OnStop();
            else if (value == FunctionClipState.Running)
                OnStart();
        }
    }

    /// <summary>
    /// Event handlers must check this first, because an event is also delivered to clips that an earlier handler has stopped.
    /// </summary>
    protected bool IsRunning => State == FunctionClipState.Running;

    public virtual long TimeScale { get; set; } = FixedMath.One;

    /// <summary>Negative if the clip is paused.</summary>
    public virtual int DurationMs => TimeScale switch
    {
        <= 0 => -1,
        FixedMath.One => Res.DurationMs,
        _ => (int)Math.Max(1, Res.DurationMs * FixedMath.One / TimeScale),
    };

    /// <summary>The elapsed fraction of the clip. 1.0 if it has no duration.</summary>
    public long GetTimeRatio(int timeMs) => DurationMs switch
    {
        < 0 => 0,
        0 => FixedMath.One,
        var duration => timeMs * FixedMath.One / duration,
    };

    public abstract IObjectPool GetObjectPool();

    public virtual void Initialize(FunctionSeq sequence, FunctionClipGroup group, FunctionClipRes res)
    {
        Sequnece = sequence;
        Group = group;
        Res = res;
        Reset();
    }

    public virtual void Uninitialize()
    {
        State = FunctionClipState.Finish;
        Sequnece = null!;
        Group = null!;
        Res = null!;
    }

    public virtual void Reset()
    {
        TimeScale = FixedMath.One;
        State = FunctionClipState.Wait;
    }

    public virtual void OnStart()
    {
    }

    public virtual void OnStop()
    {
    }

    /// <param name="timeMs">Sequence time since the start of the clip.</param>
    public virtual void OnUpdate(int timeMs)
    {
    }

    /// <summary>Loads what the clip will need. Called on an instance that does not belong to a sequence.</summary>
    public virtual void Warmup(FunctionClipRes res, uint skinId)
    {
    }
}

/// <summary>A clip without a record. <typeparamref name="T"/> is the class itself.</summary>
public abstract class FunctionClip<T> : FunctionClip
    where T : FunctionClip<T>, new()
{
    public sealed override IObjectPool GetObjectPool() => ObjectPool<T>.Default;
}

/// <summary>A clip with a duration. Override <c>OnStart</c>, <c>OnUpdate</c> and <c>OnStop</c>.</summary>
public abstract class FunctionClip<T, TMeta> : FunctionClip<T>
    where T : FunctionClip<T, TMeta>, new()
    where TMeta : class
{
    protected TMeta Meta { get; private set; } = null!;

    public override void Initialize(FunctionSeq sequence, FunctionClipGroup group, FunctionClipRes res)
    {
        base.Initialize(sequence, group, res);
        Meta = (res.Meta as TMeta)!;
    }

    public override void Uninitialize()
    {
        base.Uninitialize();
        Meta = null!;
    }

    public override void Warmup(FunctionClipRes res, uint skinId)
    {
        if (res.Meta is TMeta meta)
            Warmup(meta, skinId);
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }
}

/// <summary>A clip that acts once, in <see cref="OnTick"/>. Its record determines whether that is at its start or at its end.</summary>
public abstract class FunctionClipTick<T, TMeta> : FunctionClip<T, TMeta>, IFunctionClipTick
    where T : FunctionClipTick<T, TMeta>, new()
    where TMeta : FunctionClipTickMeta
{
    public abstract void OnTick();

    public override void OnStart()
    {
        if (!Meta.Start)
            return;

        OnTick();
        State = FunctionClipState.Finish;
    }

    public override void OnStop()
    {
        if (!Meta.Start)
            OnTick();
    }
}

public enum FunctionClipState
{
    Wait,
    Running,
    Finish,
}
