using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>A band along points.</summary>
public sealed class LineRenderer : Renderer
{
    private readonly List<Vector2> _points = [];

    /// <summary>The points lie in the world; otherwise they move with the node.</summary>
    public bool InWorld { get; set; }

    /// <summary>The end runs back to the beginning.</summary>
    public bool Loop { get; set; }

    public float Width { get; set; } = 0.1f;

    /// <summary>The width along the way, from 0 to 1, in shares of <see cref="Width"/>.</summary>
    public AnimationCurve? WidthCurve { get; set; }

    /// <summary>The colour along the way, from 0 to 1.</summary>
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
        brush.Band(CollectionsMarshal.AsSpan(_points), new(Width, WidthCurve, Color, Colors, Loop), Look);
    }
}
