namespace Skirmish.Foundation;

// The collider's shape and transform.
public sealed partial class SimCollider
{
    /// <summary>Changes to its size take effect in the next <see cref="UpdateTransform()"/>.</summary>
    public CollisionShape? Shape { get; private set; }

    /// <summary>From the owner's position to the center of the shape. Scaled with the owner, but not rotated.</summary>
    public Vector2d Offset;

    private long _scale;
    private long _angle;

    /// <summary>The center of the shape. Throws if there is no shape.</summary>
    public Vector2d Pos => Shape!.Pos;
    public AABB2d Aabb => Shape!.Aabb;
    public long Angle => _angle;
    public long Scale => _scale;

    /// <summary>Does nothing if the shape already has this type, so it keeps its dimensions.</summary>
    public void SetShapeType(ShapeType type)
    {
        if (type == (Shape?.ShapeType ?? ShapeType.Count))
            return;

        ClearShape();
        Shape = type switch
        {
            ShapeType.Rect => ShapeRect.Alloc(),
            ShapeType.Circle => ShapeCircle.Alloc(),
            ShapeType.Annulus => ShapeAnnulus.Alloc(),
            ShapeType.Polygon => ShapePolygon.Alloc(),
            ShapeType.Sector => ShapeSector.Alloc(),
            ShapeType.Point => ShapePoint.Alloc(),
            ShapeType.Arc => ShapeArc.Alloc(),
            _ => null,
        };
    }

    public void SetShape(ShapeDefine def)
    {
        SetShapeType(def.Type);
        if (Shape == null)
            return;

        Shape.OnlyTestCenter = def.OnlyTestCenter;
        Shape.InitShape(def);
    }

    /// <summary>Copies the dimensions.</summary>
    public void SetShape(CollisionShape shape)
    {
        SetShapeType(shape.ShapeType);
        Shape!.OnlyTestCenter = shape.OnlyTestCenter;
        Shape.DuplicateShape(shape);
    }

    public void SetCircle(long radius, bool onlyTestCenter = false)
    {
        SetShapeType(ShapeType.Circle);
        Shape!.OnlyTestCenter = onlyTestCenter;
        ((ShapeCircle)Shape).BaseRadius = radius;
    }

    public void SetRect(Vector2d size, bool onlyTestCenter = false)
    {
        SetShapeType(ShapeType.Rect);
        Shape!.OnlyTestCenter = onlyTestCenter;
        ((ShapeRect)Shape).BaseHalfSize = size / 2;
    }

    public void ClearShape()
    {
        Shape?.RecycleSelf();
        Shape = null;
    }

    /// <summary>Updates the shape from the owner's transform.</summary>
    public void UpdateTransform()
    {
        if (Transform == null)
            return;

        var scale = (Flag & ColliderFlag.IgnoreScale) != 0 ? FixedMath.One : Transform.Scale;
        var angle = (Flag & ColliderFlag.IgnoreRotation) != 0 ? 0 : Transform.Angle;
        UpdateTransform(Transform.Pos, scale, angle);
    }

    public void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        if (Shape == null)
            return;

        _scale = scale;
        _angle = angle;
        Shape.UpdateTransform(pos + Offset.FixMul(scale), scale, angle);
    }
}
