namespace Skirmish.Client;

/// <summary>A sector of a circle around the node with a radius of 1. The center of the arc is on the right.</summary>
public sealed class SectorMesh : MeshShape
{
    /// <summary>In degrees.</summary>
    public float Angle = 90;

    /// <summary>The maximum angle of one straight segment.</summary>
    public float AngleStep = 10;

    /// <summary>The number of rings from the center to the arc.</summary>
    public int RadiusPart = 1;

    /// <summary>The width of a border along both straight sides, in the scene and on the texture.</summary>
    public float EdgeWidth;

    public UvDir Dir;

    /// <summary>From the center to the arc.</summary>
    public Gradient Color = new();

    private Vector3[] _points = [];
    private Vector2[] _uvs = [];
    private Color[] _colors = [];
    private (int Pieces, int Rings, bool Edged) _layout;
    private float _curAngle;

    protected override bool IsStale => WantRebuild || Angle != _curAngle;

    protected override void Build()
    {
        _curAngle = Angle;
        var pieces = Math.Max(1, (int)MathF.Ceiling(Angle / AngleStep));
        var rings = Math.Max(1, RadiusPart);
        var halfAngle = float.DegreesToRadians(Angle / 2);
        var slope = Math.Abs(MathF.Sin(halfAngle));
        var edge = Math.Clamp(EdgeWidth, 0, 0.2f * slope);
        var edged = edge > 1e-5f;
        if (_layout != (pieces, rings, edged))
            Resize(pieces, rings, edged);

        // With borders, the inner part starts further to the right, so that its sides are parallel to the outer ones.
        var tip = edged ? edge / slope : 0;
        for (var spoke = 0; spoke <= pieces; spoke++)
            SetSpoke(spoke, halfAngle * (2f * spoke / pieces - 1), tip);
        if (edged)
            SetEdges(halfAngle);
        Mesh.Vertices = _points;
        Mesh.Uvs = _uvs;
        Mesh.Colors = _colors;
    }

    private void SetSpoke(int spoke, float angle, float tip)
    {
        var rings = _layout.Rings;
        var (sin, cos) = MathF.SinCos(angle);
        var step = LengthToRim(angle, sin, cos, tip) / rings;
        var along = EdgeWidth + (1 - 2 * EdgeWidth) * spoke / _layout.Pieces;
        for (var ring = 0; ring <= rings; ring++)
        {
            var index = spoke * (rings + 1) + ring;
            _points[index] = new(tip + cos * step * ring, sin * step * ring, 0);
            _uvs[index] = Dir.At(along, tip + (1 - tip) * ring / rings);
            _colors[index] = Color.Evaluate((float)ring / rings);
        }
    }

    /// <summary>Returns the distance from the shifted start to the circle.</summary>
    private static float LengthToRim(float angle, float sin, float cos, float tip) =>
        Math.Abs(sin) < 0.01f ? 1 - Math.Sign(cos) * tip
        : MathF.Sin(Math.Abs(angle) - MathF.Asin(tip * Math.Abs(sin))) / Math.Abs(sin);

    /// <summary>Adds the outer vertices of both borders.</summary>
    private void SetEdges(float halfAngle)
    {
        var (sin, cos) = MathF.SinCos(halfAngle);
        var index = _points.Length - 4;
        _points[index + 1] = new(cos, -sin, 0);
        _points[index + 3] = new(cos, sin, 0);
        for (var i = 0; i < 4; i++)
            _uvs[index + i] = Dir.At(i / 2, i % 2);
    }

    private void Resize(int pieces, int rings, bool edged)
    {
        _layout = (pieces, rings, edged);
        var spokes = (rings + 1) * (pieces + 1);
        var count = spokes + (edged ? 4 : 0);
        _points = new Vector3[count];
        _uvs = new Vector2[count];
        _colors = new Color[count];

        var triangles = new List<int>();
        for (var piece = 0; piece < pieces; piece++)
            AddPiece(triangles, piece * (rings + 1), (piece + 1) * (rings + 1), rings);
        if (edged)
        {
            var last = pieces * (rings + 1);
            triangles.AddRange(Mesh.Quad(spokes, 0, spokes + 1, rings));
            triangles.AddRange(Mesh.Quad(spokes + 2, last, spokes + 3, last + rings));
        }
        SetTriangles([.. triangles]);
    }

    /// <summary>Adds the triangles between two spokes: one at the center, and two for each further ring.</summary>
    private static void AddPiece(List<int> triangles, int spoke, int next, int rings)
    {
        triangles.AddRange(spoke, next + 1, spoke + 1);
        for (var ring = 1; ring < rings; ring++)
            triangles.AddRange(Mesh.Quad(spoke + ring + 1, spoke + ring, next + ring + 1, next + ring));
    }
}
