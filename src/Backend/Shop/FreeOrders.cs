using System.Security.Cryptography;
using System.Text.Json;

namespace Skirmish.Backend;

/// <summary>
/// Handles orders of goods with a price in real money, which is never charged. The client asks whether the player wants the goods for
/// free. If it reports a yes, the player gets them, and the server notes what they would have cost.
/// </summary>
public static class FreeOrders
{
    // Limits the stored orders, because some are never confirmed.
    private const int MaxOrders = 20;

    // Replaces the id of the goods when an order is settled.
    private const uint Settled = 0;

    [RequestHandler(Msg.CSMsgID.ReqApplyOrderId)]
    public static Msg.CSRspApplyOrderId Order(Player player, Msg.CSReqApplyOrderId request)
    {
        var charge = Tables.Charges.Datas.FirstOrDefault(charge => charge.Id == request.GoodsId);
        if (charge == null || !CanOrder(player.Login, charge))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (charge.Type == Msg.CHARGE_TYPE.CupPackage && player.Login.CupPackage.PackageEndTime <= player.Server.Now)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (Passport.IsPass(charge))
            Passport.CheckOffer(player, charge);
        var orders = player.Account.UnpaidGoods;
        if (orders.Count >= MaxOrders)
        {
            foreach (var dropped in orders.OrderBy(order => order.Value != Settled).Take(MaxOrders / 2).ToList())
                orders.Remove(dropped.Key);
        }
        var order = Convert.ToHexString(RandomNumberGenerator.GetBytes(8));
        orders.Add(order, request.GoodsId);
        return new() { OrderId = order, GoodsId = request.GoodsId };
    }

    // After a connection loss, an order may be reported twice. Goods that are sold only once may have been ordered twice.
    [RequestHandler(Msg.CSMsgID.ReqReportOrderInfo)]
    public static void Deliver(Player player, Msg.CSReqReportOrderInfo request)
    {
        // The order may be from another server. The client keeps a report that is rejected.
        var orders = player.Account.UnpaidGoods;
        if (!orders.TryGetValue(request.OrderId, out var id))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        orders[request.OrderId] = Settled;
        if (id == Settled || !IsPaid(request.Info))
            return;
        var charge = Tables.Charges.Datas.First(charge => charge.Id == id);
        if (!CanOrder(player.Login, charge))
            return;
        var delivery = new Msg.CSNtfPay { OrderId = request.OrderId, GoodsId = id, Rmb = charge.Rmb };
        DeliverGoods(player, charge, delivery);
        player.Push(delivery);
        ProgressTracker.Apply(player.Server, player.Account, ProgressEvent.Of(Msg.CONDTYPE.Charge, charge.Rmb));
        VipLevels.AddPayment(player, charge);
        FirstPayments.AddPayment(player, charge.Rmb);
    }

    private static bool CanOrder(Msg.CSRspLogin login, Msg.ChargeData charge) => charge.Type switch
    {
        Msg.CHARGE_TYPE.Shop => !Mall.IsSoldOut(login, OfferFor(charge), 1),
        Msg.CHARGE_TYPE.CupPackage => login.CupPackage?.CupPackage == charge.Cup,
        _ => !Passport.IsPass(charge) || !login.BattleStage.UnLocked,
    };

    /// <summary>True if the offer is not sold for the game's own currencies.</summary>
    internal static bool HasRealPrice(Msg.ShopData offer) => ChargeFor(offer) != null;

    private static Msg.ChargeData? ChargeFor(Msg.ShopData offer) =>
        Tables.Charges.Datas.FirstOrDefault(charge => charge.Type == Msg.CHARGE_TYPE.Shop && charge.PrivateData == offer.Id);

    private static Msg.ShopData OfferFor(Msg.ChargeData charge) => Tables.Shop.Datas.First(offer => offer.Id == charge.PrivateData);

    private static void DeliverGoods(Player player, Msg.ChargeData charge, Msg.CSNtfPay delivery)
    {
        // Bonus diamonds are given as an award.
        delivery.Diamond = Sales.DiamondsOf(charge);
        player.Login.Base.Diamond += delivery.Diamond;
        if (charge.GiveDiamond > 0)
            delivery.Awards.Add(player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Diamond, Para = { (int)charge.GiveDiamond } }));
        delivery.Awards.Add(player.Give(charge.GiveDatas.Select(present => present.Award)));
        delivery.TotalDiamond = player.Login.Base.Diamond;

        switch (charge.Type)
        {
            case Msg.CHARGE_TYPE.Monthcard:
                var vip = player.Login.Vip ??= new();
                vip.MonthCardEndTime = Math.Max(player.Server.Now, vip.MonthCardEndTime) + charge.MonthCardDays * Calendar.SecondsPerDay;
                delivery.MonthCardEndTime = vip.MonthCardEndTime;
                break;

            case Msg.CHARGE_TYPE.Shop:
                delivery.Awards.Add(Mall.Deliver(player, OfferFor(charge), 1));
                break;

            case Msg.CHARGE_TYPE.CupPackage:
                player.Login.CupPackage = new();
                break;

            case var _ when Passport.IsPass(charge):
                Passport.Deliver(player, charge, delivery);
                break;
        }
    }

    private static bool IsPaid(string report)
    {
        try
        {
            return JsonSerializer.Deserialize<Dictionary<string, string>>(report)?.GetValueOrDefault("result") == "0";
        }
        catch (JsonException)
        {
            return false;
        }
    }
}
