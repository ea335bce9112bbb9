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

    /// <summary>The number of shape types. As a type, it means no shape.</summary>
    Count,
}

/// <summary>
/// The geometry of a collider. Fields with the prefix Base contain the configured dimensions; <see cref="UpdateTransform"/>
/// computes the others from the owner's position, scale and rotation.
/// </summary>
public abstract partial class CollisionShape
{
    /// <summary>Center in world coordinates.</summary>
    public Vector2d Pos;

    /// <summary>Bounding box in world coordinates.</summary>
    public AABB2d Aabb;

    /// <summary>If true, only the center of other colliders is tested against this shape.</summary>
    public bool OnlyTestCenter;

    public abstract ShapeType ShapeType { get; }

    /// <summary>Radius of the bounding circle around <see cref="Pos"/>.</summary>
    public abstract long BoundRaidus { get; }

    /// <summary>Returns the shape to its pool. It must not be used afterwards.</summary>
    public abstract void RecycleSelf();

    /// <summary>Copies the dimensions from a configured shape of the same type.</summary>
    public virtual void InitShape(ShapeDefine sd) { }

    /// <summary>Copies the dimensions from another shape of the same type.</summary>
    public virtual void DuplicateShape(CollisionShape cs) { }

    public abstract void UpdateTransform(Vector2d pos, long scale, long angle);

    // Defaults for shapes that do not support a test.

    public virtual bool RayCast(in RayCastInput input, out RayCastOutput output)
    {
        output = default;
        return false;
    }

    public virtual bool CircleTest(Vector2d pos, long radius) => false;

    public bool PointTest(Vector2d pos) => CircleTest(pos, 0);

    public virtual bool RectTest(Vector2d pos, Vector2d halfSize, Vector2d axisX, Vector2d axisY) => false;

    /// <summary>The sector spans counterclockwise from one direction to the other. Both must be normalized.</summary>
    public virtual bool SectorTest(Vector2d pos, long radius, Vector2d dirFrom, Vector2d dirTo) => false;

    /// <summary>Moves a circle into the shape. Returns false if it already was inside.</summary>
    public virtual bool KeepPointInShape(ref Vector2d pos, long radius) => true;

    /// <summary>The surface normal at a contact point. Not normalized.</summary>
    public virtual Vector2d GetNormalizeDir(Vector2d pos) => pos - Pos;

    /// <summary>Sets the position, and a square bounding box.</summary>
    protected void SetPositionAndBounds(Vector2d pos, long extent)
    {
        Pos = pos;
        Aabb = AABB2d.FromCenterSize(pos, new Vector2d(2 * extent, 2 * extent));
    }
}
