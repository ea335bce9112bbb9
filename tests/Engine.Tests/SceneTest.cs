using System.Runtime.CompilerServices;

namespace Skirmish.Engine.Tests;

/// <summary>Begins with an empty scene, and leaves neither nodes nor fingers behind. Nothing may go wrong unheard.</summary>
public abstract class SceneTest : IDisposable
{
    protected const double Step = 1.0 / 30;

    private const int Fingers = 10;
    private const int LongestWait = 1200;

    /// <summary>What the hooks of <see cref="Witness"/> have said.</summary>
    protected static List<string> Heard => Witness.Heard;

    protected Troubles Troubles { get; } = new();

    protected SceneTest() => Heard.Clear();

    protected static void Frames(int count)
    {
        for (var i = 0; i < count; i++)
            Frame.Run(Step);
    }

    protected virtual void Until(Func<bool> done, [CallerArgumentExpression(nameof(done))] string what = "")
    {
        for (var i = 0; i < LongestWait && !done(); i++)
            Frames(1);
        Assert.True(done(), $"It never came: {what}");
    }

    /// <summary>Drivers round colours by a few steps of 255 differently where a picture is drawn in other parts, or lies elsewhere.</summary>
    protected static void AssertAlike(Texture expected, Texture actual)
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

/// <summary>Writes down every hook, as "node hook", and does what a test wants done in one of them.</summary>
public sealed class Witness : Component
{
    public static readonly List<string> Heard = [];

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
        Heard.Add($"{ObjectName} {hook}");
        When.GetValueOrDefault(hook)?.Invoke();
    }
}
