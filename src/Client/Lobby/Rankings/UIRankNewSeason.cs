namespace Skirmish.Client;

/// <summary>Announces a new season, with its main award and the player's starting rank.</summary>
[ResourceConfig("UI/Hall/Rank/UIRankNewSeason")]
public sealed class UIRankNewSeason : UIMenu<UIRankNewSeason>
{
    public Label TxtSeason;
    public Image ImgDan;
    public Label TxtDanTitle;
    public Label TxtDanVal;

    /// <summary>Hidden in seasons without an outfit.</summary>
    public SceneNode ObjAward;
    public PreviewSlot AwardShowNode;
    public Label TxtAwardName;

    private static PlayerInfo Player => SelfPlayerInfo.Instance.PlayerInfo;

    public static void Show() => ShowPopup().Init();

    private void Init()
    {
        TxtSeason.Text = Texts.Get("RankNewSeasonEval_1", Player.CurrentSeason);
        ImgDan.Sprite = IconSpriteManager.Get(IconSpriteType.Dan, Player.DanLv);
        TxtDanTitle.Text = DanDataMgr.Instance.GetDanName(Player.DanLv);
        TxtDanVal.Text = DanDataMgr.Instance.GetMetalProgressString(Player.MedalCount);

        Tables.GetRankSeasonSkinAward(Player.CurrentSeason, out _, out var outfit, out _);
        ObjAward.SetActive(outfit != 0);
        AwardShowNode.ShowSkin(outfit);
        TxtAwardName.Text = Tables.Skins.GetData(outfit)?.Name ?? "";
    }

    [Control]
    private void OnClickContinue()
    {
        Close();
        FunctionSkip.SkipTo(eFunSkipType.RankingMatch);
    }
}
