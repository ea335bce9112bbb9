namespace Skirmish.Engine;

/// <summary>
/// Triangles with a color and texture coordinates at each vertex. Both sides are visible. Arrays are not copied, and may be longer
/// than necessary.
/// </summary>
public sealed class Mesh : EngineObject
{
    private readonly List<int[]> _triangles = [];
    private readonly List<int[]> _quads = [];
    private Rect? _bounds;
    private Rect? _uvBounds;
    private Vector2? _textureSize;

    public Vector3[] Vertices { get; set => Set(ref field, value); } = [];

    /// <summary>
    /// Texture coordinates from 0 to 1, starting at the lower left corner. The texture is repeated beyond that range.
    /// </summary>
    public Vector2[] Uvs { get; set => Set(ref field, value); } = [];

    /// <summary>White if empty.</summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>Computed from the vertices unless it was set.</summary>
    public Rect Bounds { get => _bounds ??= BoundsOf(Vertices, static v => new(v.X, v.Y)); set => _bounds = value; }

    /// <summary>Submeshes can have different materials.</summary>
    public int SubmeshCount => _triangles.Count;

    /// <summary>The part of the texture that is used.</summary>
    internal Rect UvBounds => _uvBounds ??= BoundsOf(Uvs, static uv => uv);

    /// <summary>The size of the whole texture at the scale of the first triangle.</summary>
    internal Vector2 TextureSize => _textureSize ??= MeasureTexture();

    public int[] GetTriangles(int submesh = 0) => submesh < _triangles.Count ? _triangles[submesh] : [];

    /// <summary>Sets the vertex indices, three for each triangle.</summary>
    public void SetTriangles(int[] triangles, int submesh = 0)
    {
        while (_triangles.Count <= submesh)
        {
            _triangles.Add([]);
            _quads.Add([]);
        }
        _triangles[submesh] = triangles;
        _quads[submesh] = ToQuads(triangles);
        _bounds = null;
        _textureSize = null;
    }

    /// <summary>
    /// The indices of two triangles that form a quad. The first two vertices are on one side, the others opposite of them in the
    /// same order.
    /// </summary>
    public static int[] Quad(int a, int b, int acrossA, int acrossB) => [a, b, acrossA, acrossA, b, acrossB];

    public void Clear()
    {
        (Vertices, Uvs, Colors) = ([], [], []);
        _triangles.Clear();
        _quads.Clear();
    }

    /// <summary>Vertex indices, four for each quad.</summary>
    internal ReadOnlySpan<int> Quads(int submesh) => _quads[submesh];

    /// <summary>
    /// Combines consecutive triangles with a common edge to quads. Other triangles become quads whose last two corners are
    /// identical.
    /// </summary>
    private static int[] ToQuads(int[] triangles)
    {
        var quads = new List<int>(triangles.Length);
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var corners = triangles.AsSpan(i, 3);
            var next = i + 5 < triangles.Length ? triangles.AsSpan(i + 3, 3) : default;
            if (TryJoin(corners, next) is { } quad)
            {
                quads.AddRange(quad.A, quad.B, quad.C, quad.D);
                i += 3;
            }
            else
            {
                quads.AddRange(corners[0], corners[1], corners[2], corners[2]);
            }
        }
        return [.. quads];
    }

    // A quad is drawn as the triangles ABC and ACD, so the common edge must be AC.
    private static (int A, int B, int C, int D)? TryJoin(ReadOnlySpan<int> first, ReadOnlySpan<int> second)
    {
        for (var offset = 0; offset < 3 && !second.IsEmpty; offset++)
        {
            var (a, b, c) = (first[offset], first[(offset + 1) % 3], first[(offset + 2) % 3]);
            if (!second.Contains(a) || !second.Contains(c) || second.Contains(b))
                continue;
            foreach (var d in second)
            {
                if (d != a && d != c)
                    return (a, b, c, d);
            }
        }
        return null;
    }

    private Vector2 MeasureTexture()
    {
        if (GetTriangles() is not [var a, var b, var c, ..] || Math.Max(a, Math.Max(b, c)) >= Uvs.Length)
            return Bounds.Size;

        var part = BoundsOf([Uvs[a], Uvs[b], Uvs[c]], static uv => uv).Size;
        var size = BoundsOf([Vertices[a], Vertices[b], Vertices[c]], static v => new(v.X, v.Y)).Size;
        return part is { X: > 0, Y: > 0 } ? size / part : Bounds.Size;
    }

    private static Rect BoundsOf<T>(ReadOnlySpan<T> points, Func<T, Vector2> toPoint)
    {
        if (points.Length == 0)
            return default;
        var (min, max) = (toPoint(points[0]), toPoint(points[0]));
        foreach (var point in points)
            (min, max) = (Vector2.Min(min, toPoint(point)), Vector2.Max(max, toPoint(point)));
        return Rectangles.Between(min, max);
    }

    private void Set<T>(ref T[] field, T[] value)
    {
        field = value;
        _bounds = _uvBounds = null;
        _textureSize = null;
    }

    private protected override void FreeResources() => Clear();
}
