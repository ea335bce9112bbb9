namespace Skirmish.Client;

/// <summary>Replaces a real payment: shows the price, and completes the payment without charging anything.</summary>
[ResourceConfig("UI/Popup/UIPlayMoney")]
public sealed class UIPlayMoney : UIMenu<UIPlayMoney>
{
    public Label TxtName;
    public Label TxtPrice;

    public static void Show(Msg.ChargeData charge)
    {
        var page = ShowPopup();
        page.TxtName.Text = charge.Desc;
        page.TxtPrice.Text = ShelfItems.PayText(charge);
    }

    // The payment needs a result, however the popup is closed. Only the first one counts.
    protected override void OnInvisable() => AccountPayBridge.Instance.OnPayCancel("");

    [Control]
    private void OnClickTake()
    {
        AccountPayBridge.Instance.OnPaySuccess("");
        Close();
    }
}
