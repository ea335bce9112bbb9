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

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    protected override void Initialize()
    {
        base.Initialize();
        this.Watch(ShowPlayer, Self.LoginCallback, Self.PlayerInfo.ChangeCallback, Attr(PlayerAttrType.Level).ValueChangeDelg);
        this.Watch(ShowFighter, Self.LoginCallback, Self.PlayerInfo.ChangeCallback);
        this.Watch(
            ShowWealth, Attr(PlayerAttrType.Money).ValueChangeDelg, Attr(PlayerAttrType.Diamond).ValueChangeDelg);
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

    /// <summary>Straight into a game, with whoever else wants one.</summary>
    [Control]
    private void OnQuickStart() => MatchingInfo.ReqPvpMatch(Msg.PVPMODE.Normal);

    [Control]
    private void Go(string state) => HallState.Go(state);

    [Control]
    private void Open(string popup) => HallState.Open(popup);
}
