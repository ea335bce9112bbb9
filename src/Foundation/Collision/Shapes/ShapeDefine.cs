namespace Skirmish.Foundation;

/// <summary>The configuration of a collider's shape: its type, and the dimensions for that type.</summary>
public sealed class ShapeDefine : SerializableEnumMeta<ShapeType>
{
    /// <summary>If true, only the center of other colliders is tested against the shape.</summary>
    public bool OnlyTestCenter;

    public override Type? GetMetaType(ShapeType type) => type switch
    {
        ShapeType.Rect => typeof(ShapeRectDefine),
        ShapeType.Circle => typeof(ShapeCircleDefine),
        ShapeType.Annulus => typeof(ShapeAnnulusDefine),
        ShapeType.Polygon => typeof(ShapePolygonDefine),
        ShapeType.Sector => typeof(ShapeSectorDefine),
        ShapeType.Point => typeof(ShapePointDefine),
        ShapeType.Arc => typeof(ShapeArcDefine),
        _ => null,
    };
}

/// <summary>The nominal size of a configured shape.</summary>
public interface IShapeDefine
{
    long ShapeRadius { get; }
    long ShapeWidth { get; }
    long ShapeHeight { get; }
}

public abstract class RoundShapeDefine : IShapeDefine
{
    public abstract long ShapeRadius { get; }
    public long ShapeWidth => 2 * ShapeRadius;
    public long ShapeHeight => 2 * ShapeRadius;
}

public sealed class ShapeRectDefine : IShapeDefine
{
    public Vector2d Size = Vector2d.One;

    public long ShapeRadius => Math.Max(Size.x, Size.y) / 2;
    public long ShapeWidth => Size.x;
    public long ShapeHeight => Size.y;
}

public sealed class ShapeCircleDefine : RoundShapeDefine
{
    [FixedNumber(Ranged = true, Min = 0, Max = 1000 * FixedMath.One)] public long Radius = FixedMath.Half;

    public override long ShapeRadius => Radius;
}

public sealed class ShapeAnnulusDefine : RoundShapeDefine
{
    /// <summary>Radius of the ring's center line.</summary>
    public long Radius = FixedMath.Half;
    public long HalfExt = FixedMath.Half / 10;

    /// <summary>If true, the width does not change with the owner's scale.</summary>
    public bool ExtNoScale;

    public override long ShapeRadius => Radius;
}

public sealed class ShapeArcDefine : RoundShapeDefine
{
    /// <summary>Radius of the arc's center line.</summary>
    public long Radius = FixedMath.Half;
    public long HalfExt;

    /// <summary>If true, the width does not change with the owner's scale.</summary>
    public bool ExtNoScale;
    [FixedRad] public long Rad = FixedMath.Pi;

    public override long ShapeRadius => Radius + HalfExt;
}

public sealed class ShapeSectorDefine : RoundShapeDefine
{
    public long Radius = FixedMath.Half;
    [FixedRad] public long Rad = FixedMath.Pi;

    public override long ShapeRadius => Radius;
}

public sealed class ShapePointDefine : RoundShapeDefine
{
    public override long ShapeRadius => 0;
}
