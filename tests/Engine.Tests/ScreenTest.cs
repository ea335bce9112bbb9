namespace Skirmish.Engine.Tests;

/// <summary>Base class of tests with a screen of 960 by 540 pixels, and helpers to add and click controls.</summary>
public abstract class ScreenTest : SceneTest
{
    protected readonly SceneNode Screen = new("Screen");

    protected ScreenTest()
    {
        ReleaseInput();
        Display.Size = new(960, 540);
        Screen.Add<Canvas>();
    }

    /// <summary>Adds a component. The position of its center is relative to the center of the parent.</summary>
    protected static T Add<T>(string name, SceneNode parent, float x, float y, float width, float height) where T : Component, new()
    {
        var node = new SceneNode(name, parent);
        var rectangle = node.Add<Rectangle>();
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (new(width, height), new(x, y));
        return node.Add<T>();
    }

    /// <summary>Converts a position relative to the center of the screen to pixels.</summary>
    protected static Vector2 At(float x, float y) => new(480 + x, 270 + y);

    protected static void Click(float x, float y)
    {
        Pointers.Press(At(x, y));
        Pointers.Release(At(x, y));
    }

    public override void Dispose()
    {
        ReleaseInput();
        base.Dispose();
    }

    private static void ReleaseInput()
    {
        for (var id = 0; id < 3; id++)
            Pointers.Release(default, id);
        Focus.Set(null);

        // Prevents that the next test's first click counts as a double click.
        Clock.Advance(1);
    }
}
