namespace Skirmish.Client;

/// <summary>The hall: the player and his money, the Play button, and a button for each of the other screens.</summary>
[ResourceConfig("UI/Hall/UIHallMain")]
public sealed class UIHallMain : UIMenu<UIHallMain>
{
    public PreviewSlot Fighter;
    public Label FighterName;

    /// <summary>His own card.</summary>
    public PlayerView Player;
    public Slider SliExp;

    /// <summary>Nothing for whoever is none.</summary>
    public Label TxtVipLv;

    /// <summary>The page of the passport that he has reached.</summary>
    public Label TxtBPLv;
    public Label TxtRMMedal;

    /// <summary>What the great button does: it leads back to a battle that he has walked out of.</summary>
    public Label TxtPlay;

    /// <summary>The next victory is the first of the day, and counts twice.</summary>
    public SceneNode FirstWinIcon;

    /// <summary>There is a survey.</summary>
    public SceneNode ObjQue;

    /// <summary>There are presents left from his return.</summary>
    public SceneNode ObjReturn;

    /// <summary>He can turn the wheel.</summary>
    public SceneNode ObjWheelLottery;

    /// <summary>There after some battles, or with the first charm if that comes sooner.</summary>
    public SceneNode CharmsDoor;

    /// <summary>What the shop has for him, for a few days only.</summary>
    public SceneNode ObjShopPrompt;
    public Label TxtShopPrompt;

    /// <summary>Where the menu unfolds.</summary>
    public SceneNode Menu;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        this.Watch(
            ShowPlayer, Self.LoginCallback, Self.PlayerInfo.ChangeCallback,
            SkinDataMgr.Instance.skinDataChangeDlg, RuneDataMgr.Instance.DataChangeDlg,
            Attr(PlayerAttrType.Level).ValueChangeDelg, Attr(PlayerAttrType.Exp).ValueChangeDelg);
        this.Watch(() => TxtBPLv.Text = $"{BattlePassportMgr.Instance.CurLv}", BattlePassportMgr.Instance.BPLvChgDlg);
        this.Watch(
            () => ObjQue.SetActive(QuestionnaireDataMgr.Instance.HasQuestionnaire()), QuestionnaireDataMgr.Instance.DataChangeDlg);
        this.Watch(
            () => ObjReturn.SetActive(ReturnRewardsMgr.Instance.IsShowReturn(isMainEntrance: false)),
            ActivityMgr.Instance.DataChgDlg);
        this.Watch(
            () => ObjWheelLottery.SetActive(WheelLotteryMgr.Instance.IsShowWheelLotery()), WheelLotteryMgr.Instance.DataChangeDlg);
        this.Watch(ShowShopPrompt, ShopMgr.Instance.DanGiftDataChgDlg);
    }

    protected override void OnVisable() => ShowPlay();

    private static PlayerAttr Attr(PlayerAttrType type) => Self.GetAttr(type);

    private static Msg.CrystalWholeLvlData? NextLevel => Tables.GetPlayerLevel((uint)Attr(PlayerAttrType.Level).Value + 1);

    private void ShowPlayer()
    {
        Player.Show(Self.PlayerInfo);
        LaterDoor.ShowAll(SceneNode, Self.PlayerInfo.RoundCount);
        CharmsDoor.SetActive(CharmsDoor.ActiveSelf || RuneDataMgr.Instance.RuneList.Any());
        FirstWinIcon.SetActive(Self.FirstWin);
        Fighter.Show(Self.PlayerInfo.FavouriteRole);
        FighterName.Text = Tables.GetRoleInfo(Self.PlayerInfo.FavouriteRole)?.Name ?? "";
        TxtRMMedal.Text = DanDataMgr.Instance.GetMetalProgressString(Self.PlayerInfo.MedalCount);

        TxtVipLv.Text = Self.PlayerInfo.VipLvl == 0 ? "" : Texts.Get("Main_Vip", Self.PlayerInfo.VipLvl);
        SliExp.Value = NextLevel is { Exp: > 0 and var need } ? (float)Attr(PlayerAttrType.Exp).Value / need : 1;
    }

    private void ShowPlay() => TxtPlay.Text = Texts.Get(Self.HasLeftBattle ? "Room_BackToBattle" : "Hall_Play");

    private void ShowShopPrompt()
    {
        ObjShopPrompt.SetActive(ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays) == eShopPrompt.DanGift);
        TxtShopPrompt.Text = Texts.Get("Main_Shop_Prompt_DG", DanDataMgr.Instance.GetDanName(ShopMgr.Instance.DanGiftDanLv));
    }

    /// <summary>Looks for a battle at once, without a room.</summary>
    [Control]
    private void OnQuickStart()
    {
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        ShowPlay();
    }

    /// <summary>What his level is good for, and how far the next one is.</summary>
    [Control]
    private void OnClickLevel()
    {
        var level = (uint)Attr(PlayerAttrType.Level).Value;
        var way = NextLevel is { Exp: > 0 and var need } ? $"{Attr(PlayerAttrType.Exp).Value}/{need}" : "MAX";
        var bonuses = Bonus.OfPlayer(level, level).Select(bonus => $"{bonus.Name} {Bonus.Percent(bonus.After)}");
        UIPopupTips.ShowItem(
            SliExp.SceneNode, Texts.Get("Main_PlayerLv_Lab", level, way),
            string.Join('\n', [.. bonuses, Texts.Get("Main_Lv_Des")]), eTipsPos.Below);
    }

    [Control]
    private void OnClickFighter() => HallState.Go(HallRoleInfoState.Name, Self.PlayerInfo.FavouriteRole);

    [Control]
    private void OnClickDiamond() => FunctionSkip.SkipTo(eFunSkipType.Mall, (int)eMallType.IAP);

    [Control]
    private void Go([TypeSelector(typeof(HallStateAttribute))] string state) => HallState.Go(state);

    [Control]
    private void Open(string popup) => HallState.Open(popup);

    /// <summary>A menu of what is rarely needed.</summary>
    [Control]
    private void OnClickMenu()
    {
        var menu = UIPopupButtonMenu.Show(Menu.Position);
        menu.AddButton(Texts.Get("Settings_Title"), () => HallState.Go(HallSettingsState.Name));
        menu.AddButton(Texts.Get("Hall_Share"), UIShare.ShowGeneral);
        if (UIHallLiveShow.IsOffered)
            menu.AddButton(Texts.Get("Hall_Watch"), () => UIHallLiveShow.ShowPopup());
        menu.AddButton(Texts.Get("Hall_Feedback"), UIFeedback.Open);
        menu.AddButton(Texts.Get("Hall_Quit"), HallState.AskToQuit);
    }
}
