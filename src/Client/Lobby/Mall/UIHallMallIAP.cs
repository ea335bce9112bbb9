namespace Skirmish.Client;

/// <summary>
/// The shop page for real money: diamonds, the month card, and the bonus for the first payments (<c>FB</c> in names).
/// </summary>
[ResourceConfig("UI/Hall/Mall/UIHallMallIAP")]
public sealed class UIHallMallIAP : Component
{
    public RowList Cards;
    public Label TxtMonthCard;

    /// <summary>Shown if the next payment has a bonus, or one can be claimed.</summary>
    public Button BtnFirst;
    public SceneNode ObjFirstReady;

    /// <summary>Legal notices. Hidden if no address is configured.</summary>
    public Button BtnSettlement;
    public Button BtnCommerce;

    protected override void OnCreate()
    {
        Cards.Fill(ShopMgr.GetChargeDatas().Select(ShelfItems.Of), (GoodsCard card, ShelfItem item) => card.Show(item));
        BtnSettlement.SceneNode.SetActive(!string.IsNullOrEmpty(GlobalConfig.Instance.GetCapitalSettlementStr));
        BtnCommerce.SceneNode.SetActive(!string.IsNullOrEmpty(GlobalConfig.Instance.GetCommerceStr));
        this.Watch(Refresh, ShopMgr.Instance.ChargeFBDlg, SelfPlayerInfo.Instance.PlayerInfo.ChangeCallback);
        PayManager.ShowMinorsNotice();
    }

    private void Refresh()
    {
        BtnFirst.SceneNode.SetActive(
            ShopMgr.Instance.CurChargeFBId != 0 && ShopMgr.Instance.ChargeFBState != Msg.CHARGEACTIVITYSTATE.AlreadyGet);
        ObjFirstReady.SetActive(ShopMgr.Instance.HasChargeFBAward);
        TxtMonthCard.Text = SelfPlayerInfo.Instance.PlayerInfo.IsMonthCardUser
            ? Texts.Get("Common_Owned")
            : ShelfItems.PayText(ShopMgr.GetChargeDataByMonthCard());
    }

    [Control]
    private void OnClickMonthCard() => UIHallMonthCard.ShowPopup();

    [Control]
    private void OnClickFirst() => UIHallChargeFB.ShowPopup();

    [Control]
    private void OnClickURL_Settlement() => Browser.Open(GlobalConfig.Instance.GetCapitalSettlementStr ?? "");

    [Control]
    private void OnClickURL_Commerce() => Browser.Open(GlobalConfig.Instance.GetCommerceStr ?? "");
}
