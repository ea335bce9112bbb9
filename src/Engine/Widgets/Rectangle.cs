namespace Skirmish.Engine;

/// <summary>
/// The size and position of a node relative to its parent's rectangle. The anchors are two points of the parent, from (0, 0) for
/// the lower left corner to (1, 1) for the upper right. If they differ, the rectangle is resized with its parent. The pivot is the
/// point of this rectangle at the node's position.
/// </summary>
public sealed class Rectangle : Component
{
    private const float ScreenMargin = 8;

    // The reference point of the anchored position, in the parent's coordinates. Only the node stores the position itself, so setting
    // its LocalPosition has the same effect as setting AnchoredPosition.
    [Stored] private Vector2 _origin;

    public Vector2 AnchorMin { get; set => Set(ref field, value); } = new(0.5f);

    public Vector2 AnchorMax { get; set => Set(ref field, value); } = new(0.5f);

    public Vector2 Pivot { get; set => Set(ref field, value); } = new(0.5f);

    /// <summary>The size relative to the distance between the anchors.</summary>
    public Vector2 SizeDelta { get; set => Set(ref field, value); }

    /// <summary>Weight for sharing the remaining space of a row or column. 0 if the rectangle keeps its own size.</summary>
    public Vector2 Share { get; set; }

    [field: Stored]
    public Vector2 Size { get; private set; }

    /// <summary>In local coordinates.</summary>
    public Rect Rect => new(-Pivot.X * Size.X, -Pivot.Y * Size.Y, Size.X, Size.Y);

    /// <summary>The position of the pivot relative to the anchors.</summary>
    public Vector2 AnchoredPosition
    {
        get => new Vector2(SceneNode.LocalPosition.X, SceneNode.LocalPosition.Y) - _origin;
        set => SceneNode.LocalPosition = new(_origin + value, SceneNode.LocalPosition.Z);
    }

    /// <summary>The lower left corner relative to the lower left anchor.</summary>
    public Vector2 OffsetMin
    {
        get => AnchoredPosition - SizeDelta * Pivot;
        set => SetOffsets(value, OffsetMax);
    }

    /// <summary>The upper right corner relative to the upper right anchor.</summary>
    public Vector2 OffsetMax
    {
        get => AnchoredPosition + SizeDelta * (Vector2.One - Pivot);
        set => SetOffsets(OffsetMin, value);
    }

    private Rect ParentRect => SceneNode.Parent && SceneNode.Parent.Rectangle ? SceneNode.Parent.Rectangle.Rect : default;

    /// <summary>Sets both anchors to the same point of the parent, from (0, 0) for the lower left corner to (1, 1).</summary>
    public void AnchorAt(Vector2 point) => AnchorMin = AnchorMax = point;

    public void SetOffsets(Vector2 min, Vector2 max)
    {
        SizeDelta = max - min;
        AnchoredPosition = min + SizeDelta * Pivot;
    }

    /// <summary>Changes the pivot without moving the rectangle.</summary>
    public void MovePivot(Vector2 pivot)
    {
        var (min, max) = (OffsetMin, OffsetMax);
        Pivot = pivot;
        SetOffsets(min, max);
    }

    /// <summary>
    /// Moves the rectangle if necessary, so that it is completely visible, with a margin to the edge of the screen.
    /// </summary>
    public void KeepOnScreen()
    {
        Span<Vector3> corners = stackalloc Vector3[4];
        GetWorldCorners(corners);
        var (min, max, edge) = (corners[0].AsVector2(), corners[2].AsVector2(), Canvas.ScreenSize / 2 - new Vector2(ScreenMargin));
        var inward = Vector2.Max(-edge - min, Vector2.Zero) + Vector2.Min(edge - max, Vector2.Zero);
        SceneNode.Position += new Vector3(inward, 0);
    }

    /// <summary>Sets the size, independent of the anchors.</summary>
    public void Resize(Vector2 size) => SizeDelta += size - Size;

    /// <summary>Order: lower left, upper left, upper right, lower right.</summary>
    public void GetWorldCorners(Span<Vector3> corners)
    {
        var (min, max) = (Rect.Min, Rect.Max);
        corners[0] = SceneNode.Point(new(min, 0));
        corners[1] = SceneNode.Point(new(min.X, max.Y, 0));
        corners[2] = SceneNode.Point(new(max, 0));
        corners[3] = SceneNode.Point(new(max.X, min.Y, 0));
    }

    /// <summary>Converts a position on the screen to local coordinates.</summary>
    /// <param name="camera">If null, the camera for all screens.</param>
    public Vector2 PointAt(Vector2 pixel, Camera? camera = null)
    {
        var world = (camera ? camera : Canvas.ScreenCamera).ScreenToWorld(new(pixel, 0)).AsVector2();
        return Vector2.Transform(world, SceneNode.ToLocal.Flat);
    }

    /// <summary>Updates size and position after the parent has changed. Also updates the children if necessary.</summary>
    internal void Fit() => Fit(Rect);

    private void Fit(Rect oldRect)
    {
        var (parentRect, position) = (ParentRect, AnchoredPosition);
        _origin = parentRect.Min + parentRect.Size * (AnchorMin + (AnchorMax - AnchorMin) * Pivot);
        AnchoredPosition = position;
        Size = (AnchorMax - AnchorMin) * parentRect.Size + SizeDelta;
        if (Rect == oldRect)
            return;

        foreach (var child in SceneNode.Children)
        {
            if (child.Rectangle)
                child.Rectangle.Fit();
        }
        if (Size != oldRect.Size)
            SceneNode.CallComponents(Hook.Resize);
    }

    private void Set(ref Vector2 field, Vector2 value)
    {
        if (field == value)
            return;
        var oldRect = Rect;
        field = value;
        Fit(oldRect);
    }
}
