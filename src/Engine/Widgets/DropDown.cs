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

    /// <summary>-1: none.</summary>
    public int Value
    {
        get;
        set
        {
            value = Math.Clamp(value, -1, Options.Count - 1);
            if (field == value)
                return;
            field = value;
            Refresh();
            Change.Raise(value);
        }
    }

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
        var chosen = Value >= 0 && Value < Options.Count ? Options[Value] : null;
        if (Caption)
            Caption.Text = chosen?.Text ?? "";
        if (Icon)
            (Icon.Sprite, Icon.Enabled) = (chosen?.Sprite, chosen is { Sprite: not null });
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
