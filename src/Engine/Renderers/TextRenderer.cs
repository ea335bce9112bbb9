namespace Skirmish.Engine;

/// <summary>Text in the game world, such as names and damage numbers.</summary>
public sealed class TextRenderer : Renderer, ILabel
{
    private readonly TextLayout _layout = new();

    public string Text { get; set; } = "";

    /// <summary>The font size in units of the scene.</summary>
    public float Size { get; set; } = 0.3f;

    public Color Color { get; set; } = Color.White;

    public Color OutlineColor { get; set; } = Color.Black;

    /// <summary>Width of the outline in units of the scene. 0 for none.</summary>
    public float Outline { get; set; }

    /// <summary>
    /// The point of the text at the node's position, from (0, 0) for the lower left corner to (1, 1) for the upper right.
    /// </summary>
    public Vector2 Pivot { get; set; } = new(0.5f, 0.5f);

    public bool Bold { get; set; }

    /// <summary>Maximum width of a line. 0 for no automatic line breaks.</summary>
    public float WrapAt { get; set; }

    TextStyle ILabel.Style => Style;

    float ILabel.Width => WrapAt;

    private TextStyle Style => new(Size, Wrap: WrapAt > 0, Bold: Bold);

    protected override Rect LocalBounds
    {
        get
        {
            _layout.Arrange(Text, Style, new(WrapAt, 0));
            var size = new Vector2(_layout.Width, _layout.Height);
            return Rectangles.Between(-Pivot * size, (Vector2.One - Pivot) * size);
        }
    }

    internal override void Draw(in View view)
    {
        if (Text == "" || Color.a <= 0)
            return;
        var (box, material, transform) = (LocalBounds, ResolvedMaterial, SceneNode.ToWorld.Flat);
        var outline = OutlineColor with { a = OutlineColor.a * Color.a };
        if (Outline > 0)
            view.At(transform, material.Paint(outline)).Silhouette(_layout, box, Pivot, Outline);
        view.At(transform, material.Paint(Color)).Text(_layout, box, Pivot);
    }

    internal override void Prepare(in View view)
    {
        var brush = view.At(SceneNode.ToWorld.Flat, default);
        brush.PrepareDigits(Style);
        if (Outline > 0)
            brush.PrepareDigits(Style, Outline);
    }
}
