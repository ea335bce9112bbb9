namespace Skirmish.Engine;

/// <summary>
/// A scrollable view. The first child is the content. It can be moved with a finger, the mouse or the mouse wheel, also between the
/// elements in it.
/// </summary>
[Element("Scroll")]
public sealed partial class ScrollView : Graphic, IDragged, IScrolled
{
    private Rectangle? _content;
    [Stored] private ScrollBar? _bar;

    /// <summary>Raised once per frame while the content is moving, for any reason.</summary>
    public Handlers<Vector2> Change { get; } = new();

    public bool Horizontal { get; set; }

    public bool Vertical { get; set; } = true;

    /// <summary>If true, the content continues to move after it was released.</summary>
    public bool Inertia { get; set; } = true;

    /// <summary>If true, the content can be dragged beyond its ends, and springs back.</summary>
    public bool Elastic { get; set; } = true;

    /// <summary>Scroll offset in units, to the right and down. Negative if the content is dragged beyond its start.</summary>
    public Vector2 Offset
    {
        get => Content is { } content ? content.AnchoredPosition * new Vector2(-1, 1) : default;
        set
        {
            if (Content is { } content)
                content.AnchoredPosition = value * new Vector2(-1, 1);
        }
    }

    /// <summary>Scroll position from (0, 0) for the lower left end of the content to (1, 1) for the upper right.</summary>
    public Vector2 NormalizedPosition
    {
        get
        {
            var position = Vector2.Clamp(Offset / Vector2.Max(Range, Vector2.One), Vector2.Zero, Vector2.One);
            return new(position.X, 1 - position.Y);
        }
        set => Offset = new Vector2(value.X, 1 - value.Y) * Range;
    }

    /// <summary>In units per second, in the direction of <see cref="Offset"/>. Exactly 0 if the content does not move.</summary>
    public Vector2 Velocity { get; set; }

    public Rectangle? Content
    {
        get
        {
            if (!_content)
                FindContent();
            return _content;
        }
    }

    /// <summary>The maximum offset.</summary>
    internal Vector2 Range => Content is { } content
        ? Vector2.Max(content.Size - SceneNode.Rectangle!.Size, Vector2.Zero) * Axes
        : default;

    private Vector2 Axes => new(Horizontal ? 1 : 0, Vertical ? 1 : 0);

    /// <summary>Scrolls so that a position of the content is in the center, if possible.</summary>
    /// <param name="position">Distance from the upper left corner of the content, to the right and down.</param>
    public void CenterOn(Vector2 position) =>
        Offset = Vector2.Clamp(position - SceneNode.Rectangle!.Size / 2, Vector2.Zero, Range);

    /// <summary>Shows the start of the content, and stops its movement.</summary>
    public void ScrollToStart() => Offset = Velocity = Vector2.Zero;

    protected override void OnCreate() => SceneNode.GetOrAdd<Mask>();

    protected override void Draw(in Brush brush, in Rect box) { }

    private void FindContent()
    {
        foreach (var child in SceneNode.Children)
        {
            if (!child.Rectangle || child.Get<ScrollBar>())
                continue;
            AnchorContent(_content = child.Rectangle);
            if (!_bar)
                _bar = ScrollBar.Make(this);
            _bar.SceneNode.MoveToEnd();
            return;
        }
    }

    /// <summary>Anchors the content at its upper left corner. Rows, columns and grids are resized to fit their content.</summary>
    private void AnchorContent(Rectangle content)
    {
        var (size, node) = (content.Size, content.SceneNode);
        var stretched = new Vector2(
            Horizontal || content.AnchorMin.X == content.AnchorMax.X ? 0 : 1,
            Vertical || content.AnchorMin.Y == content.AnchorMax.Y ? 0 : 1);
        (content.AnchorMin, content.AnchorMax, content.Pivot) = (new(0, 1 - stretched.Y), new(stretched.X, 1), new(0, 1));
        content.Resize(size);
        content.AnchoredPosition = default;
        if (node.Get<LayoutGroup>() && !node.Get<ContentSize>())
            node.Add<ContentSize>().Fit = Horizontal == Vertical ? Fit.Both : Vertical ? Fit.Height : Fit.Width;

        // The caller may scroll immediately, which requires the final size of the content.
        Arrangement.Run(node);
    }
}
