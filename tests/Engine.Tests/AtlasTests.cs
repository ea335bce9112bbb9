namespace Skirmish.Engine.Tests;

public class AtlasTests : SceneTest
{
    public AtlasTests()
    {
        Display.Open("Test", 320, 180, offscreen: true);
        new SceneNode("Camera").Add<Camera>();
        var name = new SceneNode("Name").Add<TextRenderer>();
        (name.Text, name.Size) = ("Skirmish 战斗", 2);
        Add(Shapes.Star);
        Frames(1);
    }

    [Fact]
    public void Visible_glyphs_stay_in_the_atlas()
    {
        var before = Display.Capture()!;
        ShowSigns(8000, frames: 1);
        AssertAlike(before, Display.Capture()!);
    }

    [Fact]
    public void Texts_that_are_shown_together_need_one_draw_call()
    {
        // Many frames between the groups, so that the atlas begins its pages at different times, whatever earlier tests have left in it.
        var before = Display.Capture()!;
        ShowSigns(3000, frames: 110);
        AssertAlike(before, Display.Capture()!);
        Add(Shapes.Ring);
        Frames(1);
        var calls = Display.Window!.Batch.Calls;
        Frames(1);
        Assert.Equal(1, Display.Window.Batch.Calls - calls);
    }

    private static void Add(Sprite shape) =>
        new SceneNode("Shape") { LocalPosition = new(0, 3, 0) }.Add<SpriteRenderer>().Sprite = shape;

    /// <param name="frames">The number of frames for each group of glyphs.</param>
    private static void ShowSigns(int count, int frames)
    {
        const int AtOnce = 500;
        var crowd = new SceneNode("Crowd") { LocalPosition = new(0, -4.9f, 0) }.Add<TextRenderer>();
        crowd.Size = 4;
        for (var sign = 0x4E00; sign < 0x4E00 + count; sign += AtOnce)
        {
            crowd.Text = string.Concat(Enumerable.Range(sign, AtOnce).Select(c => (char)c));
            Frames(frames);
        }
        crowd.Text = "";
        Frames(1);
    }
}
