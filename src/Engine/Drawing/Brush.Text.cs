using System.Runtime.InteropServices;

namespace Skirmish.Engine;

public readonly ref partial struct Brush
{
    // Font size in pixels. Larger characters are aligned with whole pixels instead of subpixel positions.
    private const float LargeText = 32;
    // Relative to the font size. Wider characters, such as Chinese ones, are also aligned with whole pixels.
    private const float WideCharacter = 0.9f;

    /// <summary>Draws a text. Characters with markup have their own colors.</summary>
    /// <param name="align">Alignment in the box, from (0, 0) for the lower left to (1, 1) for the upper right.</param>
    public void Text(TextLayout text, in Rect box, Vector2 align) => Text(text, box, align, 0, false);

    /// <summary>Draws the text in a single color, optionally thicker. For outlines and shadows, before the text itself.</summary>
    public void Silhouette(TextLayout text, in Rect box, Vector2 align, float thicker = 0) =>
        Text(text, box, align, thicker, true);

    /// <summary>Prepares the glyphs of all digits, at all subpixel positions.</summary>
    internal void PrepareDigits(in TextStyle style, float thicker = 0)
    {
        var (size, outline) = (style.Size * Scale.Y, thicker * Scale.Y);
        for (var digit = '0'; digit <= '9'; digit++)
        {
            for (var shift = 0; shift < (size < LargeText ? Glyphs.Shifts : 1); shift++)
                Glyphs.Get(Fonts.ShapeOf(digit, style.Heavy), size, style.Bold, style.Italic, outline, shift);
        }
    }

    private void Text(TextLayout text, in Rect box, Vector2 align, float thicker, bool singleColor)
    {
        var scale = Scale.Y;
        var isStatic = text.IsStatic(_transform, ref scale) && _transform is { M12: 0, M21: 0, M11: > 0, M22: > 0 };
        var top = box.y + box.height - (1 - align.Y) * (box.height - text.Height);
        foreach (var line in text.LineSpan)
        {
            var left = box.x + align.X * (box.width - line.Width);
            foreach (ref readonly var c in text.CharsOf(line))
            {
                if (c.Shape == default)
                    continue;
                var position = Vector2.Transform(new(left + c.X, top - line.Base), _transform);
                var size = c.Format.Size * scale;
                var shift = isStatic ? Snap(ref position, size < LargeText && c.Shape.Advance < WideCharacter) : 0;
                var glyph = Glyphs.Get(c.Shape, size, c.Format.Bold, c.Format.Italic, thicker * scale, shift);
                if (glyph.TextureArea.Texture is not null)
                    Glyph(glyph, position, isStatic ? 1 : Scale.Y / scale, PaintOf(glyph, c.Format, singleColor));
            }
        }
    }

    /// <summary>Aligns a static glyph with whole pixels, or with the subpixel positions for which glyphs are rendered.</summary>
    private static int Snap(ref Vector2 position, bool subpixel)
    {
        var steps = subpixel ? Glyphs.Shifts : 1;
        var x = (int)MathF.Floor(position.X * steps + 0.5f);
        var pixel = (int)MathF.Floor((float)x / steps);
        position = new(pixel, MathF.Floor(position.Y + 0.5f));
        return x - pixel * steps;
    }

    private Paint PaintOf(in Glyph glyph, in TextFormat format, bool singleColor)
    {
        if (singleColor || (format.Color is null && !glyph.Colored))
            return _paint;
        var color = glyph.Colored ? Color.White : format.Color!.Value;
        return new(color with { a = color.a * (_paint.Tint >> 24) / 255 });
    }

    private void Glyph(in Glyph glyph, Vector2 position, float scale, Paint paint)
    {
        var right = Vector2.Normalize(new(_transform.M11, _transform.M12)) * scale;
        var up = Vector2.Normalize(new(_transform.M21, _transform.M22)) * scale;
        var (box, area) = (glyph.Box, glyph.TextureArea);
        var lowerLeft = position + right * box.x + up * box.y;
        var corners = _batch.Add(area.Texture, 1);
        corners[3] = new(lowerLeft + right * box.width, area.At(new(1, 0)), paint);
        corners[2] = new(lowerLeft + right * box.width + up * box.height, area.At(Vector2.One), paint);
        corners[1] = new(lowerLeft + up * box.height, area.At(new(0, 1)), paint);
        corners[0] = new(lowerLeft, area.At(Vector2.Zero), paint);
    }
}
