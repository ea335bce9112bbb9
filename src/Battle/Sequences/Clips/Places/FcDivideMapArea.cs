namespace Skirmish.Battle;

/// <summary>Divides the map into a grid of equal areas, and stores their centres.</summary>
[ResMeta(typeof(FcDivideMapAreaMeta))]
public sealed class FcDivideMapArea : FunctionClipTick<FcDivideMapArea, FcDivideMapAreaMeta>
{
    private const int FixedOrders = 8;

    public override void OnTick()
    {
        var (columns, rows) = (Meta.HCnt.GetInt(Param), Meta.VCnt.GetInt(Param));
        if (columns * rows < 1)
            return;

        var edge = new Vector2d(Meta.EdgeOffset, Meta.EdgeOffset);
        var inner = Context.Map.Size - edge * 2;
        var step = new Vector2d(inner.x / columns, inner.y / rows);
        var first = edge + step / 2;
        var order = Meta.Order < DivideStoreOrder.Random ? Meta.Order : (DivideStoreOrder)Context.Random.NextInt(FixedOrders);
        for (var row = 0; row < rows; row++)
        {
            for (var column = 0; column < columns; column++)
            {
                var slot = order.GetIndex(column, row, columns, rows);
                Param.SetVector((int)Meta.StoreIdx + slot, first + new Vector2d(column * step.x, row * step.y));
            }
        }
    }
}

public class FcDivideMapAreaMeta : FunctionClipTickMeta
{
    /// <summary>The number of columns.</summary>
    public FsIntParam HCnt = new() { Int = 1 };

    /// <summary>The number of rows.</summary>
    public FsIntParam VCnt = new() { Int = 1 };

    /// <summary>The margin along each edge of the map.</summary>
    public long EdgeOffset;
    public FsParamIndex StoreIdx;
    public DivideStoreOrder Order = DivideStoreOrder.Random;
}

/// <summary>The order in which the areas are stored: first the direction within a line, then the direction from line to line.</summary>
public enum DivideStoreOrder
{
    RightUp,
    RightDown,
    LeftUp,
    LeftDown,
    UpRight,
    UpLeft,
    DownRight,
    DownLeft,

    /// <summary>A random one of the others.</summary>
    Random,
}

public static class DivideStoreOrderExtensions
{
    /// <summary>Returns the index of an area in the given order. Columns are counted from the left, rows from the bottom.</summary>
    public static int GetIndex(this DivideStoreOrder order, int column, int row, int columns, int rows)
    {
        var (fromRight, fromTop) = (columns - 1 - column, rows - 1 - row);
        return order switch
        {
            DivideStoreOrder.RightUp => row * columns + column,
            DivideStoreOrder.RightDown => fromTop * columns + column,
            DivideStoreOrder.LeftUp => row * columns + fromRight,
            DivideStoreOrder.LeftDown => fromTop * columns + fromRight,
            DivideStoreOrder.UpRight => column * rows + row,
            DivideStoreOrder.UpLeft => fromRight * rows + row,
            DivideStoreOrder.DownRight => column * rows + fromTop,
            _ => fromRight * rows + fromTop,
        };
    }
}
