namespace Skirmish.Engine;

/// <summary>A group of toggles, like radio buttons: only one of them can be on.</summary>
public sealed class ToggleGroup : Component
{
    private readonly List<Toggle> _toggles = [];
    private bool _choosing;

    /// <summary>If true, the selected toggle can be switched off.</summary>
    public bool AllowNone { get; set; }

    public Toggle? Chosen => _toggles.Find(static toggle => toggle.Value);

    internal bool MaySwitchOff => AllowNone || _choosing;

    internal void Add(Toggle toggle) => _toggles.Add(toggle);

    internal void Remove(Toggle toggle) => _toggles.Remove(toggle);

    internal void Choose(Toggle chosen)
    {
        _choosing = true;
        foreach (var toggle in _toggles.ToArray())
        {
            if (toggle != chosen)
                toggle.Value = false;
        }
        _choosing = false;
    }
}
