namespace Skirmish.Client;

/// <summary>One of the best players of a past season.</summary>
public sealed class UIRankSeasonTopPlayerItem : Component
{
    public Image ImgBg;
    public Label TxtRank;
    public PlayerView Player;
    public Image ImgDan;
    public Label TxtMmr;

    public void Show(int rank, Msg.CSDTPlayerValue player)
    {
        ImgBg.Color = player.Id == SelfPlayerInfo.Instance.UserId ? Theme.Mine : Theme.Card;
        TxtRank.Text = $"{rank}";
        Player.Show(player.Id);
        var dan = DanDataMgr.Instance.GetDanDataByScore(player.Value)!;
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, dan.DanLv);
        TxtMmr.Text = Util.NumberToString(Math.Max(player.Value, dan.BaseData.Score) - dan.BaseData.Score);
    }
}
