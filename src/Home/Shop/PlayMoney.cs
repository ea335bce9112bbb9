using System.Security.Cryptography;

namespace Skirmish.Home;

/// <summary>
/// In a house nobody pays with real money. The game asks whether the player would like it for nothing; when it reports a yes, the
/// goods are his.
/// </summary>
public static class PlayMoney
{
    [Answer(Msg.CSMsgID.ReqApplyOrderId)]
    public static Msg.CSRspApplyOrderId Order(Player player, Msg.CSReqApplyOrderId ask)
    {
        var order = Convert.ToHexString(RandomNumberGenerator.GetBytes(8));
        player.Account.UnpaidGoods.Add(order, ask.GoodsId);
        return new() { OrderId = order, GoodsId = ask.GoodsId };
    }

    [Answer(Msg.CSMsgID.ReqReportOrderInfo)]
    public static void Deliver(Player player, Msg.CSReqReportOrderInfo ask)
    {
        if (!player.Account.UnpaidGoods.Remove(ask.OrderId, out var id) || !ask.Info.Contains("\"result\":\"0\""))
            return;
        var goods = Tables.Charges.Datas.First(charge => charge.Id == id);
        player.Login.Base.Diamond += goods.Diamond;
        player.Push(Msg.CSMsgID.NtfPay, new() { Pay = new() { OrderId = ask.OrderId, GoodsId = id, Diamond = goods.Diamond } });
    }
}
