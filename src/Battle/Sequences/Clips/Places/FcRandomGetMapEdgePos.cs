namespace Skirmish.Battle;

/// <summary>Stores random positions along an edge of the map, with a minimum distance between them.</summary>
[ResMeta(typeof(FcRandomGetMapEdgePosMeta))]
public sealed class FcRandomGetMapEdgePos : FunctionClipTick<FcRandomGetMapEdgePos, FcRandomGetMapEdgePosMeta>
{
    public override void OnTick()
    {
        var (length, start, step) = GetLine();
        var space = Math.Max(0, Meta.Space);
        var count = Math.Max(0, Math.Min(Meta.Cnt.GetInt(Param), (length + space) / (space + 1)));
        if (count > 0)
        {
            // Draw the positions from a line without the gaps, and then insert the gaps.
            Span<int> cells = stackalloc int[count];
            Context.Random.NextArray(length - space * (count - 1), count, cells);
            for (var i = 0; i < count; i++)
                Param.SetVector((int)Meta.StoreIdx + i, start + step * (cells[i] + i * space));
        }

        Param.SetLong((int)Meta.NumIdx, count);
    }

    private (int Length, Vector2d Start, Vector2d Step) GetLine()
    {
        var map = Context.Map;
        var edgeDistance = Meta.Offset * FixedMath.One + FixedMath.Half;
        return Meta.Dir switch
        {
            DirectionMask.Left => (map.Height, new(edgeDistance, FixedMath.Half), Vector2d.Up),
            DirectionMask.Right => (map.Height, new(map.Size.x - edgeDistance, FixedMath.Half), Vector2d.Up),
            DirectionMask.Down => (map.Width, new(FixedMath.Half, edgeDistance), Vector2d.Right),
            DirectionMask.Up => (map.Width, new(FixedMath.Half, map.Size.y - edgeDistance), Vector2d.Right),
            _ => default,
        };
    }
}

public class FcRandomGetMapEdgePosMeta : FunctionClipTickMeta
{
    /// <summary>A single edge. With several, nothing is stored.</summary>
    public DirectionMask Dir = DirectionMask.Left;

    /// <summary>The distance from the edge in cells.</summary>
    public int Offset;

    /// <summary>The minimum number of cells between two positions.</summary>
    public int Space;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIdx;

    /// <summary>The slot for the number of positions, which is lower than requested if there is not enough room.</summary>
    public FsParamIndex NumIdx = FsParamIndex.Invalid;
}

[Flags]
public enum DirectionMask
{
    Left = 1,
    Right = 2,
    Down = 4,
    Up = 8,
    Horizontal = 3,
    Vertial = 12,
    All = 15,
}
