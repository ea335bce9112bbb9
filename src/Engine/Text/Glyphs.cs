using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>A glyph on the atlas: where, and the box in pixels that it covers around its starting point on the line.</summary>
internal readonly record struct Glyph(Spot Spot, Rect Box, bool Colored);

/// <summary>Every glyph that was drawn so far, in each size, plain and outlined.</summary>
internal static class Glyphs
{
    private const float LargestSize = 256;

    /// <summary>Small letters are painted at this many places within a pixel, so that they stand evenly.</summary>
    public const int Shifts = 3;

    private static readonly Dictionary<ulong, Glyph> Painted = [];
    private static int _edition;

    /// <param name="size">In pixels.</param>
    /// <param name="outline">How far the glyph is thickened on all sides, in pixels.</param>
    /// <param name="shift">0 to <see cref="Shifts"/> - 1.</param>
    public static Glyph Get(CharShape shape, float size, bool bold, bool italic, float outline, int shift)
    {
        if (_edition != Atlas.Edition)
        {
            foreach (var (known, old) in Painted)
            {
                if (old.Spot.Sheet is { IsGone: true })
                    Painted.Remove(known);
            }
            _edition = Atlas.Edition;
        }
        var sizeStep = (ulong)(Math.Min(size, LargestSize) * 4 + 0.5f);
        var outlineStep = (ulong)(Math.Min(outline, 31) * 4 + 0.5f);
        var key = shape.Glyph | (ulong)shape.Face << 16 | sizeStep << 24 | outlineStep << 36 | (ulong)shift << 44
            | (bold ? 1UL << 48 : 0) | (italic ? 1UL << 49 : 0);
        if (!Painted.TryGetValue(key, out var glyph))
            Painted[key] = glyph = Paint(shape, sizeStep / 4f, bold, italic, outlineStep / 4f, shift / (float)Shifts);
        else if (glyph.Spot.Sheet != null && Atlas.IsLeftBehind(glyph.Spot))
            Painted[key] = glyph = glyph with { Spot = Atlas.Bring(glyph.Spot) };
        return glyph;
    }

    private static Glyph Paint(CharShape shape, float size, bool bold, bool italic, float outline, float shift)
    {
        using var font = Fonts.Sized(shape.Face, size);
        font.Embolden = bold && !Fonts.IsBold(shape.Face);
        font.SkewX = italic ? -0.2f : 0;
        using var path = font.GetGlyphPath(shape.Glyph);
        var colored = path is null;
        var ink = path?.TightBounds ?? Bounds(font, shape.Glyph);
        // Signs for whole sentences exist, far wider than others; they are not worth a page of the atlas.
        if (ink.IsEmpty || Math.Max(ink.Width, ink.Height) > Atlas.PageSize / 2)
            return default;

        ink.Offset(shift, 0);
        ink.Inflate(outline + 1, outline + 1);
        var box = SKRectI.Ceiling(ink, true);
        var spot = Atlas.Add(box.Width, box.Height, 0, (canvas, _) =>
        {
            using var paint = new SKPaint { Color = SKColors.White, IsAntialias = true };
            canvas.Translate(shift - box.Left, -box.Top);
            if (colored)
            {
                using var text = Blob(font, shape.Glyph);
                canvas.DrawText(text, 0, 0, paint);
                return;
            }
            (paint.StrokeWidth, paint.StrokeJoin) = (2 * outline, SKStrokeJoin.Round);
            paint.Style = outline > 0 ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
            canvas.DrawPath(path, paint);
        });
        return new(spot, new(box.Left, -box.Bottom, box.Width, box.Height), colored);
    }

    private static SKRect Bounds(SKFont font, ushort glyph)
    {
        Span<SKRect> bounds = stackalloc SKRect[1];
        Span<float> advance = stackalloc float[1];
        font.GetGlyphWidths([glyph], advance, bounds);
        return bounds[0];
    }

    private static SKTextBlob Blob(SKFont font, ushort glyph)
    {
        using var builder = new SKTextBlobBuilder();
        builder.AddRun([glyph], font);
        return builder.Build()!;
    }
}
