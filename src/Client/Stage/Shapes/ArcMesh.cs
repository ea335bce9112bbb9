namespace Skirmish.Client;

/// <summary>A band along a circle of radius one around the node, with its middle on the right: a ring or a part of it.</summary>
public sealed class ArcMesh : MeshShape
{
    /// <summary>In degrees.</summary>
    public float Angle = 90;

    /// <summary>The largest angle that one straight piece covers.</summary>
    public float AngleStep = 10;

    public UvDir Dir;

    /// <summary>As a share of the radius.</summary>
    public float ArcWidth = 0.1f;

    /// <summary>The band stays as wide as it is when the node is scaled.</summary>
    public bool KeepArcWidthInWorld;

    /// <summary>The length of the band in the world after which the texture repeats; 0 stretches it once over all.</summary>
    public float UvRepeatWidth;

    public bool UseVertexColor;

    /// <summary>The share of the band at each end over which it fades in. A closed ring does not fade.</summary>
    public float FadeInRatio;

    /// <summary>Along the band.</summary>
    public Gradient Color = new();

    private Vector3[] _points = [];
    private Vector2[] _uvs = [];
    private Color[] _colors = [];
    private float _curAngle;
    private float _curWorldScale;

    private bool IsClosed => Angle >= 359;

    protected override bool IsStale =>
        WantRebuild || Angle != _curAngle || KeepArcWidthInWorld && SceneNode.WorldScale.X != _curWorldScale;

    protected override void Build()
    {
        (_curAngle, _curWorldScale) = (Angle, SceneNode.WorldScale.X);
        var pieces = Math.Max(1, (int)MathF.Ceiling(Angle / AngleStep));
        if (_points.Length != 2 * pieces + 2)
            Resize(pieces);

        var half = Math.Min(1, ArcWidth / 2 / (KeepArcWidthInWorld ? _curWorldScale : 1));
        var repeats = TextureRepeats();
        for (var i = 0; i <= pieces; i++)
        {
            var share = (float)i / pieces;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle * (share - 0.5f)));
            var direction = new Vector3(cos, sin, 0);
            _points[2 * i] = direction * (1 - half);
            _points[2 * i + 1] = direction * (1 + half);
            _uvs[2 * i] = Dir.At(repeats * share, 0);
            _uvs[2 * i + 1] = Dir.At(repeats * share, 1);
            _colors[2 * i] = _colors[2 * i + 1] = ColorAt(share);
        }
        Mesh.Vertices = _points;
        Mesh.Uvs = _uvs;
        Mesh.Colors = UseVertexColor ? _colors : [];
    }

    /// <summary>A whole number around a closed ring, which so has no seam.</summary>
    private float TextureRepeats()
    {
        if (UvRepeatWidth <= 0)
            return 1;
        var repeats = _curWorldScale * float.DegreesToRadians(Angle) / UvRepeatWidth;
        return IsClosed ? MathF.Round(repeats) : repeats;
    }

    private Color ColorAt(float share)
    {
        var color = Color.Evaluate(share);
        var fromEnd = Math.Min(share, 1 - share);
        return IsClosed || fromEnd >= FadeInRatio ? color : color with { a = color.a * fromEnd / FadeInRatio };
    }

    private void Resize(int pieces)
    {
        var count = 2 * pieces + 2;
        _points = new Vector3[count];
        _uvs = new Vector2[count];
        _colors = new Color[count];
        SetBand(pieces);
    }
}
