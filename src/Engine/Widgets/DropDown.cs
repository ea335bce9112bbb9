namespace Skirmish.Engine;

/// <summary>An option of a <see cref="DropDown"/>.</summary>
[TemplatePart]
public sealed class DropDownOption
{
    public string Text { get; set; } = "";
    public Sprite? Sprite { get; set; }
}

/// <summary>Shows the selected option, and a list of all options when it is clicked.</summary>
public sealed partial class DropDown : Control, IClicked, IFocused
{
    /// <summary>Call <see cref="Refresh"/> after changing the list.</summary>
    public List<DropDownOption> Options { get; set; } = [];

    /// <summary>Shows the selected option. Other code may change its text.</summary>
    [Optional] public Label? Caption { get; set; }

    /// <summary>Shows the image of the selected option.</summary>
    [Optional] public Image? Icon { get; set; }

    /// <summary>Raised on every change of the value, by the player or by code.</summary>
    public Handlers<int> Change { get; } = new();

    /// <summary>Index of the selected option. Nothing is selected if there is no option with this index.</summary>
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

    private DropDownOption? SelectedOption => Value >= 0 && Value < Options.Count ? Options[Value] : null;

    public void Add(string text, Sprite? sprite = null)
    {
        Options.Add(new() { Text = text, Sprite = sprite });
        Refresh();
    }

    /// <summary>Removes all options. The value does not change, so it applies to options that are added later.</summary>
    public void Clear()
    {
        Options.Clear();
        Refresh();
    }

    public void Refresh()
    {
        if (Caption)
            Caption.Text = SelectedOption?.Text ?? "";
        if (Icon)
            (Icon.Sprite, Icon.Enabled) = (SelectedOption?.Sprite, SelectedOption is { Sprite: not null });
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
