namespace Skirmish.Screens.Tests.Behaviours;

public sealed class ShortSheetTests : ScreenTest
{
    [Theory]
    [InlineData(0.5f, 0.5f, 150)]
    [InlineData(0, 1, 200)]
    public void A_sheet_grows_with_its_list_up_to_a_maximum(float low, float high, float top)
    {
        var sheet = Add<Image>("Sheet", Screen, 0, 0, 400, 400).SceneNode;
        (sheet.Rectangle!.AnchorMin, sheet.Rectangle.AnchorMax) = (new(0.5f, low), new(0.5f, high));
        sheet.Rectangle.SizeDelta = new(400, high > low ? 400 - 540 : 400);
        var list = Add<ScrollView>("List", sheet, 0, 0, 400, 0);
        (list.SceneNode.Rectangle!.AnchorMin, list.SceneNode.Rectangle.AnchorMax) = (Vector2.Zero, Vector2.One);
        list.SceneNode.Rectangle.SizeDelta = new(0, -100);
        var rows = Add<Image>("Rows", list.SceneNode, 0, 0, 400, 200).SceneNode.Rectangle!;
        sheet.Add<ShrinkToList>();
        Frames(3);
        Assert.Equal(300, sheet.Rectangle.Size.Y, 1f);
        Assert.Equal(top, sheet.Position.Y + sheet.Rectangle.Rect.Max.Y, 1f);

        rows.SizeDelta = new(400, 900);
        Frames(3);
        Assert.Equal(400, sheet.Rectangle.Size.Y, 1f);
    }
}
