namespace Skirmish.Engine;

public sealed partial class ScrollView
{
    private const float WheelStep = 60;

    // When the content is dragged beyond its end, it moves more slowly, and returns when it is released.
    private const float OverscrollFactor = 0.5f;
    private const float SpringStrength = 12;

    // Fraction of the speed that remains after one second, and the speed at which the movement stops.
    private const float RemainingSpeed = 0.135f;
    private const float MinSpeed = 4;

    private Vector2 _reportedOffset;
    private Vector2 _lastOffset;
    private bool _isDragged;

    protected override void OnDisable()
    {
        _isDragged = false;
        Velocity = default;
    }

    void IDragged.OnDragBegin(Pointer pointer)
    {
        _isDragged = true;
        _lastOffset = Offset;
        Velocity = default;
    }

    void IDragged.OnDrag(Pointer pointer)
    {
        var (position, view) = (pointer.Position, SceneNode.Rectangle!);
        var delta = view.PointAt(position, pointer.Camera) - view.PointAt(position - pointer.Delta, pointer.Camera);
        Move(delta * new Vector2(-1, 1));
    }

    void IDragged.OnDragEnd(Pointer pointer) => _isDragged = false;

    void IScrolled.OnWheel(Pointer pointer)
    {
        Velocity = default;
        var wheel = pointer.Wheel * new Vector2(1, -1);
        Move(WheelStep * (Vertical || wheel.X != 0 ? wheel : new(wheel.Y, 0)));
    }

    private protected override void OnAnimate()
    {
        if (Clock.UnscaledDeltaTime > 0)
        {
            if (_isDragged)
                Measure(Clock.UnscaledDeltaTime);
            else
                MoveFreely(Clock.UnscaledDeltaTime);
        }
        if (Offset == _reportedOffset)
            return;
        _reportedOffset = Offset;
        Change.Raise(Share);
    }

    /// <summary>
    /// Adjusts the offset after the content has changed its layout, so that the visible part does not move on the screen.
    /// </summary>
    public void Shift(Vector2 delta)
    {
        _lastOffset += delta;
        Offset += delta;
    }

    private void Move(Vector2 delta)
    {
        delta *= Axes;
        var next = Offset + delta;
        var overscroll = next - ClampToRange(next);
        if (!Elastic)
            next -= overscroll;
        else
            next -= delta * new Vector2(overscroll.X == 0 ? 0 : 1 - OverscrollFactor, overscroll.Y == 0 ? 0 : 1 - OverscrollFactor);
        Offset = next;
    }

    /// <summary>Measures the speed of a drag, smoothed over several frames.</summary>
    private void Measure(float seconds)
    {
        Velocity = Vector2.Lerp(Velocity, (Offset - _lastOffset) / seconds, Math.Min(10 * seconds, 1));
        _lastOffset = Offset;
    }

    private void MoveFreely(float seconds)
    {
        Velocity *= Inertia ? MathF.Pow(RemainingSpeed, seconds) : 0;
        if (Velocity.Length() < MinSpeed)
            Velocity = default;

        var next = Offset + Velocity * seconds;
        var inside = ClampToRange(next);
        if (next != inside)
        {
            Velocity = default;
            next = Elastic && Vector2.Distance(next, inside) > 0.5f
                ? Vector2.Lerp(next, inside, 1 - MathF.Exp(-SpringStrength * seconds))
                : inside;
        }
        if (next != Offset)
            Offset = next;
    }

    private Vector2 ClampToRange(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Range);
}
