namespace Skirmish.Engine;

/// <summary>
/// Shows a part of something larger, the first node below it, and moves it by a finger, the mouse or its wheel. It can be
/// touched everywhere, also between the things in it.
/// </summary>
[Element("Scroll")]
public sealed class ScrollView : Graphic, IDragged, IScrolled
{
    private const float WheelStep = 60;

    // Beyond its ends the content follows by half, and is pulled back when it is let go.
    private const float Give = 0.5f;
    private const float PullBack = 12;

    // What is left of the speed after a second, and when it is none any more.
    private const float Glide = 0.135f;
    private const float Slowest = 4;

    private Rectangle? _content;
    [Stored] private ScrollBar? _bar;
    private Vector2 _told;
    private Vector2 _before;
    private bool _held;

    /// <summary>Told once a frame while the content moves, whoever moves it.</summary>
    public Handlers<Vector2> Change { get; } = new();

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>The content moves on when it is let go.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>The content can be pulled beyond its ends, and springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>How far the content has moved, in units: to the left and upward. Pulled down from its beginning it is negative.</summary>
    public Vector2 Offset
    {
        get => Content is { } content ? content.AnchoredPosition * new Vector2(-1, 1) : default;
        set
        {
            if (Content is { } content)
                content.AnchoredPosition = value * new Vector2(-1, 1);
        }
    }

    /// <summary>From (0, 0), the lower left end of the content, to (1, 1), the upper right one.</summary>
    public Vector2 Share
    {
        get
        {
            var share = Vector2.Clamp(Offset / Vector2.Max(Range, Vector2.One), Vector2.Zero, Vector2.One);
            return new(share.X, 1 - share.Y);
        }
        set => Offset = new Vector2(value.X, 1 - value.Y) * Range;
    }

    /// <summary>In units a second, counted like <see cref="Offset"/>. Exactly 0 at rest.</summary>
    public Vector2 Velocity { get; set; }

    public Rectangle? Content
    {
        get
        {
            if (!_content)
                Adopt();
            return _content;
        }
    }

    /// <summary>How far the content can move.</summary>
    internal Vector2 Range => Content is { } content
        ? Vector2.Max(content.Size - SceneNode.Rectangle!.Size, Vector2.Zero) * Axes
        : default;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    protected override void OnCreate() => SceneNode.GetOrAdd<Mask>();

    protected override void OnDisable()
    {
        _held = false;
        Velocity = default;
    }

    void IDragged.OnDragBegin(Pointer pointer)
    {
        _held = true;
        _before = Offset;
        Velocity = default;
    }

    void IDragged.OnDrag(Pointer pointer)
    {
        var (now, view) = (pointer.Position, SceneNode.Rectangle!);
        var by = view.PointAt(now, pointer.Camera) - view.PointAt(now - pointer.Delta, pointer.Camera);
        Move(by * new Vector2(-1, 1));
    }

    void IDragged.OnDragEnd(Pointer pointer) => _held = false;

    void IScrolled.OnWheel(Pointer pointer)
    {
        Velocity = default;
        var wheel = pointer.Wheel * new Vector2(1, -1);
        Move(WheelStep * (Vertical || wheel.X != 0 ? wheel : new(wheel.Y, 0)));
    }

    private protected override void OnAnimate()
    {
        if (Clock.UnscaledStep > 0)
        {
            if (_held)
                Measure(Clock.UnscaledStep);
            else
                Settle(Clock.UnscaledStep);
        }
        if (Offset == _told)
            return;
        _told = Offset;
        Change.Raise(Share);
    }

    protected override void Draw(in Brush brush, in Rect box) { }

    private void Move(Vector2 by)
    {
        by *= Axes;
        var next = Offset + by;
        var beyond = next - Inside(next);
        if (!Elastic)
            next -= beyond;
        else
            next -= by * new Vector2(beyond.X == 0 ? 0 : 1 - Give, beyond.Y == 0 ? 0 : 1 - Give);
        Offset = next;
    }

    /// <summary>The speed at which the player moves it, evened out over a few frames.</summary>
    private void Measure(float step)
    {
        Velocity = Vector2.Lerp(Velocity, (Offset - _before) / step, Math.Min(10 * step, 1));
        _before = Offset;
    }

    private void Settle(float step)
    {
        Velocity *= Inertia ? MathF.Pow(Glide, step) : 0;
        if (Velocity.Length() < Slowest)
            Velocity = default;

        var next = Offset + Velocity * step;
        var inside = Inside(next);
        if (next != inside)
        {
            Velocity = default;
            next = Elastic && Vector2.Distance(next, inside) > 0.5f ? Vector2.Lerp(next, inside, 1 - MathF.Exp(-PullBack * step)) : inside;
        }
        if (next != Offset)
            Offset = next;
    }

    private Vector2 Inside(Vector2 offset) => Vector2.Clamp(offset, Vector2.Zero, Range);

    private void Adopt()
    {
        foreach (var child in SceneNode.Children)
        {
            if (!child.Rectangle || child.Get<ScrollBar>())
                continue;
            HangUp(_content = child.Rectangle);
            if (!_bar)
                _bar = ScrollBar.Make(this);
            _bar.SceneNode.MoveToEnd();
            return;
        }
    }

    /// <summary>By its upper left corner. A row, column or grid becomes as long as what is in it.</summary>
    private void HangUp(Rectangle content)
    {
        var (size, node) = (content.Size, content.SceneNode);
        var stretched = new Vector2(
            Horizontal || content.AnchorMin.X == content.AnchorMax.X ? 0 : 1, Vertical || content.AnchorMin.Y == content.AnchorMax.Y ? 0 : 1);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1 - stretched.Y), new(stretched.X, 1), new(0, 1));
        content.Resize(size);
        content.AnchoredPosition = default;
        if (node.Get<LayoutGroup>() && !node.Get<ContentSize>())
            node.Add<ContentSize>().Fit = Horizontal == Vertical ? Fit.Both : Vertical ? Fit.Height : Fit.Width;
    }
}
