namespace Skirmish.Screens;

/// <summary>
/// The tabs below its node, numbered in their order. A click is only told: whether the tab becomes the current one is up to the
/// screen.
/// </summary>
public sealed class TabButtonGroup : Component
{
    /// <summary>The tab that is current at first; -1: none.</summary>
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

    /// <summary>After tabs were added or taken away.</summary>
    public void ReInit() => Collect();

    /// <summary>Its neighbour becomes the current tab in its place.</summary>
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

    /// <summary>For tabs that may always be opened: one that is clicked becomes the current one, and then the screen is told.</summary>
    public void OnSwitch(Action told) => TabClickEvent.Add(tab =>
    {
        CurIndex = tab;
        told();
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
