namespace Skirmish.Client;

/// <summary>Replaces a real payment: shows the price, and completes the payment without charging anything.</summary>
[ResourceConfig("UI/Popup/UIPlayMoney")]
public sealed class UIPlayMoney : UIMenu<UIPlayMoney>
{
    public Label TxtName;
    public Label TxtPrice;

    private Action<PayResult, string>? _done;

    public static void Show(PaymentInfo payment, Action<PayResult, string> done)
    {
        DestroyInstance();
        var page = ShowPopup();
        page._done = done;
        page.TxtName.Text = payment.ProductName;
        page.TxtPrice.Text = ShelfItems.PayText(payment.Charge);
    }

    // The payment needs a result, however the popup is closed.
    protected override void OnInvisable() => ReportResult(PayResult.Cancel);

    [Control]
    private void OnClickTake()
    {
        ReportResult(PayResult.Success);
        Close();
    }

    private void ReportResult(PayResult result)
    {
        var done = _done;
        _done = null;
        done?.Invoke(result, "");
    }
}
