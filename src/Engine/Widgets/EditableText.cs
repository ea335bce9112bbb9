namespace Skirmish.Engine;

/// <summary>
/// The text area of an <see cref="InputField"/>, with caret and selection. It scrolls so that the caret is always visible.
/// </summary>
internal sealed class EditableText : Graphic
{
    private const float CaretWidth = 2;
    private const float BlinkTime = 1;

    [Stored] private InputField _field = null!;

    private readonly TextLayout _layout = new();
    private Vector2 _scroll;
    private Rect _caretArea;

    private float LineHeight => TextLayout.LineHeight * _field.Font;

    private int CaretAt => _field.Caret + _field.Composed.Length;

    private TextLayout Layout
    {
        get
        {
            var text = _field.Composed == "" ? _field.Text : _field.Text.Insert(_field.Caret, _field.Composed);
            var style = new TextStyle(_field.Font, Wrap: _field.Multiline, Markup: false);
            _layout.Arrange(text, style, SceneNode.Rectangle!.Size);
            return _layout;
        }
    }

    /// <summary>The upper left corner of the text.</summary>
    private Vector2 Corner
    {
        get
        {
            var box = SceneNode.Rectangle!.Rect;
            var top = _field.Multiline ? box.y + box.height : box.Center.Y + LineHeight / 2;
            return new(box.x - _scroll.X, top + _scroll.Y);
        }
    }

    public static EditableText Make(InputField field)
    {
        // Inserted as the first child, so that the placeholders are drawn above it.
        var node = new SceneNode("EditableText", field.SceneNode) { Index = 0 };
        RectPlacement.Parse("fill 12 7 10 7").Apply(node.Add<Rectangle>());
        node.Add<Mask>();
        var editable = node.Add<EditableText>();
        editable._field = field;
        return editable;
    }

    /// <summary>The index of the character boundary that is closest to a position.</summary>
    public int IndexAt(Vector2 point) => Layout.IndexAt((point - Corner) * new Vector2(1, -1));

    /// <summary>Returns the index at a distance from another one. x and y are multiples of the line height.</summary>
    public int IndexBeside(int index, Vector2 offset) =>
        Layout.IndexAt(Layout.PositionOf(index) + new Vector2(offset.X * LineHeight, (offset.Y + 0.5f) * LineHeight));

    /// <summary>Updates the position of the input method's window.</summary>
    protected override void OnLateUpdate()
    {
        if (!_field.IsEditing || Display.Window is not { } window)
            return;
        var caret = AreaOf(CaretAt, CaretWidth).Transform(SceneNode.ToWorld.Flat);
        var camera = Canvas.ScreenCamera;
        var pixels = Rectangles.Between(
            camera.WorldToScreen(new(caret.Min, 0)).AsVector2(), camera.WorldToScreen(new(caret.Max, 0)).AsVector2());
        if (pixels != _caretArea)
            window.SetTextInputArea(_caretArea = pixels);
    }

    protected override void Draw(in Brush brush, in Rect box)
    {
        var layout = Layout;
        ScrollToCaret(box.Size);
        if (_field.IsEditing)
            DrawSelection(brush.WithTint(Theme.Primary with { a = 0.5f }), layout);
        var corner = Corner;
        brush.WithTint(_field.TextColor).Text(layout, new(corner.X, corner.Y - layout.Height, layout.Width, layout.Height), new(0, 1));
        if (_field.IsEditing && (Clock.RealTime - _field.CaretMoveTime) % BlinkTime < BlinkTime / 2)
            brush.WithTint(_field.TextColor).Sprite(Shapes.Box, AreaOf(CaretAt, CaretWidth));
    }

    private void DrawSelection(in Brush brush, TextLayout layout)
    {
        // The unfinished text of an input method is highlighted like a selection.
        var (from, to) = _field.Composed != ""
            ? (_field.Caret, CaretAt)
            : (Math.Min(_field.Anchor, _field.Caret), Math.Max(_field.Anchor, _field.Caret));
        for (var i = 0; i < layout.Lines.Count && from < to; i++)
        {
            var line = layout.Lines[i];
            var isLast = i + 1 == layout.Lines.Count || to < layout.Lines[i + 1].First;
            if (!isLast && from >= layout.Lines[i + 1].First)
                continue;
            var left = layout.PositionOf(from).X;
            var right = isLast ? layout.PositionOf(to).X : Math.Max(line.Width, left + CaretWidth);
            brush.Sprite(Shapes.Box, AreaOf(from, right - left));
            from = isLast ? to : layout.Lines[i + 1].First;
        }
    }

    private Rect AreaOf(int index, float width)
    {
        var position = Layout.PositionOf(index);
        var corner = Corner;
        return new(corner.X + position.X, corner.Y - position.Y - LineHeight, width, LineHeight);
    }

    private void ScrollToCaret(Vector2 size)
    {
        if (!_field.IsEditing)
        {
            _scroll = default;
            return;
        }
        var caret = _layout.PositionOf(CaretAt);
        var minScroll = caret + new Vector2(CaretWidth, LineHeight) - size;
        _scroll = Vector2.Max(Vector2.Min(_scroll, caret), Vector2.Max(minScroll, Vector2.Zero));
        if (!_field.Multiline)
            _scroll.Y = 0;
    }
}
