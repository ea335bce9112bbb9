using System.Runtime.InteropServices;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// Which parts of a large picture show anything. Light that fades to all sides is empty in its corners, a dark rim in its middle: to
/// paint that costs as much as to paint what is seen.
/// </summary>
internal sealed class Gaps
{
    private const int Cells = 32;

    private readonly List<Rect> _filled = new(Cells / 2);

    /// <summary>What has to be painted, from 0 to 1, right and up. None overlap.</summary>
    public ReadOnlySpan<Rect> Filled => CollectionsMarshal.AsSpan(_filled);

    /// <summary>Null for a picture that has none.</summary>
    public static Gaps? In(SKBitmap pixels)
    {
        if (Math.Min(pixels.Width, pixels.Height) < 2 * Cells)
            return null;
        var gaps = new Gaps();
        for (int row = 0, next; row < Cells; row = next)
        {
            var filled = FilledIn(pixels, row);
            for (next = row + 1; next < Cells && FilledIn(pixels, next) == filled;)
                next++;
            gaps.Add(filled, row, next);
        }
        return gaps._filled is [{ width: 1, height: 1 }] ? null : gaps;
    }

    /// <summary>The smallest part that holds all that shows, from 0 to 1, right and up.</summary>
    public static Rect Around(SKBitmap pixels)
    {
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var (width, height) = (pixels.Width, pixels.Height);
        var (left, right, top, bottom) = (width, 0, height, 0);
        for (var y = 0; y < height; y++)
        {
            var row = all.Slice(y * width, width);
            var first = row.IndexOfAnyExcept(0u);
            if (first < 0)
                continue;
            (left, right) = (Math.Min(left, first), Math.Max(right, row.LastIndexOfAnyExcept(0u) + 1));
            (top, bottom) = (Math.Min(top, y), y + 1);
        }
        if (right == 0)
            return default;
        // Edges are drawn a little smoothed.
        var low = new Vector2(Math.Max(left - 1, 0), Math.Max(height - bottom - 1, 0));
        var high = new Vector2(Math.Min(right + 1, width), Math.Min(height - top + 1, height));
        var size = new Vector2(width, height);
        return Rectangles.Between(low / size, high / size);
    }

    private void Add(uint filled, int row, int next)
    {
        for (int from = 0, to; from < Cells; from = to)
        {
            var shows = IsFilled(filled, from);
            for (to = from + 1; to < Cells && IsFilled(filled, to) == shows;)
                to++;
            if (shows)
                _filled.Add(Rectangles.Between(new Vector2(from, Cells - next) / Cells, new Vector2(to, Cells - row) / Cells));
        }
    }

    private static bool IsFilled(uint row, int cell) => (row >> cell & 1) != 0;

    /// <summary>A bit for each cell of the row. Pixels next to it count too: edges are drawn a little smoothed.</summary>
    private static uint FilledIn(SKBitmap pixels, int row)
    {
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var (top, bottom) = Part(row, pixels.Height);
        var filled = 0u;
        for (var cell = 0; cell < Cells; cell++)
        {
            var (left, right) = Part(cell, pixels.Width);
            for (var y = top; y < bottom && !IsFilled(filled, cell); y++)
            {
                if (all.Slice(y * pixels.Width + left, right - left).ContainsAnyExcept(0u))
                    filled |= 1u << cell;
            }
        }
        return filled;
    }

    private static (int First, int End) Part(int cell, int size) =>
        (Math.Max(cell * size / Cells - 1, 0), Math.Min((cell + 1) * size / Cells + 2, size));
}
