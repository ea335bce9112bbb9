namespace Skirmish.Foundation;

/// <summary>A sector of a disc. Its apex is at <see cref="CollisionShape.Pos"/>.</summary>
public sealed partial class ShapeSector : PooledShape<ShapeSector>
{
    public long BaseRadius = FixedMath.Half;

    /// <summary>The opening angle, centered on <see cref="Angle"/>.</summary>
    public long Rad;

    public long Radius;
    public long Angle;

    /// <summary>End points of the straight edges, clockwise and counterclockwise of the center direction.</summary>
    public Vector2d P1;
    public Vector2d P2;

    public override ShapeType ShapeType => ShapeType.Sector;
    public override long BoundRaidus => Radius;

    public override void InitShape(ShapeDefine sd)
    {
        var def = (ShapeSectorDefine)sd.Meta!;
        BaseRadius = def.Radius;
        Rad = def.Rad;
    }

    public override void DuplicateShape(CollisionShape cs)
    {
        var other = (ShapeSector)cs;
        BaseRadius = other.BaseRadius;
        Rad = other.Rad;
    }

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        Radius = FixedMath.FixMul(BaseRadius, scale);
        Angle = angle;
        P1 = pos + Vector2d.CreateRotation(angle - Rad / 2).FixMul(Radius);
        P2 = pos + Vector2d.CreateRotation(angle + Rad / 2).FixMul(Radius);
        SetPositionAndBounds(pos, Radius);
    }
}
