namespace Skirmish.Engine;

/// <summary>How a partially filled image is drawn.</summary>
public enum FillMethod { Horizontal, Vertical, Radial }

public readonly ref partial struct Brush
{
    private const int CircleCorners = 32;

    /// <summary>
    /// Draws a nine-sliced sprite: the border keeps its width, the center is stretched. If the border covers the sprite's whole
    /// height, it is scaled with the box instead.
    /// </summary>
    public void Sliced(Sprite sprite, in Rect box, float pixelsPerUnit = 1)
    {
        var texture = sprite.Texture;
        var pixel = Vector2.One / new Vector2(texture.Width, texture.Height);
        var low = new Vector2(sprite.Border.X, sprite.Border.Y);
        var high = new Vector2(sprite.Border.Z, sprite.Border.W);
        var part = PartOf(sprite);
        // If the box is smaller than the borders, they are scaled down.
        var availableScale = box.Size * pixelsPerUnit / Vector2.Max(low + high, new(1e-6f));
        var maxUnit = low.Y + high.Y < sprite.Rect.height ? 1 : float.MaxValue;
        var unit = Math.Min(maxUnit, Math.Min(availableScale.X, availableScale.Y)) / pixelsPerUnit;
        var area = texture.At(Scale.X * unit);

        Span<Vector2> positions = [box.Min, box.Min + low * unit, box.Max - high * unit, box.Max];
        Span<Vector2> uvs = [part.Min, part.Min + low * pixel, part.Max - high * pixel, part.Max];
        var corners = _batch.Add(area.Texture, 9);
        for (var i = 0; i < 9; i++)
        {
            var (x, y) = (i % 3, i / 3);
            var cell = Rectangles.Between(new(positions[x].X, positions[y].Y), new(positions[x + 1].X, positions[y + 1].Y));
            Quad(corners[(4 * i)..], cell,
                area.At(new(uvs[x].X, uvs[y].Y)), area.At(new(uvs[x + 1].X, uvs[y + 1].Y)));
        }
    }

    /// <summary>
    /// Repeats the sprite with the given tile size, starting at the lower left corner. Tiles are cut off at the edges of the box.
    /// </summary>
    public void Tiled(Sprite sprite, in Rect box, Vector2 tile)
    {
        if (tile.X <= 0 || tile.Y <= 0 || box.width <= 0 || box.height <= 0)
            return;
        var area = SelectArea(sprite.Texture, tile, sprite.Rect.Size);
        var part = PartOf(sprite);
        for (var y = 0f; y < box.height; y += tile.Y)
        {
            for (var x = 0f; x < box.width; x += tile.X)
            {
                var size = Vector2.Min(tile, box.Size - new Vector2(x, y));
                var cell = new Rect(box.x + x, box.y + y, size.X, size.Y);
                Quad(_batch.Add(area.Texture, 1), cell, area.At(part.Min), area.At(part.Min + part.Size * size / tile));
            }
        }
    }

    /// <summary>
    /// Draws a part of the sprite. It is filled from the left or the lower edge, or radially from an angle (in degrees,
    /// counterclockwise from the right). <paramref name="back"/> reverses the direction.
    /// </summary>
    public void Filled(Sprite sprite, in Rect box, FillMethod method, float fraction, bool back = false, float start = 0)
    {
        fraction = Math.Clamp(fraction, 0, 1);
        if (fraction == 0)
            return;
        if (method == FillMethod.Radial && fraction < 1)
        {
            var from = back ? start + 360 * (1 - fraction) : start;
            Pie(sprite, box, from, from + 360 * fraction);
            return;
        }

        var visible = method switch
        {
            FillMethod.Horizontal => new Rect(back ? 1 - fraction : 0, 0, fraction, 1),
            FillMethod.Vertical => new Rect(0, back ? 1 - fraction : 0, 1, fraction),
            _ => new Rect(0, 0, 1, 1),
        };
        Picture(sprite.Texture, Inside(box, visible), Inside(PartOf(sprite), visible));
    }

    /// <summary>Draws the largest possible circle of the sprite.</summary>
    public void Circle(Sprite sprite, in Rect box)
    {
        var area = SelectArea(sprite.Texture, box.Size, sprite.Rect.Size);
        var part = PartOf(sprite);
        var corners = _batch.Add(area.Texture, 2 * CircleCorners);
        // Antialiasing: fades out over half a pixel.
        var fade = 1 / Math.Max(Scale.X * box.width, 1);
        var faded = new Paint(0, 0);
        for (var i = 0; i < CircleCorners; i++)
        {
            var (from, to) = (Direction(i * 360f / CircleCorners) / 2, Direction((i + 1) * 360f / CircleCorners) / 2);
            var (inner, outer) = (1 - fade, 1 + fade);
            var wedge = corners.Slice(8 * i, 4);
            wedge[3] = wedge[2] = Corner(area, box, part, to * inner, _paint);
            wedge[1] = Corner(area, box, part, from * inner, _paint);
            wedge[0] = Corner(area, box, part, Vector2.Zero, _paint);
            var rim = corners.Slice(8 * i + 4, 4);
            rim[3] = Corner(area, box, part, to * inner, _paint);
            rim[2] = Corner(area, box, part, to * outer, faded);
            rim[1] = Corner(area, box, part, from * outer, faded);
            rim[0] = Corner(area, box, part, from * inner, _paint);
        }
    }

    private void Pie(Sprite sprite, in Rect box, float from, float to)
    {
        var area = SelectArea(sprite.Texture, box.Size, sprite.Rect.Size);
        var part = PartOf(sprite);
        // Starts a new triangle at each corner of the box.
        for (var angle = from; angle < to;)
        {
            var next = Math.Min(to, MathF.Floor((angle + 45.001f) / 90) * 90 + 45);
            var corners = _batch.Add(area.Texture, 1);
            corners[3] = corners[2] = Corner(area, box, part, ToEdge(angle), _paint);
            corners[1] = Corner(area, box, part, ToEdge(next), _paint);
            corners[0] = Corner(area, box, part, Vector2.Zero, _paint);
            angle = next;
        }
    }

    /// <param name="offset">From the center of the box, whose edges are at 0.5.</param>
    private Vertex Corner(in TextureArea area, in Rect box, in Rect part, Vector2 offset, Paint paint)
    {
        var fraction = offset + new Vector2(0.5f);
        return new(Vector2.Transform(box.Min + fraction * box.Size, _transform), area.At(part.Min + fraction * part.Size), paint);
    }

    private static Vector2 Direction(float degrees)
    {
        var (sin, cos) = MathF.SinCos(float.DegreesToRadians(degrees));
        return new(cos, sin);
    }

    private static Vector2 ToEdge(float degrees)
    {
        var direction = Direction(degrees);
        return direction / (2 * Math.Max(Math.Abs(direction.X), Math.Abs(direction.Y)));
    }

    private static Rect Inside(in Rect outer, in Rect fraction) => new(
        outer.x + fraction.x * outer.width, outer.y + fraction.y * outer.height,
        fraction.width * outer.width, fraction.height * outer.height);
}
