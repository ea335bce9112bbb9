namespace Skirmish.Backend;

/// <summary>Lantern tickets, which some game modes cost.</summary>
public static class Tickets
{
    [RequestHandler(Msg.CSMsgID.ReqBuyTicket)]
    public static Msg.CSRspBuyTicket Buy(Player player, Msg.CSReqBuyTicket request)
    {
        var common = Tables.CommonCfgInfo;
        var price = Mall.PriceIn(common.BuyTicketConsumes, request.Type);
        player.Pay(price);
        return new() { Type = request.Type, Consumes = { price }, Awards = { AddTickets(player, common.BuyTicketCount) } };
    }

    /// <summary>The free tickets of the day.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetTicket)]
    public static Msg.CSRspGetTicket TakeFree(Player player)
    {
        if (player.Login.Ticket.IsGetTodayTicket)
            throw new RequestRejectedException(Msg.RESULT.TimeCd);
        player.Login.Ticket.IsGetTodayTicket = true;
        return new() { Awards = { AddTickets(player, Tables.GetFreeTickets(player.Login.Vip.Lvl)) } };
    }

    private static Msg.Award AddTickets(Player player, uint count)
    {
        var award = new Msg.Award { Type = Msg.ITEMTYPE.Ticket, Para = { (int)count } };
        Purse.Give(player.Login, award);
        return award;
    }
}
