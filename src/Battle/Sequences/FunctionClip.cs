namespace Skirmish.Battle;

/// <summary>
/// One step of a sequence. To add a kind, derive from <see cref="FunctionClip{T,TMeta}"/> when it lasts or from
/// <see cref="FunctionClipTick{T,TMeta}"/> when it acts once, and name its record with <c>[ResMeta]</c>.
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

            // Stored before the hooks run: a clip that stops its own sequence while it stops is not stopped again.
            var old = field;
            field = value;
            if (old == FunctionClipState.Running)
                OnStop();
            else if (value == FunctionClipState.Running)
                OnStart();
        }
    }

    /// <summary>What listens asks this first: an event still reaches those whom an earlier listener has stopped.</summary>
    protected bool IsRunning => State == FunctionClipState.Running;

    public virtual long TimeScale { get; set; } = FixedMath.One;

    /// <summary>Below 0 for a clip that stands still.</summary>
    public virtual int DurationMs => TimeScale switch
    {
        <= 0 => -1,
        FixedMath.One => Res.DurationMs,
        _ => (int)Math.Max(1, Res.DurationMs * FixedMath.One / TimeScale),
    };

    /// <summary>How much of the clip has passed; 1.0 for a clip without duration.</summary>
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

    /// <param name="timeMs">Sequence time since the clip's own start.</param>
    public virtual void OnUpdate(int timeMs)
    {
    }

    /// <summary>Collects what the clip will need. Called on an object that belongs to no sequence.</summary>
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

/// <summary>A clip that lasts and works from <c>OnStart</c>, <c>OnUpdate</c> and <c>OnStop</c>.</summary>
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

/// <summary>A clip that acts once, in <see cref="OnTick"/>: when it starts or when it stops, as its record says.</summary>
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
