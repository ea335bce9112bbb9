namespace Skirmish.Engine;

/// <summary>A rectangular part of a texture, with information about how to draw it.</summary>
public sealed class Sprite(Texture texture, Rect rect) : EngineObject
{
    public Sprite(Texture texture) : this(texture, new(0, 0, texture.Width, texture.Height)) => ObjectName = texture.ObjectName;

    public Texture Texture { get; } = texture;

    /// <summary>In pixels, starting at the lower left corner of the texture.</summary>
    public Rect Rect { get; } = rect;

    /// <summary>The point at the node's position, from (0, 0) for the lower left corner to (1, 1) for the upper right.</summary>
    public Vector2 Pivot { get; init; } = new(0.5f, 0.5f);

    /// <summary>The borders that keep their width when the sprite is stretched: left, bottom, right, top.</summary>
    public Vector4 Border { get; init; }

    /// <summary>Pixels per unit of the scene.</summary>
    public float PixelsPerUnit { get; init; } = 100;

    /// <summary>The rectangle in the scene, relative to the pivot.</summary>
    public Rect Bounds
    {
        get
        {
            var size = Rect.Size / PixelsPerUnit;
            var corner = -Pivot * size;
            return new(corner.X, corner.Y, size.X, size.Y);
        }
    }

    /// <summary>The corners relative to the pivot, for meshes that consist of sprites.</summary>
    public Vector2[] Vertices => [Bounds.Min, new(Bounds.x, Bounds.Max.Y), Bounds.Max, new(Bounds.Max.X, Bounds.y)];

    /// <summary>The texture coordinates of the corners.</summary>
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

    private protected override void FreeResources() { }
}
