/*
 * Tests the single position Pos against other shapes. A point exactly on a circle's border is a
 * hit, but RectTest compares strictly, so a point on a rectangle's side is not.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapePoint
{
    public override bool CircleTest(Vector2d pos, long radius) => pos.SqrDistance(Pos) <= FixedMath.FixSquare(radius);

    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY)
    {
        var fromCenter = Pos - pos;
        return FixedMath.Abs(fromCenter.Dot(axisX)) < halfSize.x && FixedMath.Abs(fromCenter.Dot(axisY)) < halfSize.y;
    }

    public override bool SectorTest(Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo) =>
        CircleTest(pos, radius) && IsBetweenEdges(Pos, pos, pos + dirFrom.FixMul(radius), pos + dirTo.FixMul(radius));
}
