namespace Skirmish.Battle;

/// <summary>Notes random places on a line along one edge of the map, with room between them.</summary>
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
            // Drawn as if there were no room between them, which is then put in.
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
        var inside = Meta.Offset * FixedMath.One + FixedMath.Half;
        return Meta.Dir switch
        {
            DirectionMask.Left => (map.Height, new(inside, FixedMath.Half), Vector2d.Up),
            DirectionMask.Right => (map.Height, new(map.Size.x - inside, FixedMath.Half), Vector2d.Up),
            DirectionMask.Down => (map.Width, new(FixedMath.Half, inside), Vector2d.Right),
            DirectionMask.Up => (map.Width, new(FixedMath.Half, map.Size.y - inside), Vector2d.Right),
            _ => default,
        };
    }
}

public class FcRandomGetMapEdgePosMeta : FunctionClipTickMeta
{
    /// <summary>One edge; several give no line.</summary>
    public DirectionMask Dir = DirectionMask.Left;

    /// <summary>How many cells away from the edge.</summary>
    public int Offset;

    /// <summary>How many cells at least stay free between two places.</summary>
    public int Space;
    public FsIntParam Cnt = new() { Int = 1 };
    public FsParamIndex StoreIdx;

    /// <summary>How many there was room for.</summary>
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
