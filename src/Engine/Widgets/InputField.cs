namespace Skirmish.Engine;

/// <summary>
/// A text input field. The child nodes from its template are placeholders, which are only visible while the field is empty.
/// </summary>
[Element("Input")]
public sealed partial class InputField : Control, IFocused, IClicked, IDragged
{
    [Stored] private EditableText? _editableText;
    private bool _hasFocus;

    /// <summary>Raised on every change of the text, by the player or by code.</summary>
    public Handlers<string> Change { get; } = new();

    /// <summary>Raised when the player has finished: with Return, by moving the focus, or because the field was hidden.</summary>
    public Handlers<string> EndEdit { get; } = new();

    /// <summary>Raised when Return was pressed, after <see cref="EndEdit"/>.</summary>
    public Handlers<string> Submit { get; } = new();

    public string Text
    {
        get;
        set
        {
            value ??= "";
            if (field == value)
                return;
            field = value;
            Select(Anchor, Caret);
            UpdatePlaceholders();
            Change.Raise(value);
        }
    } = "";

    /// <summary>Maximum number of characters. 0 for no limit.</summary>
    public int Limit { get; set; }

    /// <summary>If true, Return inserts a new line, and long lines are wrapped.</summary>
    public bool Multiline { get; set; }

    /// <summary>If true, the field gets the focus when it appears.</summary>
    public bool AutoFocus { get; set; }

    public float Font { get; set; } = Theme.Normal;

    public Color TextColor { get; set; } = Theme.Text;

    /// <summary>True if the field has the focus and is enabled.</summary>
    public bool IsEditing => _hasFocus && Interactable;

    /// <summary>The caret's position, as an index into the text.</summary>
    public int Caret { get; private set; }

    /// <summary>The other end of the selection.</summary>
    public int Anchor { get; private set; }

    /// <summary>The unfinished text of an input method. Shown at the caret, but not part of the text.</summary>
    internal string Composed { get; private set; } = "";

    /// <summary>Real time of the last change, in seconds. The caret starts to blink from there.</summary>
    internal double CaretMoveTime { get; private set; }

    bool IFocused.WantsText => true;

    private (int From, int To) Selected => (Math.Min(Anchor, Caret), Math.Max(Anchor, Caret));

    public void Select(int anchor, int caret)
    {
        (Anchor, Caret) = (Math.Clamp(anchor, 0, Text.Length), Math.Clamp(caret, 0, Text.Length));
        CaretMoveTime = Clock.RealTime;
    }

    protected override void OnCreate()
    {
        if (!_editableText)
            _editableText = EditableText.Make(this);
        UpdatePlaceholders();
    }

    protected override void OnStart()
    {
        if (!AutoFocus)
            return;
        Focus.Set(SceneNode);
        Select(0, Text.Length);
    }

    protected override void OnDisable()
    {
        base.OnDisable();
        if (Focus.Node == SceneNode)
            Focus.Set(null);
    }

    void IFocused.OnFocus()
    {
        _hasFocus = true;
        Select(Text.Length, Text.Length);
    }

    void IFocused.OnBlur()
    {
        var wasEditing = IsEditing;
        _hasFocus = false;
        Compose("");
        if (wasEditing)
            EndEdit.Raise(Text);
    }

    void IFocused.OnText(string text)
    {
        Compose("");
        Insert(text);
    }

    void IFocused.OnCompose(string text) => Compose(text);

    protected override void OnPress(Pointer pointer)
    {
        var index = IndexAt(pointer);
        Select(Keyboard.Shift ? Anchor : index, index);
    }

    void IDragged.OnDragBegin(Pointer pointer) { }

    void IDragged.OnDrag(Pointer pointer) => Select(Anchor, IndexAt(pointer));

    void IDragged.OnDragEnd(Pointer pointer) { }

    // Empty, but necessary: keyboard navigation includes all nodes that are clickable.
    void IClicked.OnClick(Pointer pointer) { }

    private int IndexAt(Pointer pointer) => _editableText!.IndexAt(pointer.PositionOn(_editableText.SceneNode.Rectangle!));

    private void Compose(string text)
    {
        Composed = IsEditing ? text : "";
        UpdatePlaceholders();
    }

    private void UpdatePlaceholders()
    {
        foreach (var child in SceneNode.Children)
        {
            if (_editableText && child != _editableText.SceneNode)
                child.SetActive(Text.Length + Composed.Length == 0);
        }
    }
}
