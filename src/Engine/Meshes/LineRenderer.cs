using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>A line with a width, through several points.</summary>
public sealed class LineRenderer : Renderer
{
    private readonly List<Vector2> _points = [];

    /// <summary>If true, the points are in world coordinates. Otherwise they are relative to the node.</summary>
    public bool InWorld { get; set; }

    /// <summary>If true, the last point is connected to the first.</summary>
    public bool Loop { get; set; }

    public float Width { get; set; } = 0.1f;

    /// <summary>The width along the line, as a factor of <see cref="Width"/>. The time is from 0 to 1.</summary>
    public AnimationCurve? WidthCurve { get; set; }

    /// <summary>The color along the line. The time is from 0 to 1.</summary>
    public Gradient? Colors { get; set; }

    public Color Color { get; set; } = Color.White;

    public int PointCount => _points.Count;

    public override Rect Bounds => InWorld ? LocalBounds : base.Bounds;

    protected override Rect LocalBounds
    {
        get
        {
            if (_points.Count == 0)
                return default;
            var (min, max) = (_points[0], _points[0]);
            foreach (var point in _points)
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Rectangles.Between(min, max).Grow(Width);
        }
    }

    public Vector3 GetPoint(int index) => new(_points[index], 0);

    public void SetPoints(ReadOnlySpan<Vector3> points)
    {
        _points.Clear();
        foreach (var point in points)
            _points.Add(new(point.X, point.Y));
    }

    internal override void Draw(in View view)
    {
        var brush = view.At(InWorld ? Matrix3x2.Identity : SceneNode.ToWorld.Flat, default);
        brush.Band(CollectionsMarshal.AsSpan(_points), new(Width, WidthCurve, Color, Colors, Loop), ResolvedMaterial);
    }
}
