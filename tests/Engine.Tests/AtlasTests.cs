/*
 * Checks that visible glyphs survive when thousands of others pass through the atlas, and that
 * texts and shapes still share one draw call afterwards. The constructor builds the same small
 * scene for each test. ShowCharacters then floods the atlas and empties its own text again, so
 * that captures before and after must look alike.
 */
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
        ShowCharacters(8000, frames: 1);
        AssertSimilar(before, Display.Capture()!);
    }

    [Fact]
    public void Texts_that_are_shown_together_need_one_draw_call()
    {
        // Many frames between the groups, so that the pages of the atlas are not created at the same time.
        var before = Display.Capture()!;
        ShowCharacters(3000, frames: 110);
        AssertSimilar(before, Display.Capture()!);
        Add(Shapes.Ring);
        Frames(1);
        // Calls keeps counting across frames, so the cost of one frame is the difference between
        // two readings.
        var calls = Display.Window!.Batch.Calls;
        Frames(1);
        Assert.Equal(1, Display.Window.Batch.Calls - calls);
    }

    private static void Add(Sprite shape) =>
        new SceneNode("Shape") { LocalPosition = new(0, 3, 0) }.Add<SpriteRenderer>().Sprite = shape;

    /// <param name="frames">The number of frames for each group of glyphs.</param>
    private static void ShowCharacters(int count, int frames)
    {
        const int GroupSize = 500;
        var text = new SceneNode("Crowd") { LocalPosition = new(0, -4.9f, 0) }.Add<TextRenderer>();
        text.Size = 4;
        // Walks through the Chinese characters from U+4E00 in groups of 500: a count of 3000 with
        // 110 frames each gives 6 groups and 660 frames.
        for (var first = 0x4E00; first < 0x4E00 + count; first += GroupSize)
        {
            text.Text = string.Concat(Enumerable.Range(first, GroupSize).Select(c => (char)c));
            Frames(frames);
        }
        text.Text = "";
        Frames(1);
    }
}
