namespace Skirmish.Client;

/// <summary>An offer that the player gets after a battle, because of lost battles or for a new dan.</summary>
public sealed class BattleOffer : Component
{
    public Image ImgSpcIcon;
    public Label TxtSpcTips;
    public RowList AwdItems;

    /// <summary>In real money, or what is in the purse.</summary>
    public Label TxtPrice;
    public PriceLabel Price;

    private ShelfItem? _item;

    private static ShopMgr Shop => ShopMgr.Instance;

    /// <summary>If there are both, only the offer for lost battles is shown.</summary>
    public void Show(Msg.CSNtfPvpStatus battle)
    {
        SceneNode.SetActive(false);
        if (battle.CanBuyStreakFailPackage && Shop.LossStreakOffer is { } offer)
            Show(Texts.Get("BA_Spc_LB_1"), ShelfItems.Of(offer), offer.Awards);
        else if (battle.CupPackage != 0 && Shop.DanGiftData is { } present)
            Show(
                Texts.Get("MallDG_7", DanDataMgr.Instance.GetDanName(battle.CupPackage)),
                ShelfItems.OfRankOffer(present, Shop.GetDanGiftRemainTime()), ShelfItems.ContentsOf(present));
    }

    private void Show(string reason, ShelfItem item, IEnumerable<Msg.Award> contents)
    {
        _item = item;
        SceneNode.SetActive(true);
        TxtSpcTips.Text = reason;
        ImgSpcIcon.Sprite = item.Picture;
        AwdItems.FillAwards(contents);
        TxtPrice.Text = item.Tag;
        Price.SceneNode.SetActive(item is { Tag: "", Prices.Count: > 0 });
        if (Price.SceneNode.ActiveSelf)
            Price.Show(item.Prices[0]);
    }

    /// <summary>All that is in it, and the purchase.</summary>
    [Control]
    private void OnClickJLGift() => _item?.Press();

    /// <summary>To where it stands in the shop.</summary>
    [Control]
    private void OnClickSkip() => UIHallMall.Go(eMallType.Recommend);
}
