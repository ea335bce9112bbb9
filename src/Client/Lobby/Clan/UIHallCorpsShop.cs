namespace Skirmish.Client;

/// <summary>The clan shop, where members pay with thread (contribution points). Each item can be bought once per member and week.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsShop")]
public sealed class UIHallCorpsShop : Component
{
    public Label TxtContribute;
    public RowList ItemRoot;
    public Image ImgIcon;
    public Countdown UntilNext;

    private static CorpsManager Clan => CorpsManager.Instance;

    /// <summary>The player's contribution points.</summary>
    public static long ContributionPoints => SelfPlayerInfo.Instance.GetAttrValue(PlayerAttrType.Contribution);

    protected override void OnCreate() =>
        this.Watch(Refresh, Clan.UpdateCallback, SelfPlayerInfo.Instance.GetAttr(PlayerAttrType.Contribution).ValueChangeDelg);

    protected override void OnDestroy() => UIHallCorpsShopConfirm.DestroyInstance();

    private void Refresh()
    {
        UntilNext.Begin(ServerClock.Instance.WeekLeft);
        TxtContribute.Text = Util.NumberToString(ContributionPoints);
        ItemRoot.Fill(Clan.ShopItems, (UICorpsShopItem row, CorpsShopItemInfo item) => row.Init(item));
    }

    [Control] private void OnClickIcon() => UIPopupTips.ShowItem(ImgIcon.SceneNode, Texts.Get("Corps_10"), Texts.Get("Corps_11"));
}
