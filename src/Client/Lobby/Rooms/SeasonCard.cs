namespace Skirmish.Client;

/// <summary>Shows the player's league rank and the remaining time of the season.</summary>
public sealed class SeasonCard : Component
{
    public Image ImgDan;
    public Label TxtDan;
    public Label TxtMedalCnt;
    public Slider ImgPec;
    public Label TxtSeasonLeftTime;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void OnCreate() => this.Watch(Refresh, Self.PlayerInfo.ChangeCallback);

    private void Refresh()
    {
        var player = Self.PlayerInfo;
        if (DanDataMgr.Instance.GetDanDataByDanLv(player.DanLv) is not { } dan)
            return;
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtDan.Text = dan.BaseData.Name;
        TxtMedalCnt.Text = DanDataMgr.Instance.GetMetalProgressString(player.MedalCount);
        ImgPec.Value = dan.GetProgress(player.MedalCount);
        TxtSeasonLeftTime.Text = player.DescribeSeasonLeft(1);
    }

    [Control]
    private void OnClickDes() => UIRankSeason.ShowPopup();
}
