namespace Skirmish.Engine;

/// <summary>
/// Triangles with a colour and a place on the texture at each corner, seen from both sides. Arrays are taken as they are and
/// may be longer than what the triangles use.
/// </summary>
public sealed class Mesh : EngineObject
{
    private readonly List<int[]> _triangles = [];
    private readonly List<int[]> _quads = [];
    private Rect? _bounds;
    private Rect? _reach;
    private Vector2? _textureSize;

    public Vector3[] Vertices { get; set => Set(ref field, value); } = [];

    /// <summary>From 0 to 1 across the texture, right and up; what lies beyond shows it again.</summary>
    public Vector2[] Uvs { get; set => Set(ref field, value); } = [];

    /// <summary>White where there are none.</summary>
    public Color[] Colors { get; set; } = [];

    /// <summary>Worked out from the vertices unless it was set.</summary>
    public Rect Bounds { get => _bounds ??= Around(Vertices, static v => new(v.X, v.Y)); set => _bounds = value; }

    /// <summary>Parts that may each have a material of their own.</summary>
    public int SubmeshCount => _triangles.Count;

    /// <summary>The part of the texture that is used.</summary>
    internal Rect Reach => _reach ??= Around(Uvs, static uv => uv);

    /// <summary>What the whole texture would cover if it lay everywhere as it does on the first triangle.</summary>
    internal Vector2 TextureSize => _textureSize ??= MeasureTexture();

    public int[] GetTriangles(int submesh = 0) => submesh < _triangles.Count ? _triangles[submesh] : [];

    /// <summary>Three corners each.</summary>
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

    /// <summary>The triangles between four corners: two on one side, and in the same order those across from them.</summary>
    public static int[] Quad(int a, int b, int acrossA, int acrossB) => [a, b, acrossA, acrossA, b, acrossB];

    public void Clear()
    {
        (Vertices, Uvs, Colors) = ([], [], []);
        _triangles.Clear();
        _quads.Clear();
    }

    /// <summary>Four corners each.</summary>
    internal ReadOnlySpan<int> Quads(int submesh) => _quads[submesh];

    /// <summary>Two triangles in a row that share an edge become one quad; the rest, quads whose last corners coincide.</summary>
    private static int[] ToQuads(int[] triangles)
    {
        var quads = new List<int>(triangles.Length);
        for (var i = 0; i + 2 < triangles.Length; i += 3)
        {
            var corners = triangles.AsSpan(i, 3);
            var next = i + 5 < triangles.Length ? triangles.AsSpan(i + 3, 3) : default;
            if (Join(corners, next) is { } quad)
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

    // A quad is drawn as A B C and A C D, so the shared edge has to run from its first corner to the third.
    private static (int A, int B, int C, int D)? Join(ReadOnlySpan<int> one, ReadOnlySpan<int> other)
    {
        for (var turn = 0; turn < 3 && !other.IsEmpty; turn++)
        {
            var (a, b, c) = (one[turn], one[(turn + 1) % 3], one[(turn + 2) % 3]);
            if (!other.Contains(a) || !other.Contains(c) || other.Contains(b))
                continue;
            foreach (var d in other)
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

        var part = Around([Uvs[a], Uvs[b], Uvs[c]], static uv => uv).Size;
        var size = Around([Vertices[a], Vertices[b], Vertices[c]], static v => new(v.X, v.Y)).Size;
        return part is { X: > 0, Y: > 0 } ? size / part : Bounds.Size;
    }

    private static Rect Around<T>(ReadOnlySpan<T> points, Func<T, Vector2> place)
    {
        if (points.Length == 0)
            return default;
        var (min, max) = (place(points[0]), place(points[0]));
        foreach (var point in points)
            (min, max) = (Vector2.Min(min, place(point)), Vector2.Max(max, place(point)));
        return Rectangles.Between(min, max);
    }

    private void Set<T>(ref T[] field, T[] value)
    {
        field = value;
        _bounds = _reach = null;
        _textureSize = null;
    }

    private protected override void Die() => Clear();
}
