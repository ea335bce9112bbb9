/*
 * Answers ray, overlap and containment queries for a circle from Pos and Radius, so
 * UpdateTransform must have run first. Distances are compared as squares, which needs no square
 * root, and circles that just touch count as overlapping.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapeCircle
{
    public override bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        var hit = IntersectCircle(input, Pos, Radius, out var enter, out _);
        output.Distance = hit ? enter : 0;
        return hit;
    }

    public override bool CircleTest(Vector2d pos, long radius) =>
        pos.SqrDistance(Pos) <= FixedMath.FixSquare(Radius + radius);

    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) =>
        ShapeRect.OverlapsCircle(Pos - pos, Radius, halfSize, axisX, axisY);

    public override bool SectorTest(Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo)
    {
        if (pos.SqrDistance(Pos) > FixedMath.FixSquare(radius + Radius))
            return false;

        var from = pos + dirFrom.FixMul(radius);
        var to = pos + dirTo.FixMul(radius);
        // Within reach, the circle hits if its center lies between the straight edges. Otherwise
        // it can only enter across one of them, so both are tested as segments.
        return IsBetweenEdges(Pos, pos, from, to)
            || MathUtility.IsCircleIntersectLineSeg(Pos, Radius, pos, from)
            || MathUtility.IsCircleIntersectLineSeg(Pos, Radius, pos, to);
    }

    public override bool KeepPointInShape(ref Vector2d pos, long radius)
    {
        var fromCenter = pos - Pos;
        var limit = Radius - radius;
        if (fromCenter.SqrMagnitude() <= FixedMath.FixSquare(limit))
            return false;

        // With Radius 5 and radius 1 the limit is 4: a point at distance 6 is pulled back to 4.
        pos = Pos + fromCenter.GetNormalizeTo(limit);
        return true;
    }
}
