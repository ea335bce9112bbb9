namespace Skirmish.Engine;

/// <summary>
/// Gives a node a size and a place relative to the rectangle above it. The anchors are two points of that rectangle, (0, 0)
/// its lower left and (1, 1) its upper right corner: between them the size grows and shrinks with it. The pivot is the point
/// of this rectangle that lies at the node's position.
/// </summary>
public sealed class Rectangle : Component
{
    private const float ScreenMargin = 8;

    // The point that the anchored position counts from, in the coordinates of the node above. The position itself is kept
    // by the node alone, so it makes no difference who moves it.
    [Stored] private Vector2 _origin;

    public Vector2 AnchorMin { get; set => Set(ref field, value); } = new(0.5f);

    public Vector2 AnchorMax { get; set => Set(ref field, value); } = new(0.5f);

    public Vector2 Pivot { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>The size beyond the distance of the anchors.</summary>
    public Vector2 SizeDelta { get; set => Set(ref field, value); }

    /// <summary>On each axis, how much it takes of what a row or column has left; 0: its own size.</summary>
    public Vector2 Share { get; set; }

    [field: Stored]
    public Vector2 Size { get; private set; }

    /// <summary>In the node's own coordinates.</summary>
    public Rect Rect => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>From the anchors to the pivot.</summary>
    public Vector2 AnchoredPosition
    {
        get => new Vector2(SceneNode.LocalPosition.X, SceneNode.LocalPosition.Y) - _origin;
        set => SceneNode.LocalPosition = new(_origin + value, SceneNode.LocalPosition.Z);
    }

    /// <summary>From the lower left anchor to the lower left corner.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>From the upper right anchor to the upper right corner.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    private Rect Above => SceneNode.Parent && SceneNode.Parent.Rectangle ? SceneNode.Parent.Rectangle.Rect : default;

    /// <summary>Hangs it at one point of its parent, from (0, 0) at the lower left to (1, 1).</summary>
    public void AnchorAt(Vector2 point) => AnchorMin = AnchorMax = point;

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    /// <summary>Hangs the rectangle up by another of its points and leaves it where it is.</summary>
    public void MovePivot(Vector2 pivot)
    {
        var (min, max) = (OffsetMin, OffsetMax);
        Pivot = pivot;
        SetOffsets(min, max);
    }

    /// <summary>Moves the rectangle, if need be, so that the whole of it is on the screen, a little away from the edge.</summary>
    public void KeepOnScreen()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        var (min, max, edge) = (corners[0].AsVector2(), corners[2].AsVector2(), Canvas.ScreenSize / 2 - new Vector2(ScreenMargin));
        var inward = Vector2.Max(-edge - min, Vector2.Zero) + Vector2.Min(edge - max, Vector2.Zero);
        SceneNode.Position += new Vector3(inward, 0);
    }

    /// <summary>Changes the size as it is now, whatever the anchors.</summary>
    public void Resize(Vector2 size) => SizeDelta += size - Size;

    /// <summary>Lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = SceneNode.Point(new(min, 0));
        corners[1] = SceneNode.Point(new(min.X, max.Y, 0));
        corners[2] = SceneNode.Point(new(max, 0));
        corners[3] = SceneNode.Point(new(max.X, min.Y, 0));
    }

    /// <summary>The point of the rectangle's plane, in its own coordinates, that a camera shows at this pixel.</summary>
    /// <param name="camera">None: the one that shows all screens.</param>
    public Vector2 PointAt(Vector2 pixel, Camera? camera = null)
    {
        var world = (camera ? camera : Canvas.ScreenCamera).ScreenToWorld(new(pixel, 0)).AsVector2();
        return Vector2.Transform(world, SceneNode.ToLocal.Flat);
    }

    /// <summary>Takes size and place from the rectangle above anew, and lets those below do the same if anything changed.</summary>
    internal void Fit() => Fit(Rect);

    private void Fit(Rect before)
    {
        var (above, position) = (Above, AnchoredPosition);
        _origin = above.Min + above.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);
        AnchoredPosition = position;
        Size = (AnchorMax - AnchorMin) * above.Size + SizeDelta;
        if (Rect == before)
            return;

        foreach (var child in SceneNode.Children)
        {
            if (child.Rectangle)
                child.Rectangle.Fit();
        }
        if (Size != before.Size)
            SceneNode.Tell(Hook.Resize);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        var before = Rect;
        field = value;
        Fit(before);
    }
}
