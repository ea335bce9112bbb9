namespace Skirmish.Client;

/// <summary>The main screen of the lobby, with the player's data and money, the Play button, and buttons for all other screens.</summary>
[ResourceConfig("UI/Hall/UIHallMain")]
public sealed class UIHallMain : UIMenu<UIHallMain>
{
    private const uint MaxBattlesForHint = 2;

    public PreviewSlot Fighter;
    public Label FighterName;

    /// <summary>Portrait, name and other data of the player.</summary>
    public PlayerView Player;
    public Slider SliExp;

    /// <summary>Empty without a VIP level.</summary>
    public Label TxtVipLv;

    /// <summary>The player's passport level.</summary>
    public Label TxtBPLv;
    public Label TxtRMMedal;

    /// <summary>Text of the main button. It returns to the battle if the player has left one.</summary>
    public Label TxtPlay;

    /// <summary>The mode that the main button starts. Hidden if it returns to a battle.</summary>
    public Label TxtPlayMode;

    /// <summary>Shown if the bonus for the first win of the day is available.</summary>
    public SceneNode FirstWinIcon;

    /// <summary>Shown if there is a survey.</summary>
    public SceneNode ObjQue;

    /// <summary>Shown if there are awards for a returning player.</summary>
    public SceneNode ObjReturn;

    /// <summary>Shown if the wheel of fortune can be spun.</summary>
    public SceneNode ObjWheelLottery;
    public Image WheelLotteryIcon;

    /// <summary>Shown after some battles, or as soon as the player has a charm.</summary>
    public SceneNode CharmsButton;

    /// <summary>Shown if the shop has a limited-time offer for the player.</summary>
    public SceneNode ObjShopPrompt;
    public Label TxtShopPrompt;

    /// <summary>The version of the game. Only players with the same version can play together.</summary>
    public Label Version;

    /// <summary>Hidden for the built-in server, which always replies immediately.</summary>
    public SceneNode NetworkStatus;

    /// <summary>Position of the menu.</summary>
    public SceneNode Menu;

    /// <summary>Points new players to the Play button.</summary>
    public SceneNode ObjTeamMatchGuide;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        AccountPayBridge.Instance.ShowOrHideSuspendBall(false);
        Version.Text = Texts.Get("Main_Version", Device.Version);
        NetworkStatus.SetActive(!ServerHost.HasInstance);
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
        this.Watch(ShowWheel, WheelLotteryMgr.Instance.DataChangeDlg);
        this.Watch(ShowShopPrompt, ShopMgr.Instance.DanGiftDataChgDlg);
    }

    protected override void OnVisable() => ShowPlay();

    // The tutorial and other guides point to buttons themselves.
    protected override void OnUpdate() =>
        ObjTeamMatchGuide.SetActive(Self.PlayerInfo.RoundCount <= MaxBattlesForHint && !UIGuideRoot.HasInstance);

    private static PlayerAttr Attr(PlayerAttrType type) => Self.GetAttr(type);

    private static Msg.CrystalWholeLvlData? NextLevel => Tables.GetPlayerLevel((uint)Attr(PlayerAttrType.Level).Value + 1);

    private void ShowPlayer()
    {
        Player.Show(Self.PlayerInfo);
        HiddenUntilBattles.ShowAll(SceneNode, Self.PlayerInfo.RoundCount);
        CharmsButton.SetActive(CharmsButton.ActiveSelf || RuneDataMgr.Instance.RuneList.Any());
        FirstWinIcon.SetActive(Self.FirstWin);
        Fighter.Show(Self.PlayerInfo.FavouriteRole);
        FighterName.Text = Tables.GetRoleInfo(Self.PlayerInfo.FavouriteRole)?.Name ?? "";
        TxtRMMedal.Text = DanDataMgr.Instance.GetMetalProgressString(Self.PlayerInfo.MedalCount);

        TxtVipLv.Text = Self.PlayerInfo.VipLvl == 0 ? "" : Texts.Get("Main_Vip", Self.PlayerInfo.VipLvl);
        SliExp.Value = NextLevel is { Exp: > 0 and var requiredExp } ? (float)Attr(PlayerAttrType.Exp).Value / requiredExp : 1;
    }

    private void ShowPlay()
    {
        TxtPlay.Text = Texts.Get(Self.HasLeftBattle ? "Room_BackToBattle" : "Hall_Play");
        TxtPlayMode.Text = RoomKind.Of(Msg.PVPMODE.ModeMain).Title;
        TxtPlayMode.SceneNode.SetActive(!Self.HasLeftBattle);
    }

    private void ShowWheel()
    {
        ObjWheelLottery.SetActive(WheelLotteryMgr.Instance.IsShowWheelLotery());
        WheelLotteryIcon.Sprite = EventPictures.Get($"wheelbutton_{WheelLotteryMgr.Instance.WheelLotteryId}", "kit/wheel");
    }

    private void ShowShopPrompt()
    {
        ObjShopPrompt.SetActive(ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptIntervalDays) == eShopPrompt.DanGift);
        TxtShopPrompt.Text = Texts.Get("Main_Shop_Prompt_DG", DanDataMgr.Instance.GetDanName(ShopMgr.Instance.DanGiftDanLv));
    }

    /// <summary>Starts matchmaking for a quick battle, without a room.</summary>
    [Control]
    private void OnQuickStart()
    {
        MatchingInfo.ReqPvpMatch(Msg.PVPMODE.ModeMain);
        ShowPlay();
    }

    /// <summary>Explains the player's level, its bonuses and the progress to the next one.</summary>
    [Control]
    private void OnClickLevel()
    {
        var level = (uint)Attr(PlayerAttrType.Level).Value;
        var progress = NextLevel is { Exp: > 0 and var requiredExp } ? $"{Attr(PlayerAttrType.Exp).Value}/{requiredExp}" : "MAX";
        var bonuses = Bonus.OfPlayer(level, level).Select(bonus => $"{bonus.Name} {Bonus.Percent(bonus.After)}");
        UIPopupTips.ShowItem(
            SliExp.SceneNode, Texts.Get("Main_PlayerLv_Lab", level, progress),
            string.Join('\n', [.. bonuses, Texts.Get("Main_Lv_Des")]), eTipsPos.Below);
    }

    [Control]
    private void OnClickFighter() => HallState.Go(HallRoleInfoState.Name, Self.PlayerInfo.FavouriteRole);

    [Control]
    private void Go([TypeSelector(typeof(HallStateAttribute))] string state) => HallState.Go(state);

    [Control]
    private void Open(string popup) => HallState.Open(popup);

    /// <summary>Opens a menu with rarely used functions.</summary>
    [Control]
    private void OnClickMenu()
    {
        var menu = UIPopupButtonMenu.Show(Menu.Position);
        menu.AddButton(Texts.Get("Settings_Title"), () => HallState.Go(HallSettingsState.Name));
        menu.AddButton(Texts.Get("Hall_Share"), UIShare.ShowGeneral);
        if (UIHallLiveShow.IsOffered)
            menu.AddButton(Texts.Get("Hall_Watch"), () => UIHallLiveShow.ShowPopup());
        menu.AddButton(Texts.Get("Hall_Feedback"), UIFeedback.Open);
        menu.AddButton(Texts.Get("Hall_Quit"), AccountPayBridge.Instance.TryExit);
    }
}
