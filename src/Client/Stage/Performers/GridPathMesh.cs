namespace Skirmish.Client;

/// <summary>A textured band on the ground along a path, with rounded corners and a texture that scrolls toward the end.</summary>
public sealed class GridPathMesh : MeshShape
{
    private const float MinLength = 0.001f;
    private const int CornerSteps = 6;

    /// <summary>Texture repetitions per unit of length.</summary>
    public float UvScale = 1;

    /// <summary>Texture repetitions per second.</summary>
    public float UvSpeed = 1;

    /// <summary>Half of the band's width.</summary>
    public float Radius = 0.25f;

    /// <summary>The corner radius of the band's center line.</summary>
    public float CornorRadius = 0.5f;

    private readonly List<Vector2> _pathNodes = [];
    private readonly List<CrossSection> _crossSections = [];
    private Vector3[] _vertice = [];
    private Vector2[] _uvs = [];
    private float _length;
    private float _uvOffset;

    /// <summary>A cross-section of the band, and its distance from the start.</summary>
    private readonly record struct CrossSection(Vector2 Right, Vector2 Left, float Distance);

    /// <summary>Copies the positions. The caller keeps ownership of the path.</summary>
    public void Refresh(GridPath? path)
    {
        _pathNodes.Clear();
        for (var node = path; node != null; node = node.Next)
            _pathNodes.Add(CenterOf(node.Pos.x, node.Pos.y));
        Rebuild();
    }

    /// <summary>Changes the start of the path without moving the texture.</summary>
    public void RefreshStart(int x, int y)
    {
        var start = CenterOf(x, y);
        if (_pathNodes.Count == 0 || _pathNodes[0] == start)
            return;

        if (_pathNodes.Count > 1)
            _uvOffset += (Vector2.Distance(_pathNodes[1], _pathNodes[0]) - Vector2.Distance(_pathNodes[1], start)) * UvScale;
        _pathNodes[0] = start;
        Rebuild();
    }

    protected override void OnLateUpdate()
    {
        _uvOffset = (_uvOffset - Clock.DeltaTime * UvSpeed) % 1;
        Renderer.Overrides.SetVector("_MainTex_ST", new(1, 1, 0, _uvOffset));
    }

    protected override void Build()
    {
        _crossSections.Clear();
        _length = 0;
        var cut = 0f;
        for (var i = 1; i < _pathNodes.Count; i++)
        {
            var (from, to) = (_pathNodes[i - 1], _pathNodes[i]);
            if (Vector2.Distance(from, to) < MinLength)
                continue;

            var direction = Vector2.Normalize(to - from);
            var turn = i + 1 < _pathNodes.Count
                ? new Turn(direction, Vector2.Normalize(_pathNodes[i + 1] - to), CornorRadius)
                : default;
            AddStraight(from + direction * cut, to - direction * turn.Cut, direction);
            if (turn.Cut > CornorRadius * 0.01f)
                AddCorner(to, turn);
            cut = turn.Cut;
        }
        Fill();
    }

    private static Vector2 CenterOf(int x, int y) => new(x + 0.5f, y + 0.5f);

    private void AddStraight(Vector2 from, Vector2 to, Vector2 direction)
    {
        var left = new Vector2(-direction.Y, direction.X) * Radius;
        _crossSections.Add(new(from - left, from + left, _length));
        _length += Vector2.Distance(from, to);
        _crossSections.Add(new(to - left, to + left, _length));
    }

    /// <summary>Adds the corner without its last cross-section, which is the first one of the next straight part.</summary>
    private void AddCorner(Vector2 corner, in Turn turn)
    {
        var center = corner + turn.Inward * turn.Depth;
        var outward = MathF.Atan2(-turn.Inward.Y, -turn.Inward.X);
        var step = 2 * turn.HalfAngle / CornerSteps;
        for (var k = 1; k < CornerSteps; k++)
        {
            var (sin, cos) = MathF.SinCos(outward + turn.Side * (step * k - turn.HalfAngle));
            var direction = new Vector2(cos, sin);
            _length += step * CornorRadius;
            _crossSections.Add(new(
                center + direction * (CornorRadius + turn.Side * Radius),
                center + direction * (CornorRadius - turn.Side * Radius), _length));
        }
        _length += step * CornorRadius;
    }

    private void Fill()
    {
        if (_vertice.Length != 2 * _crossSections.Count)
        {
            _vertice = new Vector3[2 * _crossSections.Count];
            _uvs = new Vector2[2 * _crossSections.Count];
            SetBand(Math.Max(_crossSections.Count - 1, 0));
        }
        for (var i = 0; i < _crossSections.Count; i++)
        {
            var section = _crossSections[i];
            _vertice[2 * i] = new(section.Right, 0);
            _vertice[2 * i + 1] = new(section.Left, 0);
            _uvs[2 * i] = new(0, section.Distance * UvScale);
            _uvs[2 * i + 1] = new(1, section.Distance * UvScale);
        }
        (Mesh.Vertices, Mesh.Uvs) = (_vertice, _uvs);
    }

    /// <summary>The arc at a corner, which is tangent to both straight parts.</summary>
    private readonly struct Turn
    {
        public readonly Vector2 Inward;

        /// <summary>1 for a left turn, -1 for a right turn.</summary>
        public readonly int Side;

        /// <summary>Half of the turning angle.</summary>
        public readonly float HalfAngle;

        /// <summary>The distances from the corner to the start of the arc and to its center.</summary>
        public readonly float Cut, Depth;

        public Turn(Vector2 direction, Vector2 next, float radius)
        {
            var bend = next - direction;
            if (bend.Length() < MinLength)
                return;

            Inward = Vector2.Normalize(bend);
            Side = direction.X * next.Y - direction.Y * next.X > 0 ? 1 : -1;
            HalfAngle = MathF.Acos(Math.Clamp(Vector2.Dot(direction, next), -1, 1)) / 2;
            Cut = radius * MathF.Tan(HalfAngle);
            Depth = radius / MathF.Cos(HalfAngle);
        }
    }
}
