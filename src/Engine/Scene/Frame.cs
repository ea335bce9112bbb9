namespace Skirmish.Engine;

/// <summary>The fixed order of a frame. Each part of the engine that has work of its own adds it to the event of its moment.</summary>
public static class Frame
{
    private static readonly List<Component> Unstarted = [];
    private static readonly HookList Updates = new(Hook.Update);
    private static readonly HookList Animations = new(Hook.Animate);
    private static readonly HookList[] LateUpdates =
        [.. Enum.GetValues<LateGroup>().Select(_ => new HookList(Hook.LateUpdate))];

    /// <summary>Messages of the host, window, pointer and key events.</summary>
    public static event Action? Input;

    /// <summary>Time passes for what is no component: tweens.</summary>
    public static event Action? Animate;

    /// <summary>Sizes and places of all that is laid out automatically.</summary>
    public static event Action? Layout;

    /// <summary>What the cameras see is told so, and drawn.</summary>
    public static event Action? Draw;

    /// <summary>The picture is shown; whoever keeps the rate waits here.</summary>
    public static event Action? Show;

    /// <summary>The window is minimised.</summary>
    public static bool Paused { get; private set; }

    /// <summary>Runs one frame, as long as the time since the last one.</summary>
    public static void Run()
    {
        Clock.Advance();
        RunSteps();
    }

    /// <summary>Runs one frame of exactly this length: tests and pictures never wait.</summary>
    public static void Run(double seconds)
    {
        Clock.Advance(seconds);
        RunSteps();
    }

    private static void RunSteps()
    {
        Guard.RunAll(Input);
        StartNew();
        Updates.Run();
        Scheduler.Instance.UpdateFrame();
        Routine.StepAll(endOfFrame: false);
        TimedCall.RunDue();
        Guard.RunAll(Animate);
        Animations.Run();
        StartNew();
        foreach (var group in LateUpdates)
            group.Run();
        Graveyard.Clear();
        StartNew();
        Guard.RunAll(Layout);
        if (!Paused)
            Guard.RunAll(Draw);
        Routine.StepAll(endOfFrame: true);
        Graveyard.Clear();
        Guard.RunAll(Show);
    }

    private static void StartNew()
    {
        for (var i = 0; i < Unstarted.Count; i++)
            Unstarted[i].Start();
        Unstarted.Clear();
    }

    public static void Pause(bool paused)
    {
        if (Paused == paused)
            return;
        Paused = paused;
        TellAll(SceneNode.Roots, Hook.Pause);
    }

    public static void Quit() => TellAll(SceneNode.Roots, Hook.Quit);

    internal static void Enlist(Component component)
    {
        if (!component.Started)
            Unstarted.Add(component);
        Updates.Add(component);
        Animations.Add(component);
        LateUpdates[(int)component.LateGroup].Add(component);
    }

    private static void TellAll(LiveList<SceneNode> nodes, Hook hook)
    {
        foreach (var node in nodes)
        {
            if (!node.Awake)
                continue;
            node.Tell(hook);
            TellAll(node.Children, hook);
        }
    }
}
