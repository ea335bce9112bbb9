using SkiaSharp;

namespace Skirmish.Engine;

/// <summary>
/// A rendered glyph: its area on the atlas, and its bounding box in pixels relative to its origin on the baseline.
/// </summary>
internal readonly record struct Glyph(TextureArea TextureArea, Rect Box, bool Colored);

/// <summary>A cache of all rendered glyphs, by size and style.</summary>
internal static class Glyphs
{
    private const float MaxGlyphSize = 256;

    /// <summary>
    /// Number of horizontal subpixel positions for which small glyphs are rendered, so that their spacing is even.
    /// </summary>
    public const int Shifts = 3;

    // Large enough for a battle, because growing the dictionary takes time.
    private const int ExpectedGlyphs = 4000;

    private static readonly Dictionary<ulong, Glyph> Cache = new(ExpectedGlyphs);
    private static readonly SKPaint GlyphPaint = new() { Color = SKColors.White, IsAntialias = true, StrokeJoin = SKStrokeJoin.Round };
    private static int _atlasVersion;

    /// <param name="size">In pixels.</param>
    /// <param name="outline">Width of the outline in pixels. 0 for none.</param>
    /// <param name="shift">The subpixel position, from 0 to <see cref="Shifts"/> - 1.</param>
    public static Glyph Get(CharShape shape, float size, bool bold, bool italic, float outline, int shift)
    {
        if (_atlasVersion != Atlas.Version)
        {
            foreach (var (cachedKey, cached) in Cache)
            {
                if (cached.TextureArea.Texture is { IsDiscarded: true })
                    Cache.Remove(cachedKey);
            }
            _atlasVersion = Atlas.Version;
        }
        var sizeStep = (ulong)(Math.Min(size, MaxGlyphSize) * 4 + 0.5f);
        var outlineStep = (ulong)(Math.Min(outline, 31) * 4 + 0.5f);
        var key = shape.Glyph | (ulong)shape.Face << 16 | sizeStep << 24 | outlineStep << 36 | (ulong)shift << 44
            | (bold ? 1UL << 48 : 0) | (italic ? 1UL << 49 : 0);
        if (!Cache.TryGetValue(key, out var glyph))
            Cache[key] = glyph = Paint(shape, sizeStep / 4f, bold, italic, outlineStep / 4f, shift / (float)Shifts);
        else if (glyph.TextureArea.Texture != null && Atlas.IsOnOldPage(glyph.TextureArea))
            Cache[key] = glyph = glyph with { TextureArea = Atlas.MoveToCurrentPage(glyph.TextureArea) };
        return glyph;
    }

    private static Glyph Paint(CharShape shape, float size, bool bold, bool italic, float outline, float shift)
    {
        var font = Fonts.ForPainting(shape.Face, size);
        font.Embolden = bold && !Fonts.IsBold(shape.Face);
        font.SkewX = italic ? -0.2f : 0;
        using var path = font.GetGlyphPath(shape.Glyph);
        var bounds = path?.TightBounds ?? Bounds(font, shape.Glyph);
        // Some characters are extremely wide, such as ligatures for whole sentences. They are not supported, because they do not
        // fit on the atlas.
        if (bounds.IsEmpty || Math.Max(bounds.Width, bounds.Height) > Atlas.PageSize / 2)
            return default;

        bounds.Offset(shift, 0);
        bounds.Inflate(outline + 1, outline + 1);
        var box = SKRectI.Ceiling(bounds, true);
        GlyphPaint.StrokeWidth = 2 * outline;
        GlyphPaint.Style = outline > 0 && path is not null ? SKPaintStyle.StrokeAndFill : SKPaintStyle.Fill;
        var origin = new SKPoint(shift - box.Left, -box.Top);
        var area = path is null
            ? Atlas.Add(box.Width, box.Height, (font, shape.Glyph, origin), DrawColored)
            : Atlas.Add(box.Width, box.Height, (path, origin), DrawPlain);
        return new(area, new(box.Left, -box.Bottom, box.Width, box.Height), path is null);
    }

    private static void DrawPlain(SKCanvas canvas, (SKPath Path, SKPoint Origin) glyph)
    {
        canvas.Translate(glyph.Origin);
        canvas.DrawPath(glyph.Path, GlyphPaint);
    }

    private static void DrawColored(SKCanvas canvas, (SKFont Font, ushort Glyph, SKPoint Origin) glyph)
    {
        using var text = Blob(glyph.Font, glyph.Glyph);
        canvas.DrawText(text, glyph.Origin.X, glyph.Origin.Y, GlyphPaint);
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
