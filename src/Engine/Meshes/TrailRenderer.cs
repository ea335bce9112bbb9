using System.Runtime.InteropServices;

namespace Skirmish.Engine;

/// <summary>A band along the way that the node has gone, which fades behind it.</summary>
public sealed class TrailRenderer : Renderer
{
    // From the oldest to the newest; the node itself is where the band begins.
    private readonly List<Vector2> _points = [];
    private readonly List<double> _times = [];

    /// <summary>For how many seconds a place is remembered.</summary>
    public float Time { get; set; } = 0.5f;

    public float Width { get; set; } = 0.3f;

    /// <summary>The width from the node to the end, from 0 to 1, in shares of <see cref="Width"/>.</summary>
    public AnimationCurve? WidthCurve { get; set; }

    /// <summary>The colour from the node to the end, from 0 to 1.</summary>
    public Gradient? Colors { get; set; }

    public Color Color { get; set; } = Color.White;

    /// <summary>The node must go so far before a new place is remembered.</summary>
    public float Step { get; set; } = 0.05f;

    public override Rect Bounds
    {
        get
        {
            var (min, max) = (Here, Here);
            foreach (var point in _points)
                (min, max) = (Vector2.Min(min, point), Vector2.Max(max, point));
            return Rectangles.Between(min, max).Grow(Width);
        }
    }

    protected override Rect LocalBounds => default;

    private Vector2 Here => new(SceneNode.Position.X, SceneNode.Position.Y);

    /// <summary>Forgets the way, as it does whenever the node is switched off.</summary>
    public void Clear()
    {
        _points.Clear();
        _times.Clear();
    }

    protected override void OnDisable() => Clear();

    private protected override void OnAnimate()
    {
        var old = 0;
        while (old < _times.Count && _times[old] < Clock.Time - Time)
            old++;
        _points.RemoveRange(0, old);
        _times.RemoveRange(0, old);

        Remember();
    }

    private void Remember()
    {
        var stays = _points.Count > 0 && _points[^1] == Here
            || _points.Count > 1 && Vector2.Distance(_points[^2], Here) < Step;
        if (stays)
        {
            (_points[^1], _times[^1]) = (Here, Clock.Time);
            return;
        }
        _points.Add(Here);
        _times.Add(Clock.Time);
    }

    internal override void Draw(in View view)
    {
        // Since the time passed, the node may have gone on.
        Remember();
        var band = new Band(Width, WidthCurve, Color, Colors, Loop: false, Backward: true);
        view.At(Matrix3x2.Identity, default).Band(CollectionsMarshal.AsSpan(_points), band, Look);
    }
}
