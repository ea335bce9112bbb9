namespace Skirmish.Engine.Tests;

/// <summary>Renders a white box of 40 by 40 in the middle of a black screen, and reads the pixels.</summary>
public sealed class GraphicEffectTests : SceneTest
{
    private readonly SceneNode _box;

    public GraphicEffectTests()
    {
        Display.Open("Test", 960, 540, offscreen: true);
        var screen = new SceneNode("Screen");
        screen.Add<Canvas>();
        _box = new("Box", screen);
        _box.Add<Rectangle>().SizeDelta = new(40);
        _box.Add<Image>();
    }

    [Fact]
    public void A_gradient_replaces_the_color_and_fades_with_its_parents()
    {
        var gradient = _box.Add<GraphicGradient>();
        (gradient.Color1, gradient.Color2) = (new(1, 0, 0), new(0, 0, 1));
        Assert.Equal((0.9f, 0.1f), RedAt((0, 16), (0, -16)));

        gradient.Horizontal = true;
        Assert.Equal((0.1f, 0.9f), RedAt((-16, 0), (16, 0)));

        (gradient.Horizontal, gradient.Smooth) = (false, false);
        _box.GetOrAdd<CanvasGroup>().Alpha = 0.5f;
        Assert.Equal((0.5f, 0), RedAt((0, 3), (0, -3)));
    }

    [Fact]
    public void Graphics_can_be_scaled_and_their_corners_moved()
    {
        var scaler = _box.Add<GraphicScaler>();
        scaler.Scale = 0.5f;
        Assert.Equal((1, 0), RedAt((8, 8), (12, 0)));

        scaler.Scale = 1;
        _box.Add<UITwist>().RightTop = new(20, 0);
        Assert.Equal((1, 0), RedAt((30, 18), (30, -18)));
    }

    private static (float, float) RedAt((int X, int Y) first, (int X, int Y) second)
    {
        Frames(1);
        var picture = Display.Capture()!;
        return (Red(first), Red(second));

        float Red((int X, int Y) position) => MathF.Round(picture.GetPixel(480 + position.X, 270 + position.Y).r, 1);
    }
}
