namespace Skirmish.Engine;

public sealed partial class DropDown
{
    private const float RowHeight = 32;

    private SceneNode? _list;

    public bool IsOpen => _list;

    /// <summary>The text of the chosen row while the list is open.</summary>
    public Label? ChosenRow => _list && Chosen != null ? _list.Children[Value].GetBelow<Label>() : null;

    public void Open()
    {
        Close();
        _list = new SceneNode("List", SceneNode);
        var place = _list.Add<Rectangle>();
        var height = Options.Count * RowHeight + 2 * Theme.Gap;
        var upward = HasRoomBelow(height) ? 0 : 1;
        (place.AnchorMin, place.AnchorMax, place.Pivot) = (new(0, upward), new(1, upward), new(0.5f, 1 - upward));
        place.SizeDelta = new(0, height);
        _list.Add<Canvas>().Order = SceneNode.GetAbove<Canvas>()!.SortingOrder + 1;
        (_list.Add<Image>().Sprite, _list.Get<Image>()!.Color) = (Shapes.Round, Theme.Backdrop);
        var column = _list.Add<Column>();
        (column.Pad, column.Gap) = (new(Theme.Gap), 0);
        for (var i = 0; i < Options.Count; i++)
            AddRow(i);
    }

    public void Close()
    {
        DestroyNow(_list);
        _list = null;
    }

    private void AddRow(int index)
    {
        var row = new SceneNode(Options[index].Text, _list);
        Place.Parse("fill").Apply(row.Add<Rectangle>());
        (row.Add<Image>().Sprite, row.Get<Image>()!.Color) = (Shapes.Round, index == Value ? Theme.Raised : Theme.Backdrop);
        row.Add<Button>().Click.Add(() => Choose(index));
        var text = new SceneNode("Text", row);
        Place.Parse("fill 8 0 8 0").Apply(text.Add<Rectangle>());
        (text.Add<Label>().Text, text.Get<Label>()!.Align) = (Options[index].Text, Align.Left);
    }

    private void Choose(int index)
    {
        Value = index;
        Close();
    }

    private bool HasRoomBelow(float height)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        SceneNode.Rectangle!.GetWorldCorners(corners);
        return corners[0].Y - height > -Canvas.ScreenSize.Y / 2;
    }
}
