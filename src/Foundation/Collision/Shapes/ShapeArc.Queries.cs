namespace Skirmish.Foundation;

public sealed partial class ShapeArc
{
    /// <summary>Tests the arc's center line only.</summary>
    public override bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        if (!IntersectCircle(input, Pos, Radius, out var enter, out var leave))
            return false;

        if (!IsOnArc(input, enter))
        {
            if (input.MaxDistance <= leave || !IsOnArc(input, leave))
                return false;

            enter = leave;
        }

        output.Distance = enter;
        return true;
    }

    private bool IsOnArc(in RayCastInput ray, long distance) => FixedMath.Abs(AngleFrom(Angle, ray, distance)) <= Rad / 2;

    // Rectangles are not tested exactly: every candidate counts as a hit.
    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) => true;
}
