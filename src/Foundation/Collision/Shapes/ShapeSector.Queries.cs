namespace Skirmish.Foundation;

public sealed partial class ShapeSector
{
    public override bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        if (!IntersectCircle(input, Pos, Radius, out var enter, out var leave))
            return false;

        var enterAngle = AngleFrom(Angle, input, enter);
        if (FixedMath.Abs(enterAngle) <= Rad / 2)
        {
            output.Distance = enter;
            return true;
        }

        var leaveAngle = AngleFrom(Angle, input, leave);
        return FindCrossedEdge(enterAngle, leaveAngle, out var end) && IntersectEdge(input, end - Pos, out output.Distance);
    }

    /// <summary>Returns the end of the straight edge that the ray crosses first, between the two angles.</summary>
    private bool FindCrossedEdge(long enter, long leave, out Vector2d end)
    {
        // Mirrored if the ray comes from the left, so that only one case remains.
        var (right, left) = (P1, P2);
        if (enter > 0)
            (enter, leave, right, left) = (-enter, -leave, P2, P1);

        var passesBehind = leave > enter + FixedMath.Pi;
        end = passesBehind ? left : right;
        return passesBehind ? leave <= Rad / 2 : leave >= -(Rad / 2);
    }

    private bool IntersectEdge(in RayCastInput ray, Vector2d edge, out long distance)
    {
        var cross = edge.Cross(ray.Direction);
        distance = FixedMath.FixDiv((ray.StartPos - Pos).Cross(edge), cross);

        // A ray parallel to the edge does not hit it.
        return cross != 0;
    }

    // Rectangles are not tested exactly: every candidate counts as a hit.
    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) => true;
}
