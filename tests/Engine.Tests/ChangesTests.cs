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
        Array.ForEach(_shapes, Randomize);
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
    public void Partial_redraws_give_the_same_picture_as_full_ones(bool inLayers)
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
                Randomize(shape);
            Frames(1);
            AssertSameAsFullRedraw();
        }
    }

    [Fact]
    public void Unchanged_frames_are_not_redrawn()
    {
        Frames(2);
        var calls = Display.Window!.Batch.Calls;
        Frames(5);
        Assert.Equal(calls, Display.Window.Batch.Calls);
    }

    [Theory]
    [InlineData(0)]
    [InlineData(20)]
    public void Transparent_margins_are_not_redrawn(float angle)
    {
        Array.ForEach(_shapes, shape => shape.SceneNode.SetActive(false));
        var dot = new Texture(160, 160);
        for (var i = 0; i < 64; i++)
            dot.SetPixel(76 + i % 8, 76 + i / 8, Color.White);
        dot.Apply();
        var node = _shapes[0].SceneNode;
        (_shapes[0].Sprite, _shapes[0].Size, _shapes[0].Color) = (new(dot), new(8, 8), Color.White);
        (node.LocalPosition, node.LocalScale, node.LocalAngle) = (default, Vector3.One, angle);
        node.SetActive(true);
        Frames(2);
        Assert.Equal(Color.White, Display.Capture()!.GetPixel(Width / 2 - 1, Height / 2 - 1));

        var painted = Display.Window!.Batch.DrawnPixels;
        node.LocalPosition = new(0.1f, 0, 0);
        Frames(1);
        Assert.InRange(Display.Window.Batch.DrawnPixels - painted, 1, 4 * 64 * 64);
    }

    [Fact]
    public void A_clipped_picture_hides_nothing_outside_of_its_list()
    {
        var screen = new SceneNode("Screen");
        screen.Add<Canvas>();
        var list = new SceneNode("List", screen);
        list.Add<Rectangle>().SizeDelta = new(100, 100);
        list.Add<Mask>();
        var large = new SceneNode("Large", list);
        large.Add<Rectangle>().SizeDelta = new(4000, 4000);
        large.Add<Picture>().Texture = Paint();
        Frames(2);
        AssertSameAsFullRedraw();
    }

    // Graphics drivers clip geometry far outside of the window, and must calculate its texture coordinates correctly.
    [Fact]
    public void Pictures_that_extend_far_off_the_window_keep_their_shape()
    {
        Array.ForEach(_shapes, shape => shape.SceneNode.SetActive(false));
        var halves = new Texture(2, 2) { Smooth = false };
        for (var i = 0; i < 4; i++)
            halves.SetPixel(i % 2, i / 2, i % 2 == 0 ? Color.Black : Color.White);
        halves.Apply();
        var node = _shapes[0].SceneNode;
        (_shapes[0].Sprite, _shapes[0].Size, _shapes[0].Color) = (new(halves), new(100, 100), Color.White);
        (node.LocalPosition, node.LocalScale) = (default, Vector3.One);
        node.SetActive(true);
        for (var angle = 0; angle < 180; angle++)
        {
            node.LocalAngle = angle;
            Frames(1);
            var picture = Display.Capture()!;
            var (up, right) = MathF.SinCos(float.DegreesToRadians(angle));
            for (var along = -80; along <= 80; along += 10)
            {
                // Samples on both sides of the line between the two halves.
                int Side(int across) => picture.GetPixel(
                    Width / 2 + (int)(across * right - along * up), Height / 2 + (int)(across * up + along * right)) == Color.White ? 1 : 0;
                Assert.Equal((angle, along, 0, 1), (angle, along, Side(-8), Side(8)));
            }
        }
    }

    private static void AssertSameAsFullRedraw()
    {
        var changed = Display.Capture()!;
        Display.PaintsOnlyChanges = false;
        Frames(1);
        AssertSimilar(Display.Capture()!, changed);
        Display.PaintsOnlyChanges = true;
    }

    // Some shapes cover the whole window, and hide everything below.
    private void Randomize(SpriteRenderer shape)
    {
        Sprite[] sprites = [Shapes.Star, Shapes.Ring, Shapes.Glow, _page];
        shape.Sprite = sprites[_random.Next(sprites.Length)];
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
