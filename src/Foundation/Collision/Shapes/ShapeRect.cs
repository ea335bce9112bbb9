/*
 * Keeps a rectangle's unscaled half size and derives its world size, axes and bounding box in
 * UpdateTransform, which must run before the queries and after each change of size.
 */
namespace Skirmish.Foundation;

/// <summary>A rectangle with any rotation.</summary>
public sealed partial class ShapeRect : PooledShape<ShapeRect>
{
    public Vector2d BaseHalfSize = Vector2d.Half;
    public Vector2d HalfSize;
    public long Angle;

    /// <summary>The rectangle's local x and y directions in world coordinates.</summary>
    public Vector2d AxisX = Vector2d.Right;
    public Vector2d AxisY = Vector2d.Up;

    public override ShapeType ShapeType => ShapeType.Rect;
    /// <summary>
    /// Half the diagonal, which reaches the corners at any rotation.
    /// </summary>
    public override long BoundRaidus => HalfSize.Magnitude();

    public override void InitShape(ShapeDefine sd) => BaseHalfSize = ((ShapeRectDefine)sd.Meta!).Size / 2;

    /// <summary>
    /// Copies the unscaled size, so the next UpdateTransform applies this shape's own scale.
    /// </summary>
    public override void DuplicateShape(CollisionShape cs) => BaseHalfSize = ((ShapeRect)cs).BaseHalfSize;

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        Pos = pos;
        HalfSize = BaseHalfSize.FixMul(scale);
        if (angle != Angle)
        {
            Angle = angle;
            AxisX = Vector2d.CreateRotation(angle);
            AxisY = AxisX.rotatedLeft;
        }

        // The box fits the rotated rectangle tightly. At a quarter turn, the cosine is 0 and the
        // sine 1, so half size (2, 1) gives extents 1 and 2.
        var (cos, sin) = (FixedMath.Abs(AxisX.x), FixedMath.Abs(AxisX.y));
        var extentX = FixedMath.FixMul(cos, HalfSize.x) + FixedMath.FixMul(sin, HalfSize.y);
        var extentY = FixedMath.FixMul(sin, HalfSize.x) + FixedMath.FixMul(cos, HalfSize.y);
        Aabb = AABB2d.FromCenterSize(pos, new Vector2d(2 * extentX, 2 * extentY));
    }

    /// <summary>Half the length of the rectangle's projection onto an axis.</summary>
    public long GetProjectionRadius(Vector2d axis) => GetProjectionRadius(axis, AxisX, AxisY, HalfSize);

    /// <summary>
    /// The axis must have unit length for the result to be a distance. For half size (3, 4) and an
    /// axis at 0.6 and 0.8 to the sides, it is 1.8 + 3.2 = 5.
    /// </summary>
    public static long GetProjectionRadius(Vector2d axis, Vector2d axisX, Vector2d axisY, Vector2d halfSize) =>
        FixedMath.FixMul(axisX.AbsDot(axis), halfSize.x) + FixedMath.FixMul(axisY.AbsDot(axis), halfSize.y);
}
