namespace Skirmish.Engine;

/// <summary>A rectangle of a texture with all that says how to show it.</summary>
public sealed class Sprite(Texture texture, Rect rect) : EngineObject
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) => ObjectName = texture.ObjectName;

    public Texture Texture { get; } = texture;

    /// <summary>In pixels of the texture, from its lower left corner.</summary>
    public Rect Rect { get; } = rect;

    /// <summary>The point that lies at the node's place: (0, 0) is the lower left corner, (1, 1) the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The edges that keep their width when the rest is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>How many pixels make one unit of the scene.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>Where it lies in the scene, around its pivot.</summary>
    public Rect Bounds
    {
        get
        {
            var size = Rect.Size / PixelsPerUnit;
            var corner = -Pivot * size;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The corners around the pivot, for meshes that are put together from sprites.</summary>
    public Vector2[] Vertices => [Bounds.Min, new(Bounds.x, Bounds.Max.Y), Bounds.Max, new(Bounds.Max.X, Bounds.y)];

    /// <summary>The same corners on the texture, from 0 to 1.</summary>
    public Vector2[] Uvs
    {
        get
        {
            var size = new Vector2(Texture.Width, Texture.Height);
            var (min, max) = (Rect.Min / size, Rect.Max / size);
            return [min, new(min.X, max.Y), max, new(max.X, min.Y)];
        }
    }

    public int[] Triangles => [0, 1, 2, 0, 2, 3];

    private protected override void Die() { }
}
