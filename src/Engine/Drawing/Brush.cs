namespace Skirmish.Engine;

/// <summary>
/// Adds images, text and shapes to the batch with a transform and a color. Created for each object that is drawn.
/// </summary>
/// <param name="transform">Transforms local coordinates to pixels of the render target.</param>
public readonly ref partial struct Brush(Batch batch, Matrix3x2 transform, Paint paint)
{
    internal static readonly Rect Whole = new(0, 0, 1, 1);

    private readonly Batch _batch = batch;
    private readonly Matrix3x2 _transform = transform;
    private readonly Paint _paint = paint;

    /// <summary>Pixels per unit in both directions.</summary>
    private Vector2 Scale =>
        new(new Vector2(_transform.M11, _transform.M12).Length(), new Vector2(_transform.M21, _transform.M22).Length());

    /// <summary>Returns a copy of the brush with its color multiplied.</summary>
    public Brush In(Color color) => new(_batch, _transform, _paint.Times(color));

    /// <summary>Draws a part of a texture, given in coordinates from 0 to 1. The texture is repeated beyond that range.</summary>
    public void Picture(Texture texture, in Rect box, in Rect part)
    {
        EnableRepeat(texture, part);
        var area = SelectArea(texture, box.Size, part.Size * new Vector2(texture.Width, texture.Height));
        if (area.Texture.TransparentAreas is { } gaps && part == Whole && _transform is { M12: 0, M21: 0 })
            DrawFilledAreas(gaps, area, box);
        else
            DrawTrimmed(area, box, part);
    }

    // Coordinates outside of the texture mean that it must be repeated.
    private static void EnableRepeat(Texture texture, in Rect part)
    {
        if (Math.Min(part.x, part.y) < -0.001f || Math.Max(part.x + part.width, part.y + part.height) > 1.001f)
            texture.Repeat = true;
    }

    // Only for axis-aligned images: in rotated ones, gaps could appear between rectangles of different length.
    private void DrawFilledAreas(TransparentAreas gaps, in TextureArea area, in Rect box)
    {
        var corners = _batch.Add(area.Texture, gaps.Filled.Length);
        for (var i = 0; i < gaps.Filled.Length; i++)
        {
            var (low, high) = (gaps.Filled[i].Min, gaps.Filled[i].Max);
            corners[4 * i + 3] = Corner(area, box, new(high.X, low.Y));
            corners[4 * i + 2] = Corner(area, box, high);
            corners[4 * i + 1] = Corner(area, box, new(low.X, high.Y));
            corners[4 * i] = Corner(area, box, low);
        }
    }

    private Vertex Corner(in TextureArea area, in Rect box, Vector2 fraction) =>
        new(Vector2.Transform(box.Min + fraction * box.Size, _transform), area.At(fraction), _paint);

    /// <summary>Stretches the whole sprite over the box.</summary>
    public void Sprite(Sprite sprite, in Rect box) => Picture(sprite.Texture, box, PartOf(sprite));

    /// <summary>
    /// Draws a part of a skeleton, transformed by its bone. The texture's resolution does not depend on temporary scaling.
    /// </summary>
    /// <param name="corners">The corners relative to the bone: lower left, lower right, upper left, upper right.</param>
    internal void Part(Sprite sprite, Vector2 size, in Matrix3x2 bone, ReadOnlySpan<Vector2> corners)
    {
        var (right, up) = (corners[1] - corners[0], corners[2] - corners[0]);
        var square = new Matrix3x2(right.X, right.Y, up.X, up.Y, corners[0].X, corners[0].Y);
        new Brush(_batch, square * bone * _transform, _paint)
            .DrawTrimmed(SelectArea(sprite.Texture, size, sprite.Rect.Size), Whole, PartOf(sprite));
    }

    // Skips the transparent border of a whole image.
    private void DrawTrimmed(in TextureArea area, in Rect box, in Rect part)
    {
        var visible = part == Whole ? area.VisibleBounds : Whole;
        var visiblePart = Inside(part, visible);
        Quad(_batch.Add(area.Texture, 1), Inside(box, visible), area.At(visiblePart.Min), area.At(visiblePart.Max));
    }

    private static Rect PartOf(Sprite sprite)
    {
        var (rect, texture) = (sprite.Rect, sprite.Texture);
        return new(rect.x / texture.Width, rect.y / texture.Height, rect.width / texture.Width, rect.height / texture.Height);
    }

    // Selects the resolution of the texture depending on its size on the screen.
    private TextureArea SelectArea(Texture texture, Vector2 box, Vector2 pixels)
    {
        var scale = Scale * Vector2.Abs(box / Vector2.Max(pixels, Vector2.One));
        return texture.At(Math.Max(scale.X, scale.Y));
    }

    private void Quad(Span<Vertex> corners, in Rect box, Vector2 from, Vector2 to)
    {
        var lowerLeft = Vector2.Transform(box.Min, _transform);
        var right = new Vector2(_transform.M11, _transform.M12) * box.width;
        var up = new Vector2(_transform.M21, _transform.M22) * box.height;
        corners[3] = new(lowerLeft + right, new(to.X, from.Y), _paint);
        corners[2] = new(lowerLeft + right + up, to, _paint);
        corners[1] = new(lowerLeft + up, new(from.X, to.Y), _paint);
        corners[0] = new(lowerLeft, from, _paint);
    }
}
