namespace Skirmish.Foundation;

public enum ShapeType
{
    Rect,
    Circle,
    Annulus,
    Polygon,
    Sector,
    Point,
    Arc,

    /// <summary>The number of kinds; as a kind it means no shape.</summary>
    Count,
}

/// <summary>
/// The geometry of one collider. A shape keeps the dimensions it was configured with (Base...) and the ones it has in
/// the world, which <see cref="UpdateTransform"/> computes whenever the owner moves, turns or scales.
/// </summary>
public abstract partial class CollisionShape
{
    /// <summary>The centre in the world.</summary>
    public Vector2d Pos;

    /// <summary>The box in the world; the collider is filed in every grid cell it touches.</summary>
    public AABB2d Aabb;

    /// <summary>Other bodies are tested against this shape by their centre point only.</summary>
    public bool OnlyTestCenter;

    public abstract ShapeType ShapeType { get; }

    /// <summary>The radius of a circle around <see cref="Pos"/> that counts as the shape's extent.</summary>
    public abstract long BoundRaidus { get; }

    /// <summary>Gives the shape back to the pool of its kind: once, and never used afterwards.</summary>
    public abstract void RecycleSelf();

    /// <summary>Takes the dimensions of a record of the shape's own kind.</summary>
    public virtual void InitShape(ShapeDefine sd) { }

    /// <summary>Takes the dimensions of another shape of the same kind.</summary>
    public virtual void DuplicateShape(CollisionShape cs) { }

    public abstract void UpdateTransform(Vector2d pos, long scale, long angle);

    // What the tests answer for a kind that has no better answer.

    public virtual bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        return false;
    }

    public virtual bool CircleTest(Vector2d pos, long radius) => false;

    public bool PointTest(Vector2d pos) => CircleTest(pos, 0);

    public virtual bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) => false;

    /// <summary>The sector reaches counter-clockwise from one direction to the other, both of length 1.</summary>
    public virtual bool SectorTest(Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo) => false;

    /// <summary>Moves a circle inside the shape, and answers whether it had to.</summary>
    public virtual bool KeepPointInShape(ref Vector2d pos, long radius) => true;

    /// <summary>Where the surface faces at a contact point; only the direction counts, not the length.</summary>
    public virtual Vector2d GetNormalizeDir(Vector2d pos) => pos - Pos;

    /// <summary>Places the shape with a box that reaches equally far to all sides.</summary>
    protected void Place(Vector2d pos, long extent)
    {
        Pos = pos;
        Aabb = AABB2d.FromCenterSize(pos, new Vector2d(2 * extent, 2 * extent));
    }
}
