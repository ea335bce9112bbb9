namespace Skirmish.Client;

/// <summary>The shop's first page: recommended offers, new items, beginner's offers, and the daily charms.</summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallChest")]
public sealed class UIHallMallChest : OfferPage
{
    // Tab numbers of the shop's table, in display order.
    private static readonly uint[] HotTabs = [8, 7, 2, 6];
    private static readonly uint[] NewTabs = [3, 4, 5, 2, 1, 6];
    private const uint NewerTab = 1;

    /// <summary>The featured offer, shown larger.</summary>
    public GoodsCard Feature;

    /// <summary>Time until the daily charms are replaced.</summary>
    public Countdown Tomorrow;

    /// <summary>Replaces the daily charms now.</summary>
    public UIBuyButton BtnRefresh;

    private static ShopMgr Shop => ShopMgr.Instance;

    protected override Signal[] Changes =>
        [.. base.Changes, Shop.GoldChgDlg, Shop.VPChgDlg, Shop.DayRuneChgDlg, Shop.DanGiftDataChgDlg];

    protected override void RefreshContent()
    {
        if (!NewGoods().Any() && Tabs.CurIndex == (int)eMallRecommendType.New)
            Tabs.CurIndex = (int)eMallRecommendType.Hot;
        Tabs.Btns[(int)eMallRecommendType.New].SceneNode.SetActive(NewGoods().Any());
        base.RefreshContent();
        Feature.Show(Featured());

        var isDayRune = Tabs.CurIndex == (int)eMallRecommendType.DayRune;
        Tomorrow.Show(isDayRune ? ServerClock.Instance.DayLeft : 0);
        var price = Shop.DRRefCnt < Shop.DRRefMax ? Shop.GetDRRefFeeConsume() : null;
        BtnRefresh.SceneNode.SetActive(isDayRune && price != null);
        if (price != null)
            BtnRefresh.Show(price, _ => UIHallShopConfirm.ShowRefreshRune());
    }

    protected override string PromptOf(int tab) =>
        tab == (int)eMallRecommendType.DayRune ? Texts.Get("Mall_RunePrompt", Shop.DRRefCnt, Shop.DRRefMax) : "";

    protected override IEnumerable<ShelfItem> GoodsOf(int tab) => (eMallRecommendType)tab switch
    {
        eMallRecommendType.New => NewGoods(),
        eMallRecommendType.Newer => Offers(Shop.GetGiftDatas(NewerTab)),
        eMallRecommendType.DayRune => Shop.GetAllDayRunes().Select(ShelfItems.Of),
        _ =>
        [
            ShelfItems.OfGoldChest(),
            .. WeekPackages().Skip(Shop.HasDanGiftCanBuy ? 0 : 1).Select(ShelfItems.Of),
            .. Offers(HotTabs.SelectMany(Shop.GetGiftDatas)),
            .. Shop.PieceLotteries.Select(ShelfItems.Of), .. Tables.GoldPacks.Datas.Select(ShelfItems.Of),
        ],
    };

    private static IEnumerable<ShelfItem> Offers(IEnumerable<MallGiftData> offers) =>
        offers.Where(offer => offer.CanShow() && (!offer.IsRMB || PayManager.PayOpened)).Select(ShelfItems.Of);

    private static IEnumerable<ShelfItem> NewGoods() =>
    [
        .. RoleDataMgr.Instance.GetAllNewRoleDatas().OrderByDescending(role => role.ID).Select(ShelfItems.Of),
        .. SkinDataMgr.Instance.GetAllNewSkinDatas().OrderByDescending(skin => skin.SkinId).Select(ShelfItems.Of),
        .. Offers(NewTabs.SelectMany(Shop.GetNewGiftDatas)),
    ];

    // Those that the player has not bought this week.
    private static IEnumerable<Msg.WeekValuablePackageData> WeekPackages() =>
        Shop.AllVPData.Where(package => !Shop.IsVPBought(package.Id));

    // The offer for a new league rank if there is one, then the weekly package, then the daily gold chest.
    private static ShelfItem Featured() =>
        Shop.DanGiftData is { } gift ? ShelfItems.OfRankOffer(gift, Shop.GetDanGiftRemainTime())
        : WeekPackages().FirstOrDefault() is { } package ? ShelfItems.Of(package)
        : ShelfItems.OfGoldChest();
}
