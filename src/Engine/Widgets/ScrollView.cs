namespace Skirmish.Engine;

/// <summary>
/// Shows a part of something larger, the first node below it, and moves it by a finger, the mouse or its wheel. It can be
/// touched everywhere, also between the things in it.
/// </summary>
[Element("Scroll")]
public sealed partial class ScrollView : Graphic, IDragged, IScrolled
{
    private Rectangle? _content;
    [Stored] private ScrollBar? _bar;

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

    /// <summary>Brings a place of the content into the middle, as far as the content's ends allow.</summary>
    /// <param name="place">In units right and down from the content's upper left corner.</param>
    public void CenterOn(Vector2 place) =>
        Offset = Vector2.Clamp(place - SceneNode.Rectangle!.Size / 2, Vector2.Zero, Range);

    protected override void OnCreate() => SceneNode.GetOrAdd<Mask>();

    protected override void Draw(in Brush brush, in Rect box) { }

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

        // Whoever asks for it may want to scroll at once.
        Arrangement.Run(node);
    }
}
