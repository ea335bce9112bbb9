namespace Skirmish.Battle;

/// <summary>
/// An effect of a buff. To add a kind, derive from <see cref="BuffAction{TMeta}"/> and specify the class of its settings with
/// <c>[ResMeta]</c>. Actions are pooled, so a kind must reset its own fields in <see cref="OnStart"/>.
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

    /// <summary>The entity that has the buff. Never null while the action belongs to a buff.</summary>
    protected Entity Owner => Buff.Owner!;

    /// <summary>The main source of the buff. Null if it no longer exists.</summary>
    protected Entity? Source => Buff.MainSource;

    /// <summary>Collects the assets that the action needs, for preloading. Called on an object that belongs to no buff.</summary>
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

    /// <summary>Called once per effect interval of the buff.</summary>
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

    /// <summary>Removes the whole buff from the owner, including this action.</summary>
    protected void EndBuff() => Owner.Buff.RemoveBuff(Buff.ResId);
}

/// <summary>A buff action with settings.</summary>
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
