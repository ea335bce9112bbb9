/*
 * Places a shared polygon definition in the world. UseDefine stores the definition and sizes the
 * arrays, then each UpdateTransform refills them from it. Until that call, Points and Edges do not
 * match a newly set definition.
 */
namespace Skirmish.Foundation;

/// <summary>A convex polygon.</summary>
public sealed partial class ShapePolygon : PooledShape<ShapePolygon>
{
    /// <summary>The configuration, shared by all polygons that use it.</summary>
    public ShapePolygonDefine Def = null!;

    /// <summary>Vertices relative to <see cref="CollisionShape.Pos"/>, rotated and scaled.</summary>
    public Vector2d[] Points = [];
    public PolygonEdgeInfo[] Edges = [];

    public long Scale = FixedMath.One;
    public long Angle;
    public Vector2d Rot = Vector2d.Right;

    public override ShapeType ShapeType => ShapeType.Polygon;
    public override long BoundRaidus => FixedMath.FixMul(Def.Radius, Scale);

    public override void InitShape(ShapeDefine sd) => UseDefine((ShapePolygonDefine)sd.Meta!);

    public override void DuplicateShape(CollisionShape cs) => UseDefine(((ShapePolygon)cs).Def);

    private void UseDefine(ShapePolygonDefine def)
    {
        Def = def;
        def.CalcEdgeRadiusIfNeeded();
        // Arrays of the same length are reused even for another definition, because
        // UpdatePointsEdge overwrites each element.
        if (Points.Length == def.Points.Length)
            return;

        Points = new Vector2d[def.Points.Length];
        Edges = new PolygonEdgeInfo[def.Points.Length];
    }

    public override void UpdateTransform(Vector2d pos, long scale, long angle)
    {
        Scale = scale;
        // Rot starts out matching angle 0, so it is recomputed only when the angle changes.
        if (angle != Angle)
        {
            Angle = angle;
            Rot = Vector2d.CreateRotation(angle);
        }

        SetPositionAndBounds(pos, BoundRaidus);
        UpdatePointsEdge();
    }

    private void UpdatePointsEdge()
    {
        // Scaling the rotation lets one Rotated call turn and scale a vertex. Normals use the
        // plain Rot to keep their length, and the projections are scaled instead: at scale 2, a
        // ProjMax of 3 becomes 6.
        var scaledRot = Rot.FixMul(Scale);
        for (var i = 0; i < Points.Length; i++)
        {
            Points[i] = Def.Points[i].Rotated(scaledRot);

            ref var edge = ref Def.Edges[i];
            Edges[i].Normal = edge.Normal.Rotated(Rot);
            Edges[i].ProjMin = FixedMath.FixMul(edge.ProjMin, Scale);
            Edges[i].ProjMax = FixedMath.FixMul(edge.ProjMax, Scale);
        }
    }
}
