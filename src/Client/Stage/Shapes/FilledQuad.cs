namespace Skirmish.Client;

/// <summary>A partially filled square with edges of one unit, as a bar or a circle. Uses the node's material.</summary>
public sealed class FilledQuad : MeshShape
{
    public FillDirection FillDirection = FillDirection.Radial360;
    public float FillAmount = 1;

    /// <summary>The start of a radial fill in degrees, counterclockwise from the right. Must not be negative.</summary>
    public float StartAngle;

    /// <summary>Fills from the opposite side.</summary>
    public bool Invert;

    private readonly Vector3[] _points = new Vector3[Filling.MaxPoints];
    private readonly Vector2[] _uvs = new Vector2[Filling.MaxPoints];
    private (float Amount, float Angle) _shown;

    protected override bool IsStale => WantRebuild || _shown != (FillAmount, StartAngle);

    protected override void Build()
    {
        _shown = (FillAmount, StartAngle);
        Span<Vector2> outline = stackalloc Vector2[Filling.MaxPoints];
        var triangles = Filling.Outline(outline, FillDirection, FillAmount, Invert, StartAngle);
        for (var i = 0; i < outline.Length; i++)
        {
            _points[i] = new(outline[i], 0);
            _uvs[i] = outline[i] + new Vector2(0.5f);
        }
        (Mesh.Vertices, Mesh.Uvs) = (_points, _uvs);
        SetTriangles(triangles);
    }
}
