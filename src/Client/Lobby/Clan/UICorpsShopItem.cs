namespace Skirmish.Client;

/// <summary>An item of the clan shop.</summary>
public sealed class UICorpsShopItem : Component
{
    public UIAwardItem Item;
    public Label TxtName;
    public SceneNode BuyBtn;
    public Label TxtCost;
    public SceneNode ObjBought;

    private CorpsShopItemInfo? _item;

    public void Init(CorpsShopItemInfo item)
    {
        _item = item;
        Item.InitAward(item.Goods.Awards[0]);
        TxtName.Text = Item.AwardName;
        TxtCost.Text = $"{item.Goods.Contribute}";
        TxtCost.Color = UIHallCorpsShop.ContributionPoints >= item.Goods.Contribute ? Theme.Ink : Theme.Cherry;
        BuyBtn.SetActive(!item.Bought);
        ObjBought.SetActive(item.Bought);
    }

    [Control] private void OnClickBuy() => UIHallCorpsShopConfirm.Show(_item!);
}
