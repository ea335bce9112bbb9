namespace Skirmish.Screens;

/// <summary>Eight directions, as the sum of 1 for right or -1 for left, and 3 for up or -3 for down.</summary>
public enum Direction
{
    LeftBottom = -4, Bottom = -3, RightBottom = -2,
    Left = -1, None = 0, Right = 1,
    LeftTop = 2, Top = 3, RightTop = 4,
}

/// <summary>Detects the direction of a swipe. Movements back and forth are ignored.</summary>
public sealed class UISlideEventHandler : Component, IDragged
{
    // Maximum movement in the opposite direction, relative to the whole swipe.
    private const float MaxBack = 0.1f;

    /// <summary>Minimum length of a swipe in pixels.</summary>
    public float SlideThresh = 20;

    // The largest distances from the start of the swipe, in each direction.
    private Vector2 _min;
    private Vector2 _max;

    public Handlers<Direction> EventHandler { get; } = new();

    void IDragged.OnDragBegin(Pointer pointer) => _min = _max = default;

    void IDragged.OnDrag(Pointer pointer)
    {
        var offset = pointer.Position - pointer.PressPosition;
        _min = Vector2.Min(_min, offset);
        _max = Vector2.Max(_max, offset);
    }

    void IDragged.OnDragEnd(Pointer pointer)
    {
        ((IDragged)this).OnDrag(pointer);
        var direction = (Direction)(GetSign(_min.X, _max.X) + 3 * GetSign(_min.Y, _max.Y));
        if (direction != Direction.None)
            EventHandler.Raise(direction);
    }

    private int GetSign(float min, float max)
    {
        if (min < -SlideThresh && max / -min < MaxBack)
            return -1;
        return max > SlideThresh && -min / max < MaxBack ? 1 : 0;
    }
}
