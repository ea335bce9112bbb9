namespace Skirmish.Client;

/// <summary>Shows the player's league rank, their place in the ranking, and the remaining time of the season.</summary>
public sealed class SeasonCard : Component
{
    public Image ImgDan;
    public Label TxtDan;
    public Label TxtMedalCnt;
    public Slider ImgPec;
    public Label TxtSeasonLeftTime;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void OnCreate()
    {
        this.Watch(Refresh, Self.PlayerInfo.ChangeCallback, RankDataMgr.Instance.RankDataUpdateDlg);
        RankDataMgr.Instance.ReqGetRankData(eRankType.MMR);
    }

    private void Refresh()
    {
        var player = Self.PlayerInfo;
        if (DanDataMgr.Instance.GetDanDataByDanLv(player.DanLv) is not { } dan)
            return;
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = dan.BaseData.Name;
        TxtMedalCnt.Text = DanDataMgr.Instance.GetMetalProgressString(player.MedalCount);
        ImgPec.Value = dan.GetProgress(player.MedalCount);
        var (ranking, timeLeft) = (RankDataMgr.Instance[eRankType.MMR], player.DescribeSeasonLeft(1));

        // After the end of a season, players keep their score until they open its summary, but the ranking is that of the new season.
        var isRanked = player.CurrentSeason == ServerClock.Instance.CurrentRankSeason
            && ranking.SelfRank > 0 && ranking.SelfRank <= ranking.Threshold;
        TxtSeasonLeftTime.Text = isRanked ? Texts.Get("Room_Place", ranking.SelfRank, timeLeft) : timeLeft;
    }

    [Control]
    private void OnClickDes() => UIRankSeason.ShowPopup();
}
