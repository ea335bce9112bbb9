namespace Skirmish.Client;

/// <summary>Takes the place of a payment: tells what it would cost, and gives it for nothing.</summary>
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

    // However it is closed, the payment has to be answered.
    protected override void OnInvisable() => Answer(PayResult.Cancel);

    [Control]
    private void OnClickTake()
    {
        Answer(PayResult.Success);
        Close();
    }

    private void Answer(PayResult result)
    {
        var done = _done;
        _done = null;
        done?.Invoke(result, "");
    }
}
