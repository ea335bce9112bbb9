namespace Skirmish.Battle;

/// <summary>
/// What a buff does. To add a kind, derive from <see cref="BuffAction{TMeta}"/> and name its record with <c>[ResMeta]</c>.
/// Actions are reused, so a kind resets its own fields in <see cref="OnStart"/>.
/// </summary>
[TypeRegister(typeof(BuffAction), ignoreThisType: true)]
public abstract class BuffAction
{
    public Buff Buff { get; private set; } = null!;
    public BuffActionRes Res { get; private set; } = null!;

    public bool IsActive
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                OnStart();
            else
                OnStop();
        }
    }

    public virtual BuffActionFlag Flag => 0;

    /// <summary>Who carries the buff; there for as long as the action belongs to one.</summary>
    protected Entity Owner => Buff.Owner!;

    /// <summary>Who is credited with the buff, none when it is gone.</summary>
    protected Entity? Source => Buff.MainSource;

    /// <summary>Collects what the record will need. Called on an object that belongs to no buff.</summary>
    public virtual void Warmup(BuffActionRes res, uint skinId)
    {
    }

    public virtual void Initialize(Buff buff, BuffActionRes res)
    {
        Buff = buff;
        Res = res;
    }

    public virtual void Uninitialize()
    {
        Buff = null!;
        Res = null!;
    }

    public virtual void OnRefresh()
    {
    }

    /// <summary>Once in each effect interval of the buff.</summary>
    public virtual void OnEffect()
    {
    }

    public virtual void UpdateFrame()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnStop()
    {
    }

    /// <summary>Takes the whole buff from its owner, and with it this action.</summary>
    protected void EndBuff() => Owner.Buff.RemoveBuff(Buff.ResId);
}

/// <summary>A buff action with a record of its own.</summary>
public abstract class BuffAction<TMeta> : BuffAction
    where TMeta : class
{
    protected TMeta Meta { get; private set; } = null!;

    public sealed override void Warmup(BuffActionRes res, uint skinId)
    {
        if (res.Meta is TMeta meta)
            Warmup(meta, skinId);
    }

    public override void Initialize(Buff buff, BuffActionRes res)
    {
        base.Initialize(buff, res);
        Meta = (res.Meta as TMeta)!;
    }

    public override void Uninitialize()
    {
        Meta = null!;
        base.Uninitialize();
    }

    protected virtual void Warmup(TMeta meta, uint skinId)
    {
    }
}
