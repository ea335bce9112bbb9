namespace Skirmish.Engine.Tests;

/// <summary>A screen of 960 by 540 units and as many pixels, with things on it that a test can press.</summary>
public abstract class ScreenTest : SceneTest
{
    protected readonly SceneNode Screen = new("Screen");

    protected ScreenTest()
    {
        LetGo();
        Display.Size = new(960, 540);
        Screen.Add<Canvas>();
    }

    /// <summary>Something with this middle, counted from the parent's.</summary>
    protected static T Add<T>(string name, SceneNode parent, float x, float y, float width, float height) where T : Component, new()
    {
        var node = new SceneNode(name, parent);
        var rectangle = node.Add<Rectangle>();
        (rectangle.SizeDelta, rectangle.AnchoredPosition) = (new(width, height), new(x, y));
        return node.Add<T>();
    }

    /// <summary>A pixel, from a place counted from the middle of the screen.</summary>
    protected static Vector2 At(float x, float y) => new(480 + x, 270 + y);

    protected static void Click(float x, float y)
    {
        Pointers.Press(At(x, y));
        Pointers.Release(At(x, y));
    }

    public override void Dispose()
    {
        LetGo();
        base.Dispose();
    }

    private static void LetGo()
    {
        for (var id = 0; id < 3; id++)
            Pointers.Release(default, id);
        Focus.Set(null);

        // What the next test presses has nothing to do with the last click.
        Clock.Advance(1);
    }
}
