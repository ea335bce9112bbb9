namespace Skirmish.Client;

/// <summary>A button with a price in real money. Pressing it starts the payment.</summary>
public sealed class PayButton : Component
{
    public Label TxtPrice;

    private Msg.ChargeData? _charge;

    public void Show(Msg.ChargeData charge)
    {
        _charge = charge;
        TxtPrice.Text = ShelfItems.PayText(charge);
    }

    [Control]
    private void OnPay()
    {
        if (_charge != null)
            PayManager.Instance.StartPay(_charge);
    }
}
