namespace Skirmish.Client;

/// <summary>The ranking of the mode that the team is about to play.</summary>
[ResourceConfig("UI/Hall/UIRoomRanks")]
public sealed class UIRoomRanks : UIMenu<UIRoomRanks>
{
    public Label TxtUnit;
    public ScrollViewFiller SVFRank;

    /// <summary>The player's own place, or why he has none.</summary>
    public Label TxtSelfRank;
    public SceneNode ObjNobody;

    /// <summary>For the league, whose seasons end.</summary>
    public SceneNode BtnFame;

    /// <summary>For a challenge: what the end of its week brings.</summary>
    public Label TxtWeekAward;

    private RankBoard _board = RankBoard.All[0];
    private bool _isPlaced;

    public static void Show(RankBoard board)
    {
        var screen = ShowPopup();
        (screen._board, screen._isPlaced) = (board, false);
        screen.BtnFame.SetActive(board.Type == eRankType.MMR);
        screen.TxtWeekAward.Text = board.WeekAward;
        RankDataMgr.Instance.ReqGetRankData(board.Type);
        screen.Refresh();
    }

    protected override void Initialize() => this.Watch(Refresh, RankDataMgr.Instance.RankDataUpdateDlg);

    private void Refresh()
    {
        var rank = _board.List.SelfRank;
        TxtUnit.Text = _board.Unit;
        SVFRank.Fill(_board.Entries);

        // The list may come later. From then on he looks where he likes.
        if (!_isPlaced && _board.List.Rows.Count > 0)
        {
            _isPlaced = true;
            SVFRank.SkipTo(rank - 1);
        }
        ObjNobody.SetActive(_board.List.Rows.Count == 0);
        TxtSelfRank.Text = rank > 0 && rank <= _board.List.Threshold ? Texts.Get("Room_OwnRank", rank) : _board.DescribeAbsence();
    }

    [Control]
    private void OnClickHallOfFame() => UIRankHallOfFame.ShowPopup();
}
