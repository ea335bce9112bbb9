namespace Skirmish.Engine.Tests;

public sealed class ChangesTests : SceneTest
{
    private const int Width = 320;
    private const int Height = 180;

    private readonly Random _random = new(5);
    private readonly Sprite _page = new(Paint());
    private readonly SpriteRenderer[] _shapes = [.. Enumerable.Range(0, 12).Select(_ => new SceneNode("Shape").Add<SpriteRenderer>())];

    public ChangesTests()
    {
        Display.Open("Test", Width, Height, offscreen: true);
        new SceneNode("Camera").Add<Camera>();
        Array.ForEach(_shapes, Place);
        Display.PaintsOnlyChanges = true;
    }

    public override void Dispose()
    {
        Display.PaintsOnlyChanges = false;
        base.Dispose();
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Painting_only_what_has_changed_shows_the_same_as_painting_everything(bool inLayers)
    {
        if (inLayers)
        {
            new SceneNode("Into a picture").Add<Camera>().Target = new(64, 64);
            new SceneNode("Above").Add<Camera>().Clear = CameraClear.Nothing;
        }
        for (var round = 0; round < 40; round++)
        {
            Frames(2);
            var shape = _shapes[_random.Next(_shapes.Length)];
            if (round % 5 == 4)
                shape.SceneNode.SetActive(!shape.SceneNode.ActiveSelf);
            else
                Place(shape);
            Frames(1);
            var changed = Display.Capture()!;

            Display.PaintsOnlyChanges = false;
            Frames(1);
            Assert.True(AreAlike(Display.Capture()!, changed), $"Round {round}");
            Display.PaintsOnlyChanges = true;
        }
    }

    [Fact]
    public void What_stays_as_it_is_costs_nothing()
    {
        Frames(2);
        var calls = Display.Window!.Batch.Calls;
        Frames(5);
        Assert.Equal(calls, Display.Window.Batch.Calls);
    }

    // Drivers round colours by one step differently where a picture is drawn in parts.
    private static bool AreAlike(Texture a, Texture b)
    {
        for (var i = 0; i < Width * Height; i++)
        {
            var (one, other) = (a.GetPixel(i % Width, i / Width), b.GetPixel(i % Width, i / Width));
            if (Math.Abs(one.r - other.r) + Math.Abs(one.g - other.g) + Math.Abs(one.b - other.b) > 0.02f)
                return false;
        }
        return true;
    }

    // Some are pages that cover the whole window, and hide all that lies below them.
    private void Place(SpriteRenderer shape)
    {
        Sprite[] looks = [Shapes.Star, Shapes.Ring, Shapes.Glow, _page];
        shape.Sprite = looks[_random.Next(looks.Length)];
        shape.Color = new(_random.NextSingle(), _random.NextSingle(), _random.NextSingle(), _random.Next(2) == 0 ? 1 : 0.5f);
        shape.SceneNode.LocalPosition = new(_random.Next(-8, 9), _random.Next(-5, 6), 0);
        shape.SceneNode.LocalScale = new Vector3(shape.Sprite == _page && _random.Next(3) == 0 ? 60 : 1 + 2 * _random.NextSingle());
    }

    private static Texture Paint()
    {
        var page = new Texture(300, 300);
        for (var i = 0; i < 300 * 300; i++)
            page.SetPixel(i % 300, i / 300, new(i % 7 / 7f, i % 11 / 11f, 0.5f));
        return page;
    }
}
