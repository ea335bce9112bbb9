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

    private protected override void Die() { }
}
