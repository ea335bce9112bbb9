namespace Skirmish.Foundation;

public sealed partial class ShapeAnnulus
{
    // Treats the hole as part of the ring.
    public override bool CircleTest(Vector2d pos, long radius) =>
        pos.FastDistance(Pos) < FixedMath.FastSquare(OutterRadius + radius);
}
