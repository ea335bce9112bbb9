namespace Skirmish.Battle;

/// <summary>The running battle and the rooms around it, set by whoever starts a battle.</summary>
public static class BattleHost
{
    private static readonly ObjectPool<Entity> Unseen = new();

    public static GameContext? Context { get; set; }
    public static IFrameSynchr? Synchr { get; set; }
    public static GameCreateInfo? CreateInfo { get; set; }

    /// <summary>
    /// Never null: a battle without a picture draws the same random numbers as one with a picture. What fails in it is reported,
    /// and reaches no frame.
    /// </summary>
    public static IBattleView View
    {
        get;
        set => field = value is NoView or GuardedView ? value : new GuardedView(value);
    } = NoView.Instance;
    public static IWarmup Warmup { get; set; } = NoView.Instance;

    /// <summary>Free ones. They keep their looks, so that battles which nobody sees have others.</summary>
    public static ObjectPool<Entity> Entities => View is NoView ? Unseen : ObjectPool<Entity>.Default;

    /// <summary>Only battles of a server need one.</summary>
    public static IBattleLink? Link { get; set; }
    public static IBattleSetup Setup { get; set; } = new DefaultSetup();

    /// <summary>Does something with a battle that is neither seen nor heard, while the running one waits.</summary>
    public static void Aside(Action work)
    {
        var own = (Context, Synchr, CreateInfo, View, Warmup, Link, Setup);
        (Context, View, Warmup, Link) = (null, NoView.Instance, NoView.Instance, null);
        try
        {
            work();
        }
        finally
        {
            (Context, Synchr, CreateInfo, View, Warmup, Link, Setup) = own;
        }
    }
}
