namespace Skirmish.Screens.Tests.Behaviours;

public sealed class ShrinkToListTests : ScreenTest
{
    [Theory]
    [InlineData(0.5f, 0.5f, 150)]
    [InlineData(0, 1, 200)]
    public void A_panel_is_as_high_as_its_list_up_to_a_maximum(float low, float high, float top)
    {
        var panel = Add<Image>("Panel", Screen, 0, 0, 400, 400).SceneNode;
        (panel.Rectangle!.AnchorMin, panel.Rectangle.AnchorMax) = (new(0.5f, low), new(0.5f, high));
        panel.Rectangle.SizeDelta = new(400, high > low ? 400 - 540 : 400);
        var list = Add<ScrollView>("List", panel, 0, 0, 400, 0);
        (list.SceneNode.Rectangle!.AnchorMin, list.SceneNode.Rectangle.AnchorMax) = (Vector2.Zero, Vector2.One);
        list.SceneNode.Rectangle.SizeDelta = new(0, -100);
        var rows = Add<Image>("Rows", list.SceneNode, 0, 0, 400, 200).SceneNode.Rectangle!;
        panel.Add<ShrinkToList>();
        Frames(3);
        Assert.Equal(300, panel.Rectangle.Size.Y, 1f);
        Assert.Equal(top, panel.Position.Y + panel.Rectangle.Rect.Max.Y, 1f);

        rows.SizeDelta = new(400, 900);
        Frames(3);
        Assert.Equal(400, panel.Rectangle.Size.Y, 1f);
    }
}
