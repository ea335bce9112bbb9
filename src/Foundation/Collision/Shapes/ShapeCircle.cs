/*
 * Keeps a circle's size before and after scaling. Initializing or duplicating sets only
 * BaseRadius. UpdateTransform derives Radius and the bounds from it, so a new size reaches the
 * queries only after the next UpdateTransform.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapeCircle : PooledShape<ShapeCircle>
{
    public long BaseRadius = FixedMath.Half;
    public long Radius;

    public override ShapeType ShapeType => ShapeType.Circle;
    public override long BoundRaidus => Radius;

    public void InitCircle(long radius) => BaseRadius = radius;

    public override void InitShape(ShapeDefine sd) => BaseRadius = ((ShapeCircleDefine)sd.Meta!).Radius;

    // Copies the scaled radius, so the other shape's current scale is included.
    public override void DuplicateShape(CollisionShape cs) => BaseRadius = ((ShapeCircle)cs).Radius;

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        Radius = FixedMath.FixMul(BaseRadius, scale);
        SetPositionAndBounds(pos, Radius);
    }
}
