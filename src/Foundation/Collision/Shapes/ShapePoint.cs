/*
 * Reduces a collider to its position: scale and angle are ignored, and the bounds get radius zero.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapePoint : PooledShape<ShapePoint>
{
    public override ShapeType ShapeType => ShapeType.Point;
    public override long BoundRaidus => 0;

    public override void UpdateTransform(Vector2d pos, long scale, long angle) => SetPositionAndBounds(pos, 0);
}
