namespace Skirmish.Battle;

/// <summary>An action that takes several frames. The context updates it until <see cref="Update"/> returns false.</summary>
public abstract class GameAction
{
    /// <summary>The pool to which the action returns at its end. Null if it was created without a pool.</summary>
    public IObjectPool? Pool { get; set; }

    public bool Running { get; private set; }
    public abstract GameContext Context { get; }

    /// <summary>The duration of a frame in seconds, as a fixed-point number.</summary>
    protected long FrameSeconds => Context.FrameSynchr.FixedSecondPerFrame();

    public void Start(GameContext ctx, GameActionParam p)
    {
        if (Running)
            return;

        p.Context = ctx;
        InitParam(p);
        Running = true;
        OnStart();
    }

    public void Stop()
    {
        if (!Running)
            return;

        OnStop();
        UninitParam();
        Running = false;
    }

    /// <summary>Called once per frame. Returns false when the action has ended.</summary>
    public virtual bool Update() => false;

    protected abstract void InitParam(GameActionParam p);
    protected abstract void UninitParam();

    protected virtual void OnStart()
    {
    }

    protected virtual void OnStop()
    {
    }
}

/// <summary>A <see cref="GameAction"/> with parameters.</summary>
public abstract class GameAction<T> : GameAction
    where T : GameActionParam
{
    public override GameContext Context => Param.Context;
    protected T Param { get; private set; } = null!;

    protected override void InitParam(GameActionParam p) => Param = (p as T)!;

    protected override void UninitParam()
    {
        Param.Recycle();
        Param = null!;
    }
}
