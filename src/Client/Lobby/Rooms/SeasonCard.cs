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
        var ranking = RankDataMgr.Instance[eRankType.MMR];
        var place = ranking.SelfRank > 0 && ranking.SelfRank <= ranking.Threshold ? Texts.Get("Room_Place", ranking.SelfRank) : "";
        TxtSeasonLeftTime.Text = place + player.DescribeSeasonLeft(1);
    }

    [Control]
    private void OnClickDes() => UIRankSeason.ShowPopup();
}
