namespace Skirmish.Client;

/// <summary>A player's name, portrait and score.</summary>
[ResourceConfig("UI/Battle/BattleEnd/UIBattleEndPlayerScore")]
public sealed class UIBattleEndPlayerScore : PrefabInstance<UIBattleEndPlayerScore>
{
    public Image Back;
    public Image Portrait;
    public Image ImgPortraitBorder;
    public Label TxtName;
    public Label TxtScore;

    public void Init(BattlePlayer player)
    {
        if (player == GameStuff.HostPlayer)
            Back.Color = Theme.Own;
        Util.SetPortraitContent(Portrait, player.PortraitId);
        UIUtil.RefreshVipInfo(player.VipLvl, player.IsMonthCardUser, player.PicFrameId, ImgPortraitBorder, TxtName);
        TxtName.Text = player.UserName;
        TxtScore.Text = player.ShownScore.ToString();
    }
}
