namespace Skirmish.Client;

/// <summary>Confirms a purchase in the passport shop.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportShopConfirm")]
public sealed class UIHallBattlePassportShopConfirm : UIMenu<UIHallBattlePassportShopConfirm>
{
    public UIAwardItem Item;
    public Label TxtCost;

    private Msg.BattleStageGoodsData? _data;

    public static void Show(Msg.BattleStageGoodsData data)
    {
        var popup = ShowPopup();
        popup._data = data;
        popup.Item.InitAward(data.Awards[0]);
        popup.TxtCost.Text = $"{data.Medal}";
    }

    [Control]
    private void OnClickBuy()
    {
        if (BattlePassportMgr.Instance.TradeMedal < _data!.Medal)
        {
            UIPopupTips.ShowLocalized("BP_Shop_2");
            return;
        }
        BattlePassportMgr.Instance.ReqBuyItem(_data.Id);
        Close();
    }
}
