namespace Skirmish.Engine;

public sealed partial class DropDown
{
    private const float RowHeight = 32;

    // Longer lists can be scrolled.
    private const int MaxRows = 7;

    private SceneNode? _list;

    public bool IsOpen => _list;

    /// <summary>The text of the selected row while the list is open.</summary>
    public Label? ChosenRow => _list && SelectedOption != null ? _list.Children[0].Children[Value].GetBelow<Label>() : null;

    public void Open()
    {
        Close();
        var height = Math.Min(Options.Count, MaxRows) * RowHeight + 2 * Theme.Gap;
        _list = Add(SceneNode, "List", FitsBelow(height) ? "fill bottom" : "fill top", height);
        // Attaches the list to the outer side of the edge.
        _list.Rectangle!.Pivot = new(0.5f, 1 - _list.Rectangle.Pivot.Y);
        _list.Add<Canvas>().Order = SceneNode.GetAbove<Canvas>()!.SortingOrder + 1;
        Paint(_list, Theme.Card);

        var rows = Add(_list, "Rows", "fill top", 0);
        var column = rows.Add<Column>();
        (column.Pad, column.Gap) = (new(Theme.Gap), 0);
        for (var i = 0; i < Options.Count; i++)
            AddRow(rows, i);
        _list.Add<ScrollView>();
    }

    public void Close()
    {
        DestroyNow(_list);
        _list = null;
    }

    private void AddRow(SceneNode rows, int index)
    {
        var row = Add(rows, Options[index].Text, "fill top", RowHeight);
        Paint(row, index == Value ? Theme.Kraft : Theme.Card);
        row.Add<Button>().Click.Add(() => Choose(index));
        var text = Add(row, "Text", "fill middle", RowHeight).Add<Label>();
        (text.Text, text.Color, text.Align, text.Shrink) = (Options[index].Text, Theme.Ink, Align.Left, true);
        // Texts from players must not be interpreted as markup in the list either.
        text.Markup = !Caption || Caption.Markup;
        text.SceneNode.Rectangle!.SizeDelta = new(-2 * Theme.Gap, RowHeight);
    }

    private void Choose(int index)
    {
        Value = index;
        Close();
    }

    private bool FitsBelow(float height)
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        SceneNode.Rectangle!.GetWorldCorners(corners);
        return corners[0].Y - height > -Canvas.ScreenSize.Y / 2;
    }

    private static SceneNode Add(SceneNode parent, string name, string placement, float height)
    {
        var node = new SceneNode(name, parent);
        RectPlacement.Parse(placement).Apply(node.Add<Rectangle>());
        node.Rectangle!.SizeDelta = new(0, height);
        return node;
    }

    private static void Paint(SceneNode node, Color color)
    {
        var image = node.Add<Image>();
        (image.Sprite, image.Color) = (Shapes.Round, color);
    }
}
