using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Tests;

/// <summary>Base class of tests with an empty scene. Cleans up all nodes and pointers, and fails if an error was logged.</summary>
public abstract class SceneTest : IDisposable
{
    protected const double Step = 1.0 / 30;

    private const int Fingers = 10;
    private const int MaxWaitFrames = 1200;

    /// <summary>The recorded callbacks of all <see cref="CallbackRecorder"/> components.</summary>
    protected static List<string> Callbacks => CallbackRecorder.Callbacks;

    protected LogErrors Troubles { get; } = new();

    protected SceneTest() => Callbacks.Clear();

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame.Run(Step);
    }

    protected virtual void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        for (var i = 0; i < MaxWaitFrames && !done(); i++)
            Frames(1);
        Assert.True(done(), $"Timeout: {what}");
    }

    /// <summary>
    /// Compares with a small tolerance, because drivers round colors differently when a picture is drawn in several parts.
    /// </summary>
    protected static void AssertSimilar(Texture expected, Texture actual)
    {
        for (var i = 0; i < expected.Width * expected.Height; i++)
        {
            var (x, y) = (i % expected.Width, i / expected.Width);
            var (one, other) = (expected.GetPixel(x, y), actual.GetPixel(x, y));
            var difference = Math.Abs(one.r - other.r) + Math.Abs(one.g - other.g) + Math.Abs(one.b - other.b);
            Assert.True(difference < 0.04f, $"{one} became {other} at {x}, {y}");
        }
    }

    public virtual void Dispose()
    {
        Display.Close();
        while (SceneNode.Roots.Count > 0)
            EngineObject.DestroyNow(SceneNode.Roots[0]);
        for (var finger = 0; Pointers.DownCount > 0 && finger < Fingers; finger++)
            Pointers.Release(Vector2.Zero, finger);
        Troubles.Dispose();
    }
}

/// <summary>Records each callback as "node callback", and can run an action in one of them.</summary>
public sealed class CallbackRecorder : Component
{
    public static readonly List<string> Callbacks = [];

    public Dictionary<string, Action> When = [];

    protected override void OnCreate() => Hear("create");
    protected override void OnEnable() => Hear("enable");
    protected override void OnDisable() => Hear("disable");
    protected override void OnStart() => Hear("start");
    protected override void OnUpdate() => Hear("update");
    protected override void OnLateUpdate() => Hear("late");
    protected override void OnDestroy() => Hear("destroy");

    private void Hear(string hook)
    {
        Callbacks.Add($"{ObjectName} {hook}");
        When.GetValueOrDefault(hook)?.Invoke();
    }
}
