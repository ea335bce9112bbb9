/*
 * Builds a flat six-point mesh that covers the box's base and its top as projected along the
 * light. OnCreate hands the mesh to a renderer, and each shadow update rewrites its points and
 * colours in place.
 */
namespace Skirmish.Client;

/// <summary>The shadow of a box on the ground: its base, extended to the projection of its top.</summary>
public abstract class BoxShadow2D : Shadow2D
{
    private static readonly int[] Triangles = [0, 2, 1, 3, 5, 4, 0, 3, 2, 0, 5, 3];

    public Vector2 Size = Vector2.One;
    public float Height = 1;

    private readonly Mesh _mesh = new();
    private readonly Vector3[] _points = new Vector3[6];
    private readonly Color[] _colors = new Color[6];

    protected abstract int SortingOrder { get; }

    public override void UpdateShadow(Light2D light) => RebuildShaow(light.Direction, light.ShadowColor);

    /// <summary>Keeps the previous shadow if the light is horizontal, because the new one would be infinite.</summary>
    public void RebuildShaow(Vector3 light, Color color)
    {
        if (light.Z == 0)
            return;

        // Light (1, 1, 2) with height 1 moves the top by (0.5, 0.5).
        var shadowOffset = (light * (Height / light.Z)).Flat;
        var half = Size / 2;
        // The second corner is the one farthest from the shadow's direction, and the first is its
        // neighbour. For a unit box and offset (0.5, 0.5) they are (-0.5, -0.5) and (-0.5, 0.5).
        var (corner1, corner2) = (shadowOffset.X > 0, shadowOffset.Y > 0) switch
        {
            (true, true) => (new Vector2(-half.X, half.Y), -half),
            (true, false) => (half, new Vector2(-half.X, half.Y)),
            (false, true) => (-half, new Vector2(half.X, -half.Y)),
            _ => (new Vector2(half.X, -half.Y), half),
        };
        Span<Vector2> outline = [corner1, corner2, -corner1, shadowOffset - corner1, shadowOffset - corner2, shadowOffset + corner1];
        for (var i = 0; i < outline.Length; i++)
            _points[i] = new(outline[i], 0);
        Array.Fill(_colors, color);
        (_mesh.Vertices, _mesh.Colors) = (_points, _colors);
        // The outline has the same point order for every light direction, so the triangles are set
        // only once.
        if (_mesh.SubmeshCount == 0)
            _mesh.SetTriangles(Triangles);
    }

    protected override void OnCreate()
    {
        var renderer = SceneNode.GetOrAdd<MeshRenderer>();
        renderer.Mesh = _mesh;
        renderer.SortingLayerName = "Ground";
        renderer.SortingOrder = SortingOrder;
    }

    /// <summary>
    /// The mesh was created by this component, which therefore destroys it.
    /// </summary>
    protected override void OnDestroy() => Utility.SafeDestroy(_mesh);
}
