using System.Text.Json;

namespace Skirmish.Lobby;

/// <summary>
/// Purchases with real money, one at a time. The server creates an order, the platform takes the payment, the client reports the
/// result to the server, and the server delivers.
/// </summary>
public sealed class PayManager : Manager<PayManager>
{
    private const float DeliveryTimeout = 15;

    // In seconds. A second payment for the same product within this time is treated as a mistake.
    private const double RepeatDelay = 5;

    private const string MinorsNoticeKey = "__nonage_pay_prompt__";

    private const string UnreportedKey = "__unreported_payments__";

    // Orders that have been reported since the login. A report that the server rejects or ignores is repeated after the next login, and
    // does not block the others until then.
    private readonly HashSet<string> _triedOrders = [];

    private uint _lastPayProductId;
    private double _lastPayTime;
    private double _deliveryDeadline;

    public enum PayPhase { Start, KeepOnline, GenerateOrder, Paying, PayFinish, WaitDeliver, Finish }

    /// <summary>If false, nothing is offered for real money.</summary>
    public static bool PayOpened => GlobalConfig.Instance.TagAndroidPayOpen;

    private static AccountPayBridge Platform => AccountPayBridge.Instance;

    /// <summary>
    /// Results of payments that have not been reported to the server yet, by order. They are stored for the account that has
    /// ordered.
    /// </summary>
    private static Dictionary<string, string> Reports
    {
        get
        {
            try
            {
                return JsonSerializer.Deserialize<Dictionary<string, string>>(
                    Uri.UnescapeDataString(AccountProfile.GetProfileString(UnreportedKey, "{}"))) ?? [];
            }
            catch (JsonException e)
            {
                Log.Exception(e, "The unreported payments cannot be read");
                return [];
            }
        }
        set
        {
            AccountProfile.SetProfileString(UnreportedKey, Uri.EscapeDataString(JsonSerializer.Serialize(value)));
            AccountProfile.Save();
        }
    }

    /// <summary>The current payment.</summary>
    public PaymentInfo? PayInfo { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        SelfPlayerInfo.Instance.LogoutCallback.Add(ClearPayInfo);
        SelfPlayerInfo.Instance.LoginCallback.Add(() =>
        {
            _triedOrders.Clear();
            Report();
        });
        Every(1, WatchDelivery);
    }

    public void StartPay(Msg.ChargeData charge)
    {
        var isBusy = Server.IsPending(Msg.CSMsgID.ReqApplyOrderId);
        if (!PayOpened || isBusy || ShowMinorsNotice() || !CheckCanPayLimitProduct(charge.Id, showTips: true))
            return;
        var payment = PayInfo = new(charge, ServerClock.Instance.GetSvrDateTime()) { Phase = PayPhase.GenerateOrder };
        var order = new Msg.CSReqApplyOrderId
        {
            GoodsId = charge.Id, ChannelType = (Msg.CHANELTYPE)Platform.GetPayChannelId(), Data = Platform.GetPaySignData(payment) ?? "",
        };
        Server.RequestAndWait<Msg.CSRspApplyOrderId>(
            order, rsp => Pay(payment, rsp), refused: _ => "Pay_GenOrderFail", noReply: "Pay_GenOrderTimeout");
    }

    /// <summary>
    /// Before their first payment, players with Japanese texts are told to ask their parents if they are under age. Returns true if the
    /// message is shown now.
    /// </summary>
    public static bool ShowMinorsNotice()
    {
        if (Texts.Language != "Japanese" || AccountProfile.GetProfileInt(MinorsNoticeKey, 0) != 0)
            return false;
        LobbyHost.Ui.ShowMessage(Texts.Get("Pay_Nonage_Title"), Texts.Get("Pay_Nonage_Des"));
        AccountProfile.SetProfileInt(MinorsNoticeKey, 1);
        AccountProfile.Save();
        return true;
    }

    /// <summary>False while an earlier payment for the same product may still be in progress.</summary>
    public bool CheckCanPayLimitProduct(uint productId, bool showTips)
    {
        if (productId != _lastPayProductId || Clock.RealTime - _lastPayTime >= RepeatDelay)
            return true;
        if (showTips)
            Tip("Pay_WaittingResult");
        return false;
    }

    /// <summary>Stops waiting for the payment. If it was made, it is delivered anyway.</summary>
    public void ClearPayInfo() => PayInfo = null;

    private static void Tip(string key, params object[] args) => LobbyHost.Ui.Tip(Texts.Get(key, args));

    private void Pay(PaymentInfo payment, Msg.CSRspApplyOrderId? order)
    {
        if (order == null || payment != PayInfo)
        {
            if (payment == PayInfo)
                ClearPayInfo();
            return;
        }
        (payment.OrderName, payment.CallbackUrl, payment.PayInfo) = (order.OrderId, order.PayCallBackURI, order.Data);
        payment.Phase = PayPhase.Paying;
        Platform.Pay(payment, (result, text) => Finish(payment, result, text));
    }

    private void Finish(PaymentInfo payment, AccountPayBridge.PayResult result, string text)
    {
        if (Platform.CurrentChannelId is (int)Msg.CHANELTYPE.Qq or (int)Msg.CHANELTYPE.Wx)
            CheckBalance(result);
        var info = new Dictionary<string, string> { ["result"] = $"{(int)result}" };
        if (text != "")
            info["msg"] = text;
        Reports = new(Reports) { [payment.OrderName] = JsonSerializer.Serialize(info) };
        Report();

        if (result is AccountPayBridge.PayResult.Success or AccountPayBridge.PayResult.Unknown)
            (_lastPayProductId, _lastPayTime) = (payment.ProductId, Clock.RealTime);
        if (result == AccountPayBridge.PayResult.Success)
        {
            (payment.Phase, _deliveryDeadline) = (PayPhase.WaitDeliver, Clock.RealTime + DeliveryTimeout);
            return;
        }
        if (payment == PayInfo)
            ClearPayInfo();
        Tip($"Pay_Pay{result}", text);
    }

    // These platforms store the player's diamonds themselves.
    private static void CheckBalance(AccountPayBridge.PayResult result)
    {
        if (result == AccountPayBridge.PayResult.Unknown)
            LobbyHost.Ui.ShowMessage(Texts.Get("Prompt"), Texts.Get("Pay_Ysdk_UnknownResult"));
        else if (result == AccountPayBridge.PayResult.Success)
            Server.Fetch(new Msg.CSReqQueryDiamondBalance { Params = { Platform.AuthInfoDict } });
    }

    // Results are stored until the server has received them, so that a payment is not lost if the connection breaks or the program ends.
    private void Report()
    {
        var order = Reports.Keys.FirstOrDefault(order => !_triedOrders.Contains(order));
        if (order == null || Server.IsPending(Msg.CSMsgID.ReqReportOrderInfo))
            return;
        _triedOrders.Add(order);
        Server.Fetch(new Msg.CSReqReportOrderInfo { OrderId = order, Info = Reports[order] }, received =>
        {
            if (received)
                Reports = new(Reports.Where(report => report.Key != order));
            Report();
        });
    }

    private void WatchDelivery()
    {
        if (PayInfo?.Phase != PayPhase.WaitDeliver || Clock.RealTime < _deliveryDeadline)
            return;
        Tip("Pay_TimeOut");
        ClearPayInfo();
    }

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        if (PayInfo?.ProductId == pay.GoodsId)
            ClearPayInfo();
        if (_lastPayProductId == pay.GoodsId)
            _lastPayProductId = 0;
        Tip("Pay_PaySuccess");
    }
}
