using System.Runtime.InteropServices;
using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// The transparent parts of a large image, such as the corners of a glow or the center of a vignette. They are skipped, because
/// drawing them takes as long as drawing visible pixels.
/// </summary>
internal sealed class TransparentAreas
{
    private const int Cells = 32;

    private readonly List<Rect> _filled = new(Cells / 2);

    /// <summary>The rectangles that have to be drawn, in coordinates from 0 to 1. They do not overlap.</summary>
    public ReadOnlySpan<Rect> Filled => CollectionsMarshal.AsSpan(_filled);

    /// <summary>Returns null if the image has no transparent parts that are large enough.</summary>
    public static TransparentAreas? Find(SKBitmap pixels)
    {
        if (Math.Min(pixels.Width, pixels.Height) < 2 * Cells)
            return null;
        var gaps = new TransparentAreas();
        for (int row = 0, endRow; row < Cells; row = endRow)
        {
            var filled = FilledIn(pixels, row);
            for (endRow = row + 1; endRow < Cells && FilledIn(pixels, endRow) == filled;)
                endRow++;
            gaps.AddFilled(filled, row, endRow);
        }
        return gaps._filled is [{ width: 1, height: 1 }] ? null : gaps;
    }

    /// <summary>The bounding rectangle of all visible pixels, in coordinates from 0 to 1.</summary>
    public static Rect BoundsOfVisible(SKBitmap pixels)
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
        // Includes one more pixel, because texture filtering reads the neighboring pixels.
        var low = new Vector2(Math.Max(left - 1, 0), Math.Max(height - bottom - 1, 0));
        var high = new Vector2(Math.Min(right + 1, width), Math.Min(height - top + 1, height));
        var size = new Vector2(width, height);
        return Rectangles.Between(low / size, high / size);
    }

    private void AddFilled(uint filled, int row, int endRow)
    {
        for (int from = 0, to; from < Cells; from = to)
        {
            var isVisible = IsFilled(filled, from);
            for (to = from + 1; to < Cells && IsFilled(filled, to) == isVisible;)
                to++;
            if (isVisible)
                _filled.Add(Rectangles.Between(new Vector2(from, Cells - endRow) / Cells, new Vector2(to, Cells - row) / Cells));
        }
    }

    private static bool IsFilled(uint row, int cell) => (row >> cell & 1) != 0;

    /// <summary>One bit for each cell in the row. Includes neighboring pixels, because texture filtering reads them.</summary>
    private static uint FilledIn(SKBitmap pixels, int row)
    {
        var all = MemoryMarshal.Cast<byte, uint>(pixels.GetPixelSpan());
        var (top, bottom) = PixelRange(row, pixels.Height);
        var filled = 0u;
        for (var cell = 0; cell < Cells; cell++)
        {
            var (left, right) = PixelRange(cell, pixels.Width);
            for (var y = top; y < bottom && !IsFilled(filled, cell); y++)
            {
                if (all.Slice(y * pixels.Width + left, right - left).ContainsAnyExcept(0u))
                    filled |= 1u << cell;
            }
        }
        return filled;
    }

    private static (int First, int End) PixelRange(int cell, int size) =>
        (Math.Max(cell * size / Cells - 1, 0), Math.Min((cell + 1) * size / Cells + 2, size));
}
