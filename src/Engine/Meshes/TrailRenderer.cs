using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>A trail behind a moving node.</summary>
public sealed class TrailRenderer : Renderer
{
    // Sorted from the oldest to the newest. The trail starts at the node.
    private readonly List<Vector2> _points = [];
    private readonly List<double> _times = [];

    /// <summary>Seconds until a part of the trail disappears.</summary>
    public float Time { get; set; } = 0.5f;

    public float Width { get; set; } = 0.3f;

    /// <summary>
    /// The width from the node to the end of the trail, as a factor of <see cref="Width"/>. The time is from 0 to 1.
    /// </summary>
    public AnimationCurve? WidthCurve { get; set; }

    /// <summary>The color from the node to the end of the trail. The time is from 0 to 1.</summary>
    public Gradient? Colors { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>Minimum movement before a new point is added.</summary>
    public float Step { get; set; } = 0.05f;

    public override Rect Bounds
    {
        get
        {
            var (min, max) = (CurrentPoint, CurrentPoint);
            foreach (var point in _points)
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Rectangles.Between(min, max).Grow(Width);
        }
    }

    protected override Rect LocalBounds => default;

    private Vector2 CurrentPoint => new(SceneNode.Position.X, SceneNode.Position.Y);

    /// <summary>Removes the trail. Also happens when the node is deactivated.</summary>
    public void Clear()
    {
        _points.Clear();
        _times.Clear();
    }

    protected override void OnDisable() => Clear();

    private protected override void OnAnimate()
    {
        var expired = 0;
        while (expired < _times.Count && _times[expired] < Clock.Time - Time)
            expired++;
        _points.RemoveRange(0, expired);
        _times.RemoveRange(0, expired);

        AddPoint();
    }

    private void AddPoint()
    {
        var isUnmoved = _points.Count > 0 && _points[^1] == CurrentPoint
            || _points.Count > 1 && Vector2.Distance(_points[^2], CurrentPoint) < Step;
        if (isUnmoved)
        {
            (_points[^1], _times[^1]) = (CurrentPoint, Clock.Time);
            return;
        }
        _points.Add(CurrentPoint);
        _times.Add(Clock.Time);
    }

    internal override void Draw(in View view)
    {
        // The node may have moved since the animation step.
        AddPoint();
        var band = new Band(Width, WidthCurve, Color, Colors, Loop: false, Backward: true);
        view.At(Matrix3x2.Identity, default).Band(CollectionsMarshal.AsSpan(_points), band, ResolvedMaterial);
    }

    // Drawing would add a point where the node is before it is placed in the scene.
    internal override void Prepare(in View view) { }
}
