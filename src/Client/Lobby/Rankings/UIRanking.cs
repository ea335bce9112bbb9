namespace Skirmish.Client;

/// <summary>The ranking screen: the full list, the top three on a podium, and the player's own row below the list.</summary>
[ResourceConfig("UI/Hall/Rank/UIRanking")]
public sealed class UIRanking : HallScreen<UIRanking>, IPage
{
    public TabButtonGroup Tabs;
    public ScrollViewFiller RankRows;

    /// <summary>Sorted by rank.</summary>
    public RankBlock[] Blocks;
    public UIRankingRowItem SelfRow;

    /// <summary>Shown instead of the player's row if they are not ranked.</summary>
    public Label TxtSelfRank;

    /// <summary>Shown if the ranking is empty.</summary>
    public SceneNode ObjNobody;

    /// <summary>The weekly award of the challenge mode.</summary>
    public SceneNode ObjWeek;
    public Label TxtWeek;
    public Label TxtUnit;
    public Label TxtEnds;

    /// <summary>The rankings of players. The last tab shows the ranking of clans instead.</summary>
    public SceneNode ObjPlayers;
    public UIRankingCorps Corps;

    private RankBoard _board = RankBoard.All[0];
    private bool _hasScrolled;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;
    private bool IsClanTab => Tabs.CurIndex == RankBoard.All.Count;

    /// <summary>Opens a ranking by its <see cref="eRankType"/>.</summary>
    public void Open(object arg) => Show(RankBoard.All.ToList().FindIndex(board => board.Type == (eRankType)arg));

    protected override void Initialize()
    {
        Tabs.TabClickEvent.Add(Show);
        this.Watch(Refresh, RankDataMgr.Instance.RankDataUpdateDlg, Self.PlayerInfo.ChangeCallback);

        // The challenge mode changes every week.
        this.Listen(Self.PassWeekCallback, _ => Show(Tabs.CurIndex));

        // The league tab is hidden before the first season.
        if (ServerClock.Instance.GetSvrDateTime() < Tables.DateRankStartTime)
            Tabs.Hide(0);
        Show(Math.Max(0, Tabs.CurIndex));
    }

    private void Show(int tab)
    {
        if (tab < 0)
            return;
        Tabs.CurIndex = tab;
        ObjPlayers.SetActive(!IsClanTab);
        Corps.SceneNode.SetActive(IsClanTab);
        if (IsClanTab)
        {
            CorpsManager.Instance.ReqRankList();
            return;
        }

        (_board, _hasScrolled) = (RankBoard.All[tab], false);
        RankRows.ScrollView.Offset = default;
        RankDataMgr.Instance.ReqGetRankData(_board.Type);
        Refresh();
    }

    private void Refresh()
    {
        var (list, rows) = (_board.List, _board.Entries);
        for (var i = 0; i < Blocks.Length; i++)
            Blocks[i].Show(rows.ElementAtOrDefault(i));
        RankRows.Fill(rows);
        ObjNobody.SetActive(rows.Count == 0 && list.HasArrived);

        // Scrolls to the player's own row once, when the list has arrived.
        if (!_hasScrolled && rows.Count > 0)
        {
            _hasScrolled = true;
            RankRows.SkipTo(rows.FindIndex(row => row.Data.IsSelf));
        }

        var isRanked = list.SelfRank > 0 && list.SelfRank <= list.Threshold;
        var self = rows.Find(row => row.Data.IsSelf) ?? (isRanked ? GetSelfEntry(list.SelfRank) : null);
        SelfRow.SceneNode.SetActive(self != null);
        if (self != null)
            SelfRow.SetFillParam(self, 0);
        TxtSelfRank.Text = self == null && list.HasArrived ? _board.DescribeAbsence() : "";
        TxtWeek.Text = _board.WeekAward;
        ObjWeek.SetActive(_board.WeekAward != "");
        TxtUnit.Text = _board.Unit;
        TxtEnds.Text = _board.Type == eRankType.MMR ? Self.PlayerInfo.DescribeSeasonLeft(2) : "";
    }

    private RankEntry GetSelfEntry(int rank) => new(_board, rank, RankDataMgr.Instance.GetSelfRankData(_board.Type));

    [Control]
    private void OnClickClimb() => FunctionSkip.SkipTo(IsClanTab ? eFunSkipType.Corps : _board.SkipType);

    [Control]
    private void OnClickFame() => UIRankHallOfFame.ShowPopup();
}

public sealed class HallRankState : HallScreenState<HallRankState, UIRanking>;
