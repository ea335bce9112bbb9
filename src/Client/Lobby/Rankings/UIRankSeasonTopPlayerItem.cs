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
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, DanDataMgr.Instance.GetDanLvlByScore(player.Value));
        TxtMmr.Text = Util.NumberToString(player.Value);
    }
}
