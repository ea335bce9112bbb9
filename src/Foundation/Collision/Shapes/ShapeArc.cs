/*
 * Holds an arc as a center line radius, a half width, an opening angle and a direction.
 * Initializing or duplicating sets only the configured values, so the transform must be updated
 * before the world values are used.
 */
namespace Skirmish.Foundation;

/// <summary>A part of a ring.</summary>
public sealed partial class ShapeArc : PooledShape<ShapeArc>
{
    public long BaseRadius = FixedMath.Half;

    /// <summary>Half the arc's width. Not scaled if <see cref="ExtNoScale"/> is set.</summary>
    public long BaseHalfExt;
    public bool ExtNoScale;

    /// <summary>The opening angle, centered on <see cref="Angle"/>.</summary>
    public long Rad;
    /// <summary>
    /// Cosine and sine of half the opening angle, because the arc extends by that much to both
    /// sides of its middle. Scaling does not affect them, so they are computed once per definition
    /// and copied to duplicates.
    /// </summary>
    public long CosHalfRad;
    public long SinHalfRad;

    public long Radius;
    public long HalfExt;
    public long Angle;

    /// <summary>Direction from the center to the middle of the arc.</summary>
    public Vector2d Rot = Vector2d.Right;

    public override ShapeType ShapeType => ShapeType.Arc;
    /// <summary>
    /// Covers the full ring, whatever the opening angle.
    /// </summary>
    public override long BoundRaidus => Radius + HalfExt;

    public override void InitShape(ShapeDefine sd)
    {
        var def = (ShapeArcDefine)sd.Meta!;
        BaseRadius = def.Radius;
        BaseHalfExt = def.HalfExt;
        ExtNoScale = def.ExtNoScale;
        Rad = def.Rad;
        CosHalfRad = FixedMath.FixCos(Rad / 2);
        SinHalfRad = FixedMath.FixSin(Rad / 2);
    }

    public override void DuplicateShape(CollisionShape cs)
    {
        var other = (ShapeArc)cs;
        BaseRadius = other.BaseRadius;
        BaseHalfExt = other.BaseHalfExt;
        ExtNoScale = other.ExtNoScale;
        Rad = other.Rad;
        CosHalfRad = other.CosHalfRad;
        SinHalfRad = other.SinHalfRad;
    }

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        Radius = FixedMath.FixMul(BaseRadius, scale);
        HalfExt = ExtNoScale ? BaseHalfExt : FixedMath.FixMul(BaseHalfExt, scale);
        // Skips the rotation if the angle is unchanged. This relies on Rot always matching Angle,
        // as the initial values 0 and right do, so neither may be set alone.
        if (angle != Angle)
        {
            Angle = angle;
            Rot = Vector2d.CreateRotation(angle);
        }

        SetPositionAndBounds(pos, Radius + HalfExt);
    }
}
