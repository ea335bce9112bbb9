namespace Skirmish.Battle;

/// <summary>The running battle and the services that it uses. Set by the code that starts a battle.</summary>
public static class BattleHost
{
    private static readonly ObjectPool<Entity> EntitiesWithoutView = new();

    public static GameContext? Context { get; set; }
    public static IFrameSynchr? Synchr { get; set; }
    public static GameCreateInfo? CreateInfo { get; set; }

    /// <summary>
    /// Displays the battle. A <see cref="NoView"/> if it is not displayed. Exceptions of the view are logged and do not reach the
    /// simulation.
    /// </summary>
    public static IBattleView View
    {
        get;
        set => field = value is NoView or GuardedView ? value : new GuardedView(value);
    } = NoView.Instance;
    public static IWarmup Warmup { get; set; } = NoView.Instance;

    /// <summary>The pool of entities. Battles without a view use a separate one, because pooled entities keep their view objects.</summary>
    public static ObjectPool<Entity> Entities => View is NoView ? EntitiesWithoutView : ObjectPool<Entity>.Default;

    /// <summary>Null for battles without a server.</summary>
    public static IBattleLink? Link { get; set; }
    public static IBattleSetup Setup { get; set; } = new DefaultSetup();

    /// <summary>Runs code that uses a battle of its own without a view, while the running battle is suspended.</summary>
    public static void RunIsolated(Action work)
    {
        var suspended = (Context, Synchr, CreateInfo, View, Warmup, Link, Setup);
        (Context, View, Warmup, Link) = (null, NoView.Instance, NoView.Instance, null);
        try
        {
            work();
        }
        finally
        {
            (Context, Synchr, CreateInfo, View, Warmup, Link, Setup) = suspended;
        }
    }
}
