namespace Skirmish.Foundation;

public sealed partial class ShapeArc
{
    /// <summary>Hits the middle line of the band.</summary>
    public override bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        if (!CutCircle(input, Pos, Radius, out var enter, out var leave))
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

    // Rectangles are not told apart: each one counts as met.
    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) => true;
}
