/*
 * Holds a ring as an outer and an inner radius around its center. Configured dimensions come from
 * a definition or another ring, and the two world radii stay outdated until the transform is
 * updated. The angle is ignored, because a ring looks the same in every rotation.
 */
namespace Skirmish.Foundation;

public sealed partial class ShapeAnnulus : PooledShape<ShapeAnnulus>
{
    /// <summary>Radius of the center line.</summary>
    public long BaseRadius;

    /// <summary>Half the ring's width. Not scaled if <see cref="ExtNoScale"/> is set.</summary>
    public long BaseHalfExt;
    public bool ExtNoScale;

    public long OutterRadius = FixedMath.Half;
    public long InnerRadius = FixedMath.Half;

    public override ShapeType ShapeType => ShapeType.Annulus;
    public override long BoundRaidus => OutterRadius;

    public override void InitShape(ShapeDefine sd)
    {
        var def = (ShapeAnnulusDefine)sd.Meta!;
        BaseRadius = def.Radius;
        BaseHalfExt = def.HalfExt;
        ExtNoScale = def.ExtNoScale;
    }

    public override void DuplicateShape(CollisionShape cs)
    {
        var other = (ShapeAnnulus)cs;
        BaseRadius = other.BaseRadius;
        BaseHalfExt = other.BaseHalfExt;
        ExtNoScale = other.ExtNoScale;
    }

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        // With radius 5, half width 1 and scale 2, the unscaled width gives radii of 11 and 9, the
        // scaled one 12 and 8.
        if (ExtNoScale)
        {
            var radius = FixedMath.FixMul(BaseRadius, scale);
            OutterRadius = radius + BaseHalfExt;
            InnerRadius = radius - BaseHalfExt;
        }
        else
        {
            OutterRadius = FixedMath.FixMul(BaseRadius + BaseHalfExt, scale);
            InnerRadius = FixedMath.FixMul(BaseRadius - BaseHalfExt, scale);
        }

        SetPositionAndBounds(pos, OutterRadius);
    }
}
