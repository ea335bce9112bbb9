/*
 * Fills the popup from the player's season data and the rank tables: season texts, rules, a row
 * for each rank and the outfit award. OnStart then scrolls the list, so it needs the rows that
 * Initialize added. BestDan, taken from the season's highest score, decides the label for the best
 * rank and the first award condition, while the scroll position follows the current rank.
 */
namespace Skirmish.Client;

/// <summary>The ranks of the league with their awards at the end of the season, and the rules.</summary>
[ResourceConfig("UI/Hall/UIRankSeason")]
public sealed class UIRankSeason : UIMenu<UIRankSeason>
{
    public Label TxtSeason;
    public Label TxtSeasonTime;

    /// <summary>The player's highest rank of this season.</summary>
    public Label TxtMaxDan;
    public Label[] TxtDesPrompts;
    public RowList Dans;
    public ScrollView SRDans;

    /// <summary>The outfit for the best players. Some seasons have none.</summary>
    public SceneNode SkinAwardNode;
    public PreviewSlot SkinAwardShowNode;
    public UIKeyValue SkinAwdCon1, SkinAwdCon2;

    /// <summary>Shown if the player has met both conditions.</summary>
    public SceneNode ObjSkinAwdGot;

    private static PlayerInfo Player => SelfPlayerInfo.Instance.PlayerInfo;
    /// <summary>
    /// Without season data, the score counts as 0.
    /// </summary>
    private static uint BestDan => DanDataMgr.Instance.GetDanLvlByScore(Player.CurSeasonInfo?.MaxMmr ?? 0);

    protected override void Initialize()
    {
        TxtSeason.Text = Texts.Get("Room_Season", Player.CurrentSeason);
        TxtSeasonTime.Text = Tables.GetSeasonTimeTxt(Player.CurrentSeason);
        // A rank without a name leaves the label empty.
        TxtMaxDan.Text = DanDataMgr.Instance.GetDanName(BestDan) is { Length: > 0 } name ? Texts.Get("RM_MaxDan", name) : "";
        for (var i = 0; i < TxtDesPrompts.Length; i++)
            TxtDesPrompts[i].Text = Texts.Get($"RM_Prompt_{i}");
        Dans.Fill(DanDataMgr.Instance.DanDatas, (UIHallRankingMatchDanItem item, DanData dan) => item.Init(dan));
        ShowSkinAward();
    }

    /// <summary>Scrolls to the player's rank.</summary>
    protected override void OnStart()
    {
        // The new rows are laid out first, because the scroll range depends on their size.
        Arrangement.Run(SRDans.SceneNode);
        // Maps the first rank to 0 and the last to 1: rank 4 of 7 gives 3 / 6 = 0.5. Math.Max
        // prevents a division by zero when there is a single rank.
        SRDans.Share = new((Player.DanLv - 1f) / Math.Max(1, DanDataMgr.Instance.DanDatas.Count - 1), 1);
    }

    [Control]
    private void OnClickSkin()
    {
        Tables.GetRankSeasonSkinAward(Player.CurrentSeason, out _, out var skin, out _);
        UIPopupTips.ShowItem(SkinAwardNode, new Msg.Award { Type = Msg.ITEMTYPE.Skin, Para = { (int)skin } });
    }

    private void ShowSkinAward()
    {
        Tables.GetRankSeasonSkinAward(Player.CurrentSeason, out var dan, out var skin, out var requiredWins);
        SkinAwardNode.SetActive(skin != 0);
        // Skin 0 stands for a season without an outfit, so there is nothing to fill in.
        if (skin == 0)
            return;
        var winCount = Player.CurSeasonInfo?.WinCnt ?? 0;
        SkinAwardShowNode.ShowSkin(skin);
        SkinAwdCon1.Key.Text = Texts.Get("RM_9", DanDataMgr.Instance.GetDanName(dan));
        SkinAwdCon1.Value.Text = BestDan >= dan ? "1/1" : "0/1";
        SkinAwdCon2.Key.Text = Texts.Get("RM_10", requiredWins);
        SkinAwdCon2.Value.Text = $"{winCount}/{requiredWins}";
        // Both conditions must hold: 12 wins of 10 are not enough if the best rank is below dan.
        ObjSkinAwdGot.SetActive(BestDan >= dan && winCount >= requiredWins);
    }
}
