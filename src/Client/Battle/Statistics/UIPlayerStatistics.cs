namespace Skirmish.Client;

/// <summary>Statistics of all players, own side first.</summary>
[ResourceConfig("UI/Battle/UIPlayerStatistics")]
public sealed class UIPlayerStatistics : UIMenu<UIPlayerStatistics>
{
    private const int Talents = 1;

    /// <summary>The layout for three players per side, with all players in one list.</summary>
    public SceneNode ObjBase;
    public SceneNode TraGrid;

    /// <summary>The layout for five players per side, with a list for each side. Its tabs show statistics or talents.</summary>
    public SceneNode Obj5v5;
    public TabButtonGroup Tabs5v5;
    public SceneNode TraSelfGrid5v5;
    public SceneNode TraEnemyGrid5v5;

    /// <summary>Column headings of the statistics.</summary>
    public SceneNode[] Heads5v5;

    private readonly List<(PlayerRow Row, BattlePlayer? Player)> _rows = [];

    protected override void Initialize()
    {
        var isLarge = GameStuff.GameContext?.Mode is GameMode.Moba or GameMode.Moba2;
        ObjBase.SetActive(!isLarge);
        Obj5v5.SetActive(isLarge);
        if (isLarge)
            OnTabs5v5(0);
        else
            AddRows("UI/Battle/UIPlayerStateIcon", 3, TraGrid, TraGrid);
    }

    protected override void Uninitialize() => UIPressTips.DestroyInstance();

    protected override void OnLateUpdate()
    {
        if (GameStuff.GameContext == null)
            Close();
        else
            Refresh();
    }

    [Control]
    private void OnTabs5v5(int idx)
    {
        if (idx == Tabs5v5.CurIndex)
            return;
        foreach (var (row, _) in _rows)
            DestroyNow(row.SceneNode);
        _rows.Clear();
        Tabs5v5.CurIndex = idx;
        foreach (var head in Heads5v5)
            head.SetActive(idx != Talents);
        var template = idx == Talents ? "UI/Battle/UIPlayerTalentItem" : "UI/Battle/UIPlayerStateIcon5v5";
        AddRows(template, 5, TraSelfGrid5v5, TraEnemyGrid5v5);
    }

    /// <summary>Adds this number of rows for each side. Rows without a player stay empty.</summary>
    private void AddRows(string template, int count, SceneNode ownGrid, SceneNode enemyGrid)
    {
        var sides = PlayerOrder.Of(GameStuff.GameContext!.PlayerMgr.PlayerList)
            .ToLookup(player => player.CampId == GameStuff.HostCamp);
        foreach (var isOwn in new[] { true, false })
        {
            for (var i = 0; i < count; i++)
            {
                var row = ResourceManagerExt.LoadAndInstantiate(template, isOwn ? ownGrid : enemyGrid)!.Get<PlayerRow>()!;
                _rows.Add((row, sides[isOwn].ElementAtOrDefault(i)));
            }
        }
        Refresh();
    }

    private void Refresh()
    {
        foreach (var (row, player) in _rows)
            row.Refresh(player);
    }
}
