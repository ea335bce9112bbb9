namespace Skirmish.Client;

/// <summary>The shop: a page behind each of its tabs.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMall")]
public sealed class UIHallMall : HallScreen<UIHallMall>, IPage
{
    private static readonly List<eMallType> PaidPages = [eMallType.IAP, eMallType.Vip];

    // The page to open next time, for a player who has left the shop to look at an offer.
    private static PageSpot? _recorded;

    public PageHost Pages;

    public static int CurTab => HasInstance ? Instance.Pages.Current : -1;

    /// <summary>The shop opens here the next time.</summary>
    public static void RecordInTabIdx()
    {
        if (HasInstance)
            _recorded = new(CurTab, Instance.SceneNode.GetBelow<OfferPage>() is { } page ? page.Tabs.CurIndex : 0);
    }

    /// <summary>Leads the player to a page, from wherever he is.</summary>
    public static void Go(eMallType tab) => HallState.Go(HallMallState.Name, new PageSpot((int)tab));

    /// <summary>To the page where such a coupon can be used.</summary>
    public static void Go(Msg.DISCOUNT_TICKET_TYPE coupon)
    {
        if (coupon is Msg.DISCOUNT_TICKET_TYPE.RoleDiamond or Msg.DISCOUNT_TICKET_TYPE.SkinDiamond)
        {
            Go(coupon == Msg.DISCOUNT_TICKET_TYPE.RoleDiamond ? eMallType.Role : eMallType.Skin);
            return;
        }
        HallState.Go(HallBattlePassportState.Name);
        UIPopupBuyBattlePassportHonour.ShowBuyHonour();
    }

    void IPage.Open(object arg) => SkipTo((PageSpot)arg);

    private void SkipTo(PageSpot spot) => Pages.Show(spot.Tab, spot.Item);

    protected override void Initialize()
    {
        if (!GlobalConfig.Instance.TagShowLottery)
            Pages.Tabs.Hide((int)eMallType.Lottery);
        if (!PayManager.PayOpened)
            PaidPages.ForEach(page => Pages.Tabs.Hide((int)page));
        Pages.MayOpen = tab => !PaidPages.Contains((eMallType)tab) || PayManager.PayOpened;
        if (_recorded != null)
            SkipTo(_recorded);
        _recorded = null;
        ShopMgr.Instance.SetShopPrompt(ShopMgr.Instance.GetShopPrompt(ShopMgr.PromptPause));
    }
}

public sealed class HallMallState : HallScreenState<HallMallState, UIHallMall>;
