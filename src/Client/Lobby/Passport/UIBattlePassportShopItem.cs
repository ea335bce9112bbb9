namespace Skirmish.Client;

/// <summary>An item in the passport shop.</summary>
public sealed class UIBattlePassportShopItem : Component
{
    public UIAwardItem Item;
    public Label TxtName;
    public SceneNode BuyButton;
    public Label Cost;
    public SceneNode ObjBought;

    private Msg.BattleStageGoodsData? _data;

    public void Init(Msg.BattleStageGoodsData data)
    {
        _data = data;
        Item.InitAward(data.Awards[0]);
        TxtName.Text = Item.AwardName;
        Cost.Text = $"{data.Medal}";
        Cost.Color = BattlePassportMgr.Instance.TradeMedal >= data.Medal ? Theme.Ink : Theme.Cherry;
        BuyButton.SetActive(!UIHallBattlePassportShop.IsOwend(data));
        ObjBought.SetActive(UIHallBattlePassportShop.IsOwend(data));
    }

    [Control] private void OnClickBuy() => UIHallBattlePassportShopConfirm.Show(_data!);
}
