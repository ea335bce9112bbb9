namespace Skirmish.Client;

/// <summary>A ring or an arc around the node with a radius of 1. The center of the arc is on the right.</summary>
public sealed class ArcMesh : MeshShape
{
    /// <summary>In degrees.</summary>
    public float Angle = 90;

    /// <summary>The maximum angle of one straight segment.</summary>
    public float AngleStep = 10;

    public UvDir Dir;

    /// <summary>Relative to the radius.</summary>
    public float ArcWidth = 0.1f;

    /// <summary>Keeps the width of the band if the node is scaled.</summary>
    public bool KeepArcWidthInWorld;

    /// <summary>Length of one texture repetition in world units; 0 stretches the texture over the whole arc.</summary>
    public float UvRepeatWidth;

    public bool UseVertexColor;

    /// <summary>The part of the arc at each end that fades out. Closed rings do not fade.</summary>
    public float FadeInRatio;

    /// <summary>Along the arc.</summary>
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

        var halfWidth = Math.Min(1, ArcWidth / 2 / (KeepArcWidthInWorld ? _curWorldScale : 1));
        var repeats = TextureRepeats();
        for (var i = 0; i <= pieces; i++)
        {
            var progress = (float)i / pieces;
            var (sin, cos) = MathF.SinCos(float.DegreesToRadians(Angle * (progress - 0.5f)));
            var direction = new Vector3(cos, sin, 0);
            _points[2 * i] = direction * (1 - halfWidth);
            _points[2 * i + 1] = direction * (1 + halfWidth);
            _uvs[2 * i] = Dir.At(repeats * progress, 0);
            _uvs[2 * i + 1] = Dir.At(repeats * progress, 1);
            _colors[2 * i] = _colors[2 * i + 1] = ColorAt(progress);
        }
        Mesh.Vertices = _points;
        Mesh.Uvs = _uvs;
        Mesh.Colors = UseVertexColor ? _colors : [];
    }

    /// <summary>Returns an integer for a closed ring, so that the texture has no seam.</summary>
    private float TextureRepeats()
    {
        if (UvRepeatWidth <= 0)
            return 1;
        var repeats = _curWorldScale * float.DegreesToRadians(Angle) / UvRepeatWidth;
        return IsClosed ? MathF.Round(repeats) : repeats;
    }

    private Color ColorAt(float progress)
    {
        var color = Color.Evaluate(progress);
        var fromEnd = Math.Min(progress, 1 - progress);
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
