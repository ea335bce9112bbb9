namespace Skirmish.Client;

/// <summary>The ranking of the team's mode.</summary>
[ResourceConfig("UI/Hall/UIRoomRanks")]
public sealed class UIRoomRanks : UIMenu<UIRoomRanks>
{
    public Label TxtUnit;
    public ScrollViewFiller SVFRank;

    /// <summary>The player's rank, or the reason why they have none.</summary>
    public Label TxtSelfRank;
    public SceneNode ObjNobody;

    /// <summary>The hall of fame of past seasons. Only for the league.</summary>
    public SceneNode BtnFame;

    /// <summary>The weekly award. Only for a challenge mode.</summary>
    public Label TxtWeekAward;

    private RankBoard _board = RankBoard.All[0];
    private bool _hasScrolled;

    public static void Show(RankBoard board)
    {
        var screen = ShowPopup();
        (screen._board, screen._hasScrolled) = (board, false);
        screen.BtnFame.SetActive(board.Type == eRankType.MMR);
        screen.TxtWeekAward.Text = board.WeekAward;
        RankDataMgr.Instance.ReqGetRankData(board.Type);
        screen.Refresh();
    }

    protected override void Initialize() => this.Watch(Refresh, RankDataMgr.Instance.RankDataUpdateDlg);

    private void Refresh()
    {
        var (list, rank) = (_board.List, _board.List.SelfRank);
        TxtUnit.Text = _board.Unit;
        SVFRank.Fill(_board.Entries);

        // Scrolls to the player's own row once, when the list has arrived.
        if (!_hasScrolled && list.Rows.Count > 0)
        {
            _hasScrolled = true;
            SVFRank.SkipTo(rank - 1);
        }
        ObjNobody.SetActive(list.Rows.Count == 0 && list.HasArrived);
        TxtSelfRank.Text = rank > 0 && rank <= list.Threshold ? Texts.Get("Room_OwnRank", rank)
            : list.HasArrived ? _board.DescribeAbsence()
            : "";
    }

    [Control]
    private void OnClickHallOfFame() => UIRankHallOfFame.ShowPopup();
}
