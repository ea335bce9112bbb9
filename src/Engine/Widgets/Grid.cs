namespace Skirmish.Engine;

/// <summary>Arranges its children in a grid with cells of the same size.</summary>
public sealed class Grid : LayoutGroup
{
    /// <summary>
    /// The size of a cell. If <see cref="Columns"/> is set and the width is 0, the available width is divided equally.
    /// </summary>
    public Vector2 Cell { get; set; } = new(100);

    /// <summary>Number of columns. If it is 0, as many as fit.</summary>
    public int Columns { get; set; }

    /// <summary>If true, the cells become smaller if they would not all fit. Not for a fixed number of columns.</summary>
    public bool Shrink { get; set; }

    public override Vector2 PreferredSize(float width)
    {
        var count = Count;
        var columns = Math.Min(ColumnsIn(width > 0 ? width - Pad.Size.X : float.PositiveInfinity, Cell.X), Math.Max(count, 1));
        var rows = (count + columns - 1) / columns;
        return new Vector2(columns, rows) * (CellIn(width - Pad.Size.X) + new Vector2(Gap)) - new Vector2(count > 0 ? Gap : 0) + Pad.Size;
    }

    internal override bool Arrange()
    {
        var area = ContentArea;
        var cell = Shrink ? ShrinkTo(area.Size) : CellIn(area.width);
        var columns = ColumnsIn(area.width, cell.X);
        var step = cell + new Vector2(Gap);
        var contentSize = new Vector2(Math.Min(columns, Math.Max(Count, 1)), (Count + columns - 1) / columns) * step - new Vector2(Gap);
        var freeSpace = area.Size - contentSize;
        var corner = new Vector2(area.x + freeSpace.X * Align.Point.X, area.y + area.height - freeSpace.Y * (1 - Align.Point.Y));
        var (i, resized) = (0, false);
        foreach (var child in SceneNode.Children)
        {
            if (!IsArranged(child))
                continue;
            resized |= SetBounds(child.Rectangle!, corner + new Vector2(i % columns, -(i / columns)) * step, cell);
            i++;
        }
        return resized;
    }

    private int Count
    {
        get
        {
            var count = 0;
            foreach (var child in SceneNode.Children)
                count += IsArranged(child) ? 1 : 0;
            return count;
        }
    }

    private Vector2 CellIn(float width) =>
        Cell.X > 0 || Columns == 0 ? Cell : Cell with { X = Math.Max(0, (width - Gap * (Columns - 1)) / Columns) };

    private Vector2 ShrinkTo(Vector2 area)
    {
        var (count, scale) = (Count, 0f);
        for (var columns = 1; columns <= count && scale < 1; columns++)
        {
            var table = new Vector2(columns, (count + columns - 1) / columns);
            var fitting = ((area + new Vector2(Gap)) / table - new Vector2(Gap)) / Cell;
            scale = Math.Max(scale, Math.Min(fitting.X, fitting.Y));
        }
        return Cell * Math.Min(scale, 1);
    }

    private int ColumnsIn(float width, float cellWidth) =>
        Columns > 0 ? Columns : (int)Math.Clamp((width + Gap + 0.01f) / (cellWidth + Gap), 1, 10000);
}
