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

    // What the platform said, until the server knows it.
    private readonly Queue<Msg.CSReqReportOrderInfo> _reports = new();

    private uint _lastPayProductId;
    private double _lastPayTime;
    private double _deliveredBy;

    public enum PayPhase { Start, KeepOnline, GenerateOrder, Paying, PayFinish, WaitDeliver, Finish }

    /// <summary>Without it nothing is offered for real money.</summary>
    public static bool PayOpened => GlobalConfig.Instance.TagAndroidPayOpen;

    /// <summary>The payment under way.</summary>
    public PaymentInfo? PayInfo { get; private set; }

    public override void Initialize()
    {
        base.Initialize();
        SelfPlayerInfo.Instance.LoginCallback.Add(Report);
        Every(1, WatchDelivery);
    }

    public void StartPay(Msg.ChargeData charge)
    {
        var isBusy = Server.IsAsked(Msg.CSMsgID.ReqApplyOrderId);
        if (!PayOpened || isBusy || TellMinors() || !CheckCanPayLimitProduct(charge.Id, showTips: true))
            return;
        var payment = PayInfo = new(charge, SelfPlayerInfo.Instance.GetSvrDateTime()) { Phase = PayPhase.GenerateOrder };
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
        _reports.Enqueue(new() { OrderId = payment.OrderName, Info = JsonSerializer.Serialize(info) });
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

    // Money that was paid must not be forgotten because the link was gone for a moment.
    private void Report()
    {
        if (!_reports.TryPeek(out var report))
            return;
        Server.Fetch(report, told =>
        {
            if (!told || !_reports.TryPeek(out var first) || first != report)
                return;
            _reports.Dequeue();
            Report();
        });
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
        ClearPayInfo();
        if (_lastPayProductId == pay.GoodsId)
            _lastPayProductId = 0;
        Tip("Pay_PaySuccess");
    }
}
