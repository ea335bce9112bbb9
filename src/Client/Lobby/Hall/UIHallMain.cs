namespace Skirmish.Client;

/// <summary>Where the player is between two battles, and from where he goes everywhere else.</summary>
[ResourceConfig("UI/Hall/UIHallMain")]
public sealed class UIHallMain : UIMenu<UIHallMain>
{
    public PreviewSlot Fighter;
    public Label FighterName;
    public Image Portrait;
    public Label PlayerName;
    public Label Level;
    public Label Money;
    public Label Diamonds;
    public Label Play;

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        base.Initialize();
        this.Watch(ShowPlayer, Self.LoginCallback, Self.NameChangeCallback, Attr(PlayerAttrType.Level).ValueChangeDelg);
        this.Watch(ShowFighter, Self.LoginCallback, Self.StatChangeCallback);
        this.Watch(
            ShowWealth, Attr(PlayerAttrType.Money).ValueChangeDelg, Attr(PlayerAttrType.Diamond).ValueChangeDelg);
        this.Watch(ShowSearch, PvpMatchMgr.Instance.ChangeCallback);
    }

    private static PlayerAttr Attr(PlayerAttrType type) => Self.GetAttr(type);

    private void ShowPlayer()
    {
        PlayerName.Text = Self.UserName;
        Level.Text = Texts.Get("Common_Lv_1", Attr(PlayerAttrType.Level).Value);
    }

    private void ShowFighter()
    {
        Fighter.Show(Self.FavouriteRole);
        FighterName.Text = Tables.GetRoleInfo(Self.FavouriteRole)?.Name ?? "";
        Portrait.Sprite = IconSpriteManager.Get(IconSpriteType.RolePortrait, Self.FavouriteRole);
    }

    private void ShowWealth()
    {
        Money.Text = Util.NumberToString(Attr(PlayerAttrType.Money).ShowValue);
        Diamonds.Text = Util.NumberToString(Attr(PlayerAttrType.Diamond).ShowValue);
    }

    private void ShowSearch() => Play.Text = Texts.Get(PvpMatchMgr.Instance.Mode == null ? "Hall_Play" : "PvpSearching");

    /// <summary>Pressed while others are looked for already, it calls that off.</summary>
    [Control]
    private void OnPlay(Msg.PVPMODE mode)
    {
        if (PvpMatchMgr.Instance.Mode == null)
            PvpMatchMgr.Instance.ReqMatch(mode);
        else
            PvpMatchMgr.Instance.ReqCancel();
    }

    [Control]
    private void Go(string state) => HallState.Go(state);

    [Control]
    private void Open(string popup) => HallState.Open(popup);
}
