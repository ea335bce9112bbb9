/*
 * Answers ray, overlap and containment queries for a rotated rectangle, using the Pos, HalfSize
 * and axes set by the last UpdateTransform. Ray queries move the line into local space with
 * ToLocal, where the sides are parallel to the axes, and IntersectSides finds where it crosses
 * each pair of sides. Circle and rectangle tests project onto the axes instead. OverlapsCircle
 * takes plain values and also serves ShapeCircle.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapeRect
{
    private static readonly (long Near, long Far) Unbounded = (long.MinValue, long.MaxValue);

    public override bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        var (start, direction) = ToLocal(input.StartPos, input.Direction);
        var alongY = FixedMath.Abs(direction.x) < FixedMath.Epsilon;
        var alongX = FixedMath.Abs(direction.y) < FixedMath.Epsilon;
        // A ray nearly parallel to a pair of sides never crosses them, so it misses if it starts
        // outside them. Otherwise that pair sets no limit, and the division by a tiny direction is
        // avoided.
        if (alongY && FixedMath.Abs(start.x) > HalfSize.x || alongX && FixedMath.Abs(start.y) > HalfSize.y)
            return false;

        var x = alongY ? Unbounded : IntersectSides(start.x, direction.x, HalfSize.x);
        var y = alongX ? Unbounded : IntersectSides(start.y, direction.y, HalfSize.y);
        // The ray is inside once it has passed the near side of both pairs, and until it leaves
        // the first. With half size (2, 1), start (-5, 0) and direction (1, 0), x gives 3 and 7,
        // so it enters at 3. A start inside gives 0.
        var enter = Math.Max(0, Math.Max(x.Near, y.Near));
        if (enter > Math.Min(input.MaxDistance, Math.Min(x.Far, y.Far)))
            return false;

        if (input.IgnoreStart && StartsInside())
            return false;

        output.Distance = enter;
        return true;

        bool StartsInside()
        {
            if (alongY)
                return FixedMath.Abs(start.y) < HalfSize.y;

            // A negative near distance means that the side lies behind the start. The far sides
            // are known to be ahead, since the check above passed.
            return alongX ? FixedMath.Abs(start.x) < HalfSize.x : x.Near < 0 && y.Near < 0;
        }
    }

    public override Vector2d GetRayCastPos(Vector2d pos, Vector2d dir, bool min)
    {
        var (start, direction) = ToLocal(pos, dir);
        var x = FixedMath.Abs(direction.x) <= FixedMath.Epsilon ? Unbounded : IntersectSides(start.x, direction.x, HalfSize.x);
        var y = FixedMath.Abs(direction.y) <= FixedMath.Epsilon ? Unbounded : IntersectSides(start.y, direction.y, HalfSize.y);
        // Unlike in RayCast, the distance is not clamped, so the point can lie behind pos.
        return pos + dir.FixMul(min ? Math.Max(x.Near, y.Near) : Math.Min(x.Far, y.Far));
    }

    /// <summary>The normal of the nearest side. At a corner, the direction from the center.</summary>
    public override Vector2d GetNormalizeDir(Vector2d pos)
    {
        var fromCenter = pos - Pos;
        var (x, y) = (fromCenter.Dot(AxisX), fromCenter.Dot(AxisY));
        var (overX, overY) = (FixedMath.Abs(x) - HalfSize.x, FixedMath.Abs(y) - HalfSize.y);

        if (overX > 0 && overY > 0)
            return fromCenter;

        // Inside, both values are negative and the larger one belongs to the nearer side. With
        // -0.5 for x and -1 for y, the x side wins. Ties also go to x.
        if (overX >= overY)
            return x < 0 ? -AxisX : AxisX;

        return y < 0 ? -AxisY : AxisY;
    }

    // The direction is computed from two rotated points, because each is rounded separately. All clients must compute the same.
    private (Vector2d Start, Vector2d Direction) ToLocal(Vector2d pos, Vector2d dir)
    {
        var start = ToLocal(pos - Pos);
        return (start, ToLocal(pos + dir - Pos) - start);
    }

    /// <summary>
    /// Negating the sine turns the vector by the opposite of the rectangle's angle.
    /// </summary>
    private Vector2d ToLocal(Vector2d fromCenter) => fromCenter.Rotated(AxisX.x, -AxisX.y);

    /// <summary>Distances along a line to two opposite sides.</summary>
    private static (long Near, long Far) IntersectSides(long start, long direction, long halfSize)
    {
        // The direction must not be zero. A negative one reverses the order: start 5, direction -1
        // and half size 2 give 7 and 3, returned as (3, 7).
        var low = FixedMath.FixDiv(-(halfSize + start), direction);
        var high = FixedMath.FixDiv(halfSize - start, direction);
        return low <= high ? (low, high) : (high, low);
    }

    public override bool CircleTest(Vector2d pos, long radius) => OverlapsCircle(pos - Pos, radius, HalfSize, AxisX, AxisY);

    /// <summary>
    /// Tests a circle against a rectangle. <paramref name="offset"/> is the vector from the rectangle's center to the circle's.
    /// </summary>
    internal static bool OverlapsCircle(Vector2d offset, long radius, Vector2d halfSize, Vector2d axisX, Vector2d axisY)
    {
        var overX = FixedMath.Abs(offset.Dot(axisX)) - halfSize.x;
        if (overX >= radius)
            return false;

        var overY = FixedMath.Abs(offset.Dot(axisY)) - halfSize.y;
        if (overY >= radius)
            return false;

        // If the center is level with a side, the checks above suffice. Otherwise the corner is
        // nearest: with radius 1 and 0.8 over on both axes, 1.28 exceeds 1, so there is no
        // overlap. Mere touching does not count.
        return overX <= 0 || overY <= 0
            || FixedMath.FixSquare(overX) + FixedMath.FixSquare(overY) < FixedMath.FixSquare(radius);
    }

    public override bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY)
    {
        var offset = pos - Pos;
        // Two rectangles are apart if their projections are apart on any of the four side
        // directions. Half lengths 2 and 1 with centers 3 apart give 0, which is not an overlap.
        return Overlaps(AxisX, HalfSize.x, GetProjectionRadius(AxisX, axisX, axisY, halfSize))
            && Overlaps(AxisY, HalfSize.y, GetProjectionRadius(AxisY, axisX, axisY, halfSize))
            && Overlaps(axisX, halfSize.x, GetProjectionRadius(axisX))
            && Overlaps(axisY, halfSize.y, GetProjectionRadius(axisY));

        bool Overlaps(Vector2d axis, long half, long otherHalf) => FixedMath.Abs(offset.Dot(axis)) - half - otherHalf < 0;
    }

    public override bool SectorTest(Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo)
    {
        var corner = HalfSize.Rotated(AxisX);
        var otherCorner = new Vector2d(HalfSize.x, -HalfSize.y).Rotated(AxisX);

        // A hit needs the center or a corner of the rectangle in the sector, or the sector's apex
        // or an edge end in the rectangle.
        return InSector(Pos)
            || InSector(Pos + corner) || InSector(Pos - corner) || InSector(Pos + otherCorner) || InSector(Pos - otherCorner)
            || ContainsPoint(pos) || ContainsPoint(pos + dirFrom.FixMul(radius)) || ContainsPoint(pos + dirTo.FixMul(radius));

        bool InSector(Vector2d point) => IsPointInSector(point, pos, radius, dirFrom, dirTo);
    }

    private bool ContainsPoint(Vector2d point)
    {
        var local = ToLocal(point - Pos);
        return FixedMath.Abs(local.x) <= HalfSize.x && FixedMath.Abs(local.y) <= HalfSize.y;
    }

    public override bool KeepPointInShape(ref Vector2d pos, long radius)
    {
        var fromCenter = pos - Pos;
        var local = new Vector2d(fromCenter.Dot(AxisX), fromCenter.Dot(AxisY));
        // The limits shrink by the radius so that a whole circle fits. With half size (3, 2) and
        // radius 1, local (5, 0) becomes (2, 0).
        var limit = HalfSize - new Vector2d(radius, radius);
        var clamped = local.Clamp(-limit, limit);
        if (clamped == local)
            return false;

        pos = Pos + AxisX.FixMul(clamped.x) + AxisY.FixMul(clamped.y);
        return true;
    }
}
