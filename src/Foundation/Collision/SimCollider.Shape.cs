namespace Skirmish.Foundation;

// The shape and its place.
public sealed partial class SimCollider
{
    /// <summary>A new size counts from the next <see cref="UpdateTransform()"/> on.</summary>
    public CollisionShape? Shape { get; private set; }

    /// <summary>From the owner's position to the centre of the shape; scaled with the owner but not turned.</summary>
    public Vector2d Offset;

    private long _scale;
    private long _angle;

    /// <summary>The centre of the shape, which must exist.</summary>
    public Vector2d Pos => Shape!.Pos;
    public AABB2d Aabb => Shape!.Aabb;
    public long Angle => _angle;
    public long Scale => _scale;

    /// <summary>Keeps the present shape with all its values if it is of this kind already.</summary>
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

    /// <summary>Takes a copy.</summary>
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

    /// <summary>Follows the owner's transform.</summary>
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
