namespace Skirmish.Client;

/// <summary>The price of the golden passport in real money, with the current discount and its remaining time.</summary>
public sealed class PassPrice : Component
{
    // In seconds. A discount may begin or end while the price is visible.
    private const float RefreshInterval = 0.25f;

    public Label TxtPrice;

    /// <summary>The price without the discount.</summary>
    public SceneNode ObjPre;
    public Label TxtPreValue;
    public SceneNode ObjDis;
    public Label TxtDis;
    public Label TxtRemain;

    private bool _isLuxury;
    private Action? _onPressed;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    private Msg.ChargeData? Charge => _isLuxury ? Passport.LuxUseChargeData : Passport.UseChargeData;

    public void Show(bool isLuxury, Action onPressed)
    {
        (_isLuxury, _onPressed) = (isLuxury, onPressed);
        Refresh();
        CancelDelays();
        Delay(Refresh, RefreshInterval, RefreshInterval);
    }

    private void Refresh()
    {
        var discount = Passport.GetDiscountState(!_isLuxury, out var fullPrice, out var price);
        SceneNode.SetActive(Passport.IsForMoney(_isLuxury) && Charge != null);
        TxtPrice.Text = ShelfItems.PayText(Charge);
        ObjDis.SetActive(price > 0 && price < fullPrice);
        ObjPre.SetActive(ObjDis.ActiveSelf);
        TxtPreValue.Text = Texts.Get("Mall_0", fullPrice);
        TxtDis.Text = fullPrice > 0 ? Localization.GetDiscountText((float)price / fullPrice, br: false, 0) : "";
        TxtRemain.Text = string.Join(" · ", new[] { ReasonOf(discount), RemainText }.Where(text => text != ""));
    }

    private static string ReasonOf(BattlePassportMgr.eBPDiscountState discount) => discount switch
    {
        BattlePassportMgr.eBPDiscountState.DiscountTicket => Texts.Get("WheelLottery_Dis"),
        BattlePassportMgr.eBPDiscountState.CommonDiscount => Texts.Get("BP_12"),
        _ => "",
    };

    private string RemainText => Passport.GetDiscountEnd(_isLuxury) is { } end
        ? Util.TimeToString(end - ServerClock.Instance.GetSvrDateTime(), maxPart: 2, bSimple: false)
        : "";

    [Control]
    private void OnPay()
    {
        if (Charge is { } charge)
            PayManager.Instance.StartPay(charge);
        _onPressed?.Invoke();
    }
}
