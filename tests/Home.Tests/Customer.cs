using Skirmish.Lobby;

namespace Skirmish.Home.Tests;

/// <summary>Somebody who buys and pays, and whose link can be cut at any moment.</summary>
internal sealed class Customer : Regular, IPlatform
{
    public Customer(House house, string name) : base(house, name) => LobbyHost.Platform = this;

    /// <summary>What the player answers when he is asked for money.</summary>
    public PayResult Answer { get; set; } = PayResult.Success;

    public Action? WhilePaying { get; set; }

    public Msg.CHANELTYPE PayChannel => Msg.CHANELTYPE.Guest;

    public bool IsHere => Player.Lobby.Connected;

    public static long Has(Msg.ITEMTYPE type, int id = 0) => Holding.Of(type)!.Count(id);

    public void Run(Func<bool> isSo) => House.Run(isSo, 10);

    public void LoseLink() => Player.Lobby.Disconnect();

    /// <summary>What he has more, or less, when it is done.</summary>
    public Dictionary<(Msg.ITEMTYPE Type, int Id), long> Gains(Action wish)
    {
        var before = Things;
        Ask(wish);
        House.Run(0.1);
        var after = Things;
        return before.Keys.Union(after.Keys)
            .ToDictionary(thing => thing, thing => after.GetValueOrDefault(thing) - before.GetValueOrDefault(thing))
            .Where(thing => thing.Value != 0).ToDictionary();
    }

    public long Fetches(Action wish, Msg.ITEMTYPE currency) => Gains(wish).GetValueOrDefault((currency, 0));

    /// <summary>Orders it and says yes, if the house takes the order.</summary>
    public void Pay(Msg.ChargeData charge)
    {
        if (House.Ask(Player, new Msg.CSReqApplyOrderId { GoodsId = charge.Id }).ApplyOrderId is { } order)
            House.Ask(Player, new Msg.CSReqReportOrderInfo { OrderId = order.OrderId, Info = """{"result":"0"}""" });
        House.Run(0.1);
    }

    /// <summary>The house grants what was wished for, but nobody hears it.</summary>
    public void LoseReply()
    {
        var before = Account.Clone();
        Player.Update(0);
        for (var i = 0; i < 100 && Account.Equals(before); i++)
        {
            House.Home.Update();
            Thread.Sleep(1);
        }
        LoseLink();
    }

    void IPlatform.Pay(PaymentInfo payment, Action<PayResult, string> done)
    {
        WhilePaying?.Invoke();
        done(Answer, "");
    }
}
