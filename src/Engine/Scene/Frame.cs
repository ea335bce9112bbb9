namespace Skirmish.Engine;

/// <summary>
/// The main loop. Defines the order of the steps in each frame. Parts of the engine subscribe to the event of their step.
/// </summary>
public static class Frame
{
    private static readonly List<Component> Unstarted = [];
    private static readonly HookList Updates = new(Hook.Update);
    private static readonly HookList Animations = new(Hook.Animate);
    private static readonly HookList[] LateUpdates =
        [.. Enum.GetValues<LateGroup>().Select(_ => new HookList(Hook.LateUpdate))];

    /// <summary>Processes events of the window, the mouse and the keyboard.</summary>
    public static event Action? Input;

    /// <summary>Updates animations that are not components, such as tweens.</summary>
    public static event Action? Animate;

    /// <summary>Updates automatic layouts.</summary>
    public static event Action? Layout;

    /// <summary>Raises visibility events, and draws the frame.</summary>
    public static event Action? Draw;

    /// <summary>Presents the frame. Can wait for the monitor.</summary>
    public static event Action? Show;

    /// <summary>True while the window is minimized.</summary>
    public static bool Paused { get; private set; }

    /// <summary>Runs a frame with the time since the last one.</summary>
    public static void Run()
    {
        Clock.Advance();
        RunSteps();
    }

    /// <summary>Runs a frame with a given length, so that tests and screenshots do not have to wait.</summary>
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
        DestroyQueue.Clear();
        StartNew();
        Guard.RunAll(Layout);
        if (!Paused)
            Guard.RunAll(Draw);
        Routine.StepAll(endOfFrame: true);
        DestroyQueue.Clear();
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
        CallAll(SceneNode.Roots, Hook.Pause);
    }

    public static void Quit() => CallAll(SceneNode.Roots, Hook.Quit);

    internal static void AddUpdates(Component component)
    {
        if (!component.Started)
            Unstarted.Add(component);
        Updates.Add(component);
        Animations.Add(component);
        LateUpdates[(int)component.LateGroup].Add(component);
    }

    private static void CallAll(LiveList<SceneNode> nodes, Hook hook)
    {
        foreach (var node in nodes)
        {
            if (!node.Awake)
                continue;
            node.CallComponents(hook);
            CallAll(node.Children, hook);
        }
    }
}
