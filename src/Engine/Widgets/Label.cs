namespace Skirmish.Engine;

/// <summary>Shows a text in the node's rectangle.</summary>
[Element("Text")]
public sealed class Label : Graphic, ILabel, ISized
{
    // Minimum size of shrunk text, relative to its original size.
    private const float MinShrinkFactor = 0.6f;

    // Tolerance for rounding errors, if the size of the rectangle was computed from the text.
    private const float Tolerance = 0.1f;

    private readonly TextLayout _layout = new();
    private (string, TextStyle, Vector2) _shrunkFor;
    private float _shrinkFactor = 1;

    public Label() => Color = Theme.Text;

    public string Text { get; set => field = value ?? ""; } = "";

    /// <summary>The font size.</summary>
    public float Font { get; set; } = Theme.Normal;

    public Align Align { get; set; } = Align.Center;

    /// <summary>If true, lines are broken at the width of the rectangle.</summary>
    public bool Wrap { get; set; } = true;

    /// <summary>If true, lines that do not fit into the rectangle are omitted, and the last visible line ends with "…".</summary>
    public bool Cut { get; set; }

    /// <summary>If true, the font size is reduced until the text fits into the rectangle.</summary>
    public bool Shrink { get; set; }

    /// <summary>If true, tags like <c>&lt;color=#FF8800&gt;</c> are interpreted. Must be false for text from players.</summary>
    public bool Markup { get; set; } = true;

    public bool Bold { get; set; }

    public bool Italic { get; set; }

    /// <summary>Uses the heavy font. For a few large texts only.</summary>
    public bool Heavy { get; set; }

    public float LineSpacing { get; set; } = 1;

    public TextStyle Style => new(Font, Wrap, Cut, Markup, LineSpacing, Bold || Heavy, Italic, Heavy);

    public float Width => SceneNode.Rectangle ? SceneNode.Rectangle.Size.X : 0;

    /// <summary>The visible lines and characters.</summary>
    public TextLayout Layout
    {
        get
        {
            var (style, box) = (Style, SceneNode.Rectangle ? SceneNode.Rectangle.Size : default);
            if (Shrink)
                style = style with { Size = style.Size * ShrinkFactorFor(style, box) };
            _layout.Arrange(Text, style, box);
            return _layout;
        }
    }

    /// <summary>The width of the text without line breaks.</summary>
    public float PreferredWidth => TextLayout.Measure(Text, Style with { Wrap = false }).X;

    Vector2 ISized.PreferredSize(float width) => TextLayout.Measure(Text, Style with { Cut = false, Wrap = width > 0 }, width);

    /// <summary>Renders the glyphs of all digits in advance.</summary>
    internal void Prepare(in View view)
    {
        var brush = view.At(SceneNode.ToWorld.Flat, default);
        brush.PrepareDigits(Style);
        foreach (var component in SceneNode.Components)
        {
            if (component is Shadow shadow)
                brush.PrepareDigits(Style, shadow.Width);
        }
    }

    protected override void Draw(in Brush brush, in Rect box)
    {
        if (Text != "")
            brush.Text(Layout, box, Align.Point);
    }

    protected override void DrawShadow(in Brush brush, in Rect box, float thicker)
    {
        if (Text != "")
            brush.Silhouette(Layout, box, Align.Point, thicker);
    }

    private float ShrinkFactorFor(in TextStyle style, Vector2 box)
    {
        if (_shrunkFor == (Text, style, box))
            return _shrinkFactor;
        _shrunkFor = (Text, style, box);
        for (_shrinkFactor = 1; _shrinkFactor > MinShrinkFactor; _shrinkFactor -= 0.05f)
        {
            _layout.Arrange(Text, style with { Size = style.Size * _shrinkFactor, Cut = false }, box);
            if (!_layout.BreaksWords && _layout.Width <= box.X + Tolerance
                && (_layout.Lines.Count == 1 || _layout.Height <= box.Y + Tolerance))
                break;
        }
        return _shrinkFactor;
    }
}
