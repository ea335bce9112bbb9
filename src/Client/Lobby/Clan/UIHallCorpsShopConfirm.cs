/*
 * Shows the first award of a shop item with its price, and requests the purchase. Show must set
 * the item before a click can use it.
 */
namespace Skirmish.Client;

/// <summary>Confirms a purchase in the clan shop.</summary>
[ResourceConfig("UI/Hall/Corps/UIHallCorpsShopConfirm")]
public sealed class UIHallCorpsShopConfirm : UIMenu<UIHallCorpsShopConfirm>
{
    public UIAwardItem Item;
    public Label TxtCost;

    private CorpsShopItemInfo? _item;

    public static void Show(CorpsShopItemInfo item)
    {
        var popup = ShowPopup();
        popup._item = item;
        popup.Item.InitAward(item.Goods.Awards[0]);
        popup.TxtCost.Text = $"{item.Goods.Contribute}";
    }

    [Control]
    private void OnClickBuy()
    {
        // Compares the points at the time of the click. Exactly the price is enough, and with less
        // the popup stays open.
        if (UIHallCorpsShop.ContributionPoints < _item!.Goods.Contribute)
        {
            UIPopupTips.ShowLocalized("Corps_ContributeNotEnough");
            return;
        }
        CorpsManager.Instance.ReqBuyItem(_item.Goods.Id);
        Close();
    }
}
