namespace Skirmish.Engine;

/// <summary>An image or a tinted shape that is attached to a bone.</summary>
public sealed class RegionAttachment(
    string name, Sprite sprite, Color color, Vector2 size, Vector2 offset, float angle, float outlineWidth = 0)
{
    private readonly Vector2[] _corners = CornersOf(size, offset, angle);
    private readonly Vector2[] _outlineCorners = CornersOf(size + new Vector2(2 * outlineWidth), offset, angle);

    public string Name => name;
    public Sprite Sprite { get; } = sprite;
    public Color Color => color;
    public Vector2 Size => size;

    /// <summary>Relative to the bone: lower left, lower right, upper left, upper right.</summary>
    public ReadOnlySpan<Vector2> Corners => _corners;

    /// <summary>Drawn behind the attachment in the outline color, slightly larger than it.</summary>
    internal Sprite Outline { get; init; } = sprite;

    /// <summary>The corners of <see cref="Outline"/>, in the order of <see cref="Corners"/>.</summary>
    internal ReadOnlySpan<Vector2> OutlineCorners => _outlineCorners;

    /// <summary>The axis-aligned bounding rectangle, relative to the bone.</summary>
    internal Rect Bounds { get; } = Rectangles.Between(-size / 2, size / 2)
        .Transform(Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * Matrix3x2.CreateTranslation(offset));

    private static Vector2[] CornersOf(Vector2 size, Vector2 offset, float angle)
    {
        var transform = Matrix3x2.CreateRotation(float.DegreesToRadians(angle)) * Matrix3x2.CreateTranslation(offset);
        var half = size / 2;
        Vector2[] corners = [-half, new(half.X, -half.Y), new(-half.X, half.Y), half];
        return Array.ConvertAll(corners, corner => Vector2.Transform(corner, transform));
    }
}
