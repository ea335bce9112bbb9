namespace Skirmish.Engine;

/// <summary>One of the things that a <see cref="DropDown"/> offers.</summary>
[TemplatePart]
public sealed class DropDownOption
{
    public string Text { get; set; } = "";
    public Sprite? Sprite { get; set; }
}

/// <summary>Shows the chosen one of several options, and all of them when it is clicked.</summary>
public sealed partial class DropDown : Control, IClicked, IFocused
{
    /// <summary>After changes in it, call <see cref="Refresh"/>.</summary>
    public List<DropDownOption> Options { get; set; } = [];

    /// <summary>Where the chosen option is written. Other texts may be written there too.</summary>
    [Optional] public Label? Caption { get; set; }

    /// <summary>Where its picture is shown.</summary>
    [Optional] public Image? Icon { get; set; }

    /// <summary>Told inside the assignment that changes the value, whoever makes it.</summary>
    public Handlers<int> Change { get; } = new();

    /// <summary>-1, or the place of an option that is not there yet: none.</summary>
    public int Value
    {
        get;
        set
        {
            if (field == value)
                return;
            field = value;
            Refresh();
            Change.Raise(value);
        }
    }

    private DropDownOption? Chosen => Value >= 0 && Value < Options.Count ? Options[Value] : null;

    public void Add(string text, Sprite? sprite = null)
    {
        Options.Add(new() { Text = text, Sprite = sprite });
        Refresh();
    }

    /// <summary>Offers nothing any more. The value stays for the options to come.</summary>
    public void Clear()
    {
        Options.Clear();
        Refresh();
    }

    public void Refresh()
    {
        if (Caption)
            Caption.Text = Chosen?.Text ?? "";
        if (Icon)
            (Icon.Sprite, Icon.Enabled) = (Chosen?.Sprite, Chosen is { Sprite: not null });
        if (IsOpen)
            Open();
    }

    protected override void OnEnable() => Refresh();

    protected override void OnDisable()
    {
        base.OnDisable();
        Close();
    }

    void IClicked.OnClick(Pointer pointer)
    {
        if (IsOpen)
            Close();
        else if (Interactable)
            Open();
    }

    void IFocused.OnBlur() => Close();

    bool IFocused.OnKey(Key key)
    {
        if (!IsOpen)
            return false;
        if (key is Key.Up or Key.Down)
            Value = Math.Clamp(Value + (key == Key.Up ? -1 : 1), 0, Options.Count - 1);
        else
            Close();
        return true;
    }
}
