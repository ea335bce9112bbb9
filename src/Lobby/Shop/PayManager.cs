using System.Text.Json;

namespace Skirmish.Lobby;

/// <summary>
/// Buys with real money, one thing at a time: the server gives an order, the platform takes the money, the server hears of it and
/// delivers.
/// </summary>
public sealed class PayManager : Manager<PayManager>
{
    private const float Patience = 15;

    // The same thing twice within so many seconds is a mistake.
    private const double Pause = 5;

    private const string MinorsTold = "__nonage_pay_prompt__";

    private const string Unreported = "__unreported_payments__";

    // Orders that the server wanted to hear nothing of. They wait for the next time somebody signs in, and keep nothing else back.
    private readonly HashSet<string> _refused = [];

    private uint _lastPayProductId;
    private double _lastPayTime;
    private double _deliveredBy;

    public enum PayPhase { Start, KeepOnline, GenerateOrder, Paying, PayFinish, WaitDeliver, Finish }

    /// <summary>Without it nothing is offered for real money.</summary>
    public static bool PayOpened => GlobalConfig.Instance.TagAndroidPayOpen;

    /// <summary>What the platform said of orders, until the server knows it. It belongs to the account that has ordered.</summary>
    private static Dictionary<string, string> Reports
    {
        get
        {
            try
            {
                return JsonSerializer.Deserialize<Dictionary<string, string>>(
                    Uri.UnescapeDataString(AccountProfile.GetProfileString(Unreported, "{}"))) ?? [];
            }
            catch (JsonException e)
            {
                Log.Exception(e, "Which payments were reported is not known any more");
                return [];
            }
        }
        set
        {
            AccountProfile.SetProfileString(Unreported, Uri.EscapeDataString(JsonSerializer.Serialize(value)));
            AccountProfile.Save();
        }
    }

    /// <summary>The payment under way.</summary>
    public PaymentInfo? PayInfo { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        SelfPlayerInfo.Instance.LogoutCallback.Add(ClearPayInfo);
        SelfPlayerInfo.Instance.LoginCallback.Add(() =>
        {
            _refused.Clear();
            Report();
        });
        Every(1, WatchDelivery);
    }

    public void StartPay(Msg.ChargeData charge)
    {
        var isBusy = Server.IsAsked(Msg.CSMsgID.ReqApplyOrderId);
        if (!PayOpened || isBusy || TellMinors() || !CheckCanPayLimitProduct(charge.Id, showTips: true))
            return;
        var payment = PayInfo = new(charge, ServerClock.Instance.GetSvrDateTime()) { Phase = PayPhase.GenerateOrder };
        var order = new Msg.CSReqApplyOrderId { GoodsId = charge.Id, ChannelType = LobbyHost.Platform.PayChannel };
        Server.AskAndWait<Msg.CSRspApplyOrderId>(order, rsp => Pay(payment, rsp), refused: _ => "Pay_GenOrderFail");
    }

    /// <summary>
    /// In Japan whoever may be under age is told to ask at home, once and before he can pay. True if he is told now.
    /// </summary>
    public static bool TellMinors()
    {
        if (Texts.Language != "Japanese" || AccountProfile.GetProfileInt(MinorsTold, 0) != 0)
            return false;
        LobbyHost.Ui.Tell(Texts.Get("Pay_Nonage_Title"), Texts.Get("Pay_Nonage_Des"));
        AccountProfile.SetProfileInt(MinorsTold, 1);
        AccountProfile.Save();
        return true;
    }

    /// <summary>False while the last payment for the same thing may still be under way.</summary>
    public bool CheckCanPayLimitProduct(uint productId, bool showTips)
    {
        if (productId != _lastPayProductId || Clock.RealTime - _lastPayTime >= Pause)
            return true;
        if (showTips)
            Tip("Pay_WaittingResult");
        return false;
    }

    /// <summary>Nobody waits for it any more. If it was paid, it is delivered all the same.</summary>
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
        LobbyHost.Platform.Pay(payment, (result, text) => Finish(payment, result, text));
    }

    private void Finish(PaymentInfo payment, PayResult result, string text)
    {
        var info = new Dictionary<string, string> { ["result"] = $"{(int)result}" };
        if (text != "")
            info["msg"] = text;
        Reports = new(Reports) { [payment.OrderName] = JsonSerializer.Serialize(info) };
        Report();

        if (result is PayResult.Success or PayResult.Unknown)
            (_lastPayProductId, _lastPayTime) = (payment.ProductId, Clock.RealTime);
        if (result == PayResult.Success)
        {
            (payment.Phase, _deliveredBy) = (PayPhase.WaitDeliver, Clock.RealTime + Patience);
            return;
        }
        if (payment == PayInfo)
            ClearPayInfo();
        Tip($"Pay_Pay{result}", text);
    }

    // Money that was paid must not be forgotten because the link was gone for a moment, or the program ended.
    private void Report()
    {
        var order = Reports.Keys.FirstOrDefault(order => !_refused.Contains(order));
        if (order == null)
            return;
        Server.Fetch(new Msg.CSReqReportOrderInfo { OrderId = order, Info = Reports[order] }, told =>
        {
            if (told)
                Reports = new(Reports.Where(report => report.Key != order));
            if (told || _refused.Contains(order))
                Report();
        }, refused: _ => _refused.Add(order));
    }

    private void WatchDelivery()
    {
        if (PayInfo?.Phase != PayPhase.WaitDeliver || Clock.RealTime < _deliveredBy)
            return;
        Tip("Pay_TimeOut");
        ClearPayInfo();
    }

    [OnMessage]
    private void NtfDeliver(Msg.CSNtfPay pay)
    {
        if (PayInfo?.OrderName == pay.OrderId)
            ClearPayInfo();
        if (_lastPayProductId == pay.GoodsId)
            _lastPayProductId = 0;
        Tip("Pay_PaySuccess");
    }
}
