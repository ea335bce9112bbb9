namespace Skirmish.Battle;

/// <summary>An effect over several frames that the context runs until it says that it is done.</summary>
public abstract class GameAction
{
    /// <summary>Where it goes when it is done; none for those that somebody made for himself.</summary>
    public IObjectPool? Pool { get; set; }

    public bool Running { get; private set; }
    public abstract GameContext Context { get; }

    /// <summary>The length of a frame as a fixed-point number.</summary>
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

    /// <summary>One frame; false ends the action.</summary>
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

/// <summary>A game action with its own parameters.</summary>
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
