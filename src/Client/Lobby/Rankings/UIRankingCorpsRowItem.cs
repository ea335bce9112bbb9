namespace Skirmish.Client;

/// <summary>A clan in the ranking of clans.</summary>
public sealed class UIRankingCorpsRowItem : Component
{
    public Image ImgBg;
    public Label TxtRank;
    public ClanSign Sign;
    public Label TxtName, TxtMemberCnt, TxtValue;

    public void Show(int rank, CorpsInfo corps)
    {
        ImgBg.Color = corps.Id == SelfPlayerInfo.Instance.PlayerInfo.CorpsId ? Theme.Mine : Theme.Card;
        TxtRank.Text = $"{rank}";
        Sign.Show(corps.LogoId);
        TxtName.Text = corps.Name;
        TxtMemberCnt.Text = $"{corps.MemberCnt}/{corps.MaxMemberCnt}";
        TxtValue.Text = Texts.Get("Common_Lv_1", corps.Lvl);
    }
}
