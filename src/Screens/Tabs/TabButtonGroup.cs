namespace Skirmish.Screens;

/// <summary>
/// A group of tabs. It raises an event for each click, but does not change the selected tab: the handler decides.
/// </summary>
public sealed class TabButtonGroup : Component
{
    /// <summary>Index of the initially selected tab. -1 for none.</summary>
    public int DefaultIndex = -1;

    private int _curTabIdx = -1;
    private TabButton[]? _btns;

    public Handlers<int> TabClickEvent { get; } = new();

    public int CurIndex
    {
        get => _curTabIdx;
        set
        {
            if (_curTabIdx == value)
                return;
            _curTabIdx = value;
            RefreshTab();
        }
    }

    public TabButton[] Btns => _btns ?? Collect();

    public void RefreshTab()
    {
        for (var i = 0; i < _btns?.Length; i++)
            _btns[i].Active = i == _curTabIdx;
    }

    /// <summary>Must be called after tabs were added or removed.</summary>
    public void ReInit() => Collect();

    /// <summary>Hides a tab. If it was selected, the next one is selected, or the previous one if it was the last.</summary>
    public void Hide(int idx)
    {
        if (idx < 0 || idx >= Btns.Length)
            return;
        Btns[idx].SceneNode.SetActive(false);
        if (idx == _curTabIdx && Btns.Length > 1)
            CurIndex = idx < Btns.Length - 1 ? idx + 1 : idx - 1;
    }

    public void Show(int idx)
    {
        if (idx >= 0 && idx < Btns.Length)
            Btns[idx].SceneNode.SetActive(true);
    }

    /// <summary>For tabs that can always be selected: selects the clicked tab, and calls <paramref name="handler"/>.</summary>
    public void OnSwitch(Action handler) => TabClickEvent.Add(tab =>
    {
        CurIndex = tab;
        handler();
    });

    public TabButton? GetTabButton(int idx) => _btns?.ElementAtOrDefault(idx);

    protected override void OnCreate() => _ = Btns;

    private TabButton[] Collect()
    {
        _btns = [.. SceneNode.GetAllBelow<TabButton>(inactive: true)];
        for (var i = 0; i < _btns.Length; i++)
        {
            if (_btns[i].SceneNode.Get<Button>() is not { } button)
                continue;
            var idx = i;
            button.Click.Clear();
            button.Click.Add(() => TabClickEvent.Raise(idx));
        }
        if (_curTabIdx < 0)
            _curTabIdx = DefaultIndex;
        RefreshTab();
        return _btns;
    }
}
