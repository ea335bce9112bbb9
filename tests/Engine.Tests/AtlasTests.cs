namespace Skirmish.Engine.Tests;

public class AtlasTests : SceneTest
{
    [Fact]
    public void What_is_shown_stays_however_many_signs_came_and_went()
    {
        Display.Open("Test", 320, 180, offscreen: true);
        new SceneNode("Camera").Add<Camera>();
        var name = new SceneNode("Name").Add<TextRenderer>();
        (name.Text, name.Size) = ("Skirmish 战斗", 2);
        new SceneNode("Star") { LocalPosition = new(0, 3, 0) }.Add<SpriteRenderer>().Sprite = Shapes.Star;
        Frames(1);
        var before = Display.Capture()!.ToPng();

        var crowd = new SceneNode("Crowd") { LocalPosition = new(0, -4.9f, 0) }.Add<TextRenderer>();
        crowd.Size = 4;
        for (var sign = 0x4E00; sign < 0x4E00 + 8000; sign += 500)
        {
            crowd.Text = string.Concat(Enumerable.Range(sign, 500).Select(c => (char)c));
            Frames(1);
        }
        crowd.Text = "";
        Frames(1);

        Assert.Equal(before, Display.Capture()!.ToPng());
    }
}
