namespace Skirmish.Client;

/// <summary>A shop offer triggered by a battle: for a losing streak, or for a new league rank.</summary>
public sealed class BattleOffer : Component
{
    public Image ImgSpcIcon;
    public Label TxtSpcTips;
    public RowList AwdItems;

    /// <summary>The price in real money. <see cref="Price"/> shows other currencies.</summary>
    public Label TxtPrice;
    public PriceLabel Price;

    /// <summary>The discount badge.</summary>
    public SceneNode ObjDis;
    public Label TxtDis;

    private ShelfItem? _item;
    private Func<bool>? _isForSale;

    private static ShopMgr Shop => ShopMgr.Instance;

    /// <summary>The offer for a losing streak takes precedence.</summary>
    public void Show(Msg.CSNtfPvpStatus battle)
    {
        SceneNode.SetActive(false);
        if (battle.CanBuyStreakFailPackage && Shop.LossStreakOffer is { } offer)
            Show(Texts.Get("BA_Spc_LB_1"), ShelfItems.Of(offer), offer.Awards, () => Shop.LossStreakOffer?.CanShow() == true);
        else if (battle.CupPackage != 0 && Shop.DanGiftData is { } present)
            Show(
                Texts.Get("MallDG_7", DanDataMgr.Instance.GetDanName(battle.CupPackage)),
                ShelfItems.OfRankOffer(present, Shop.GetDanGiftRemainTime()), ShelfItems.ContentsOf(present),
                () => Shop.DanGiftData == present);
    }

    // The player may buy the offer, or it may end, while the card is shown.
    protected override void OnCreate() =>
        this.Watch(() => SceneNode.SetActive(_isForSale?.Invoke() == true), Shop.MallDataChgDlg, Shop.DanGiftDataChgDlg);

    private void Show(string reason, ShelfItem item, IEnumerable<Msg.Award> contents, Func<bool> isForSale)
    {
        (_item, _isForSale) = (item, isForSale);
        SceneNode.SetActive(true);
        TxtSpcTips.Text = reason;
        ImgSpcIcon.Sprite = item.Picture;
        AwdItems.FillAwards(contents);
        ObjDis.SetActive(item.Discount < 1);
        TxtDis.Text = Localization.GetDiscountText(item.Discount, br: false, 0);
        TxtPrice.Text = item.Tag;
        Price.SceneNode.SetActive(item is { Tag: "", Prices.Count: > 0 });
        if (Price.SceneNode.ActiveSelf)
            Price.Show(item.Prices[0]);
    }

    /// <summary>Opens the purchase popup.</summary>
    [Control]
    private void OnClickJLGift() => _item?.Press();

    /// <summary>Opens the shop page that contains the offer.</summary>
    [Control]
    private void OnClickSkip() => UIHallMall.Go(eMallType.Recommend);
}
