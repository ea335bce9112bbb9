namespace Skirmish.Engine;

/// <summary>
/// A text that the player writes. What lies directly below its node is a hint: it shows only while nothing is written.
/// </summary>
[Element("Input")]
public sealed partial class InputField : Control, IFocused, IClicked, IDragged
{
    [Stored] private Writing? _writing;
    private bool _hasFocus;

    /// <summary>Told inside the assignment that changes the text, whoever makes it.</summary>
    public Handlers<string> Change { get; } = new();

    /// <summary>The player is done: with Return, by going elsewhere, or because the field disappears.</summary>
    public Handlers<string> EndEdit { get; } = new();

    /// <summary>Return was pressed. <see cref="EndEdit"/> has been told before.</summary>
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
            ShowHints();
            Change.Raise(value);
        }
    } = "";

    /// <summary>The player can write so many characters; 0: as many as he likes.</summary>
    public int Limit { get; set; }

    /// <summary>Return begins a new line, and long lines are broken.</summary>
    public bool Multiline { get; set; }

    /// <summary>It has the focus as soon as it appears, for popups that only ask for a text.</summary>
    public bool AutoFocus { get; set; }

    public float Font { get; set; } = Theme.Normal;

    public Color TextColor { get; set; } = Theme.Text;

    /// <summary>It has the focus and can be written in. One that cannot for a while goes on afterwards.</summary>
    public bool IsEditing => _hasFocus && Interactable;

    /// <summary>Before which character the next one is written.</summary>
    public int Caret { get; private set; }

    /// <summary>What lies between it and the caret is selected.</summary>
    public int Anchor { get; private set; }

    /// <summary>What an input method has not finished yet. It stands at the caret, and is no part of the text.</summary>
    internal string Composed { get; private set; } = "";

    internal double CaretMoved { get; private set; }

    bool IFocused.WantsText => true;

    private (int From, int To) Selected => (Math.Min(Anchor, Caret), Math.Max(Anchor, Caret));

    public void Select(int anchor, int caret)
    {
        (Anchor, Caret) = (Math.Clamp(anchor, 0, Text.Length), Math.Clamp(caret, 0, Text.Length));
        CaretMoved = Clock.RealTime;
    }

    protected override void OnCreate()
    {
        if (!_writing)
            _writing = Writing.Make(this);
        ShowHints();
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
        Write(text);
    }

    void IFocused.OnCompose(string text) => Compose(text);

    protected override void OnPress(Pointer pointer)
    {
        var at = IndexAt(pointer);
        Select(Keyboard.Shift ? Anchor : at, at);
    }

    void IDragged.OnDragBegin(Pointer pointer) { }

    void IDragged.OnDrag(Pointer pointer) => Select(Anchor, IndexAt(pointer));

    void IDragged.OnDragEnd(Pointer pointer) { }

    // It need not do anything: keys lead the focus to whatever can be clicked.
    void IClicked.OnClick(Pointer pointer) { }

    private int IndexAt(Pointer pointer) => _writing!.IndexAt(pointer.PositionOn(_writing.SceneNode.Rectangle!));

    private void Compose(string text)
    {
        Composed = IsEditing ? text : "";
        ShowHints();
    }

    private void ShowHints()
    {
        foreach (var child in SceneNode.Children)
        {
            if (_writing && child != _writing.SceneNode)
                child.SetActive(Text.Length + Composed.Length == 0);
        }
    }
}
