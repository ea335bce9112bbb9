namespace Skirmish.Client;

/// <summary>A player in a ranking, with the award for their rank, if there is one. Pressing it opens the player's profile.</summary>
public sealed class UIRankingRowItem : Component, IScrollViewFillItem
{
    public Image ImgBg;
    public Label TxtRank;
    public Image Portrait;
    public Image ImgBorder;
    public Label TxtName;
    public Label TxtCorps;
    public Label TxtValue;
    public Image ImgIcon;
    public UIAwardItem Awd;

    private string _userId = "";

    public void SetFillParam(object? p, int idx)
    {
        if (p is not RankEntry entry)
            return;
        var data = entry.Data;
        _userId = data.Uid;
        ImgBg.Color = data.IsSelf ? Theme.Mine : Theme.Card;
        TxtRank.Text = $"{entry.Rank}";
        Util.SetPortraitContent(Portrait, data.PortraitId);
        UIUtil.RefreshVipInfo(data.VipLvl, data.IsMonthCardUser, data.PicFrameId, ImgBorder, TxtName);
        TxtName.Text = data.Nickname;
        TxtCorps.Text = entry.Subtitle;
        TxtValue.Text = Util.NumberToString(data.Para);
        ImgIcon.Sprite = entry.Icon;
        ImgIcon.SceneNode.SetActive(entry.Icon != null);
        var award = RankDataMgr.GetRankAwards(entry.Board.Type, entry.Rank).FirstOrDefault();
        Awd.SceneNode.SetActive(award != null);
        if (award != null)
            Awd.InitAward(award);
    }

    [Control]
    private void OnClickCell() => UIHallPlayerInfo.Show(_userId);
}
