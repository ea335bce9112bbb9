using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>A player who buys things, and whose connection can be cut at any moment.</summary>
internal sealed class Customer : DailyPlayer, IHostActivity
{
    public Customer(TestHost host, string name) : base(host, name) => LobbyHost.Activity = this;

    /// <summary>The result that the simulated payment service returns.</summary>
    public AccountPayBridge.PayResult PaymentResult { get; set; } = AccountPayBridge.PayResult.Success;

    public Action? WhilePaying { get; set; }

    public bool IsConnected => Player.Lobby.Connected;

    public static long CountOf(Msg.ITEMTYPE type, int id = 0) => ItemStorage.Of(type)!.Count(id);

    public void Run(Func<bool> condition) => Host.Run(condition, 10);

    public void LoseConnection() => Player.Lobby.Disconnect();

    /// <summary>Runs an action, and returns what the player has gained or lost.</summary>
    public Dictionary<(Msg.ITEMTYPE Type, int Id), long> GetChanges(Action action)
    {
        var before = ItemCounts;
        RunAndWait(action);
        Host.Run(0.1);
        var after = ItemCounts;
        return before.Keys.Union(after.Keys)
            .ToDictionary(item => item, item => after.GetValueOrDefault(item) - before.GetValueOrDefault(item))
            .Where(item => item.Value != 0).ToDictionary();
    }

    public long GetChange(Action action, Msg.ITEMTYPE currency) => GetChanges(action).GetValueOrDefault((currency, 0));

    /// <summary>Orders goods, and pays if the server accepts the order.</summary>
    public void Pay(Msg.ChargeData charge)
    {
        if (Host.Request(Player, new Msg.CSReqApplyOrderId { GoodsId = charge.Id }).ApplyOrderId is { } order)
            Host.Request(Player, new Msg.CSReqReportOrderInfo { OrderId = order.OrderId, Info = """{"result":"0"}""" });
        Host.Run(0.1);
    }

    /// <summary>Lets the server execute a request, but loses its reply.</summary>
    public void LoseReply()
    {
        var before = Account.Clone();
        Player.Update(0);
        for (var i = 0; i < 100 && Account.Equals(before); i++)
        {
            Host.Server.Update();
            Thread.Sleep(1);
        }
        LoseConnection();
    }

    void IHostActivity.DoLogin(int channelId, bool isBinding) { }

    void IHostActivity.DoPay(string json)
    {
        WhilePaying?.Invoke();
        if (PaymentResult == AccountPayBridge.PayResult.Success)
            AccountPayBridge.Instance.OnPaySuccess("");
        else
            AccountPayBridge.Instance.OnPayCancel("");
    }
}
