namespace Skirmish.Backend;

/// <summary>Random draws: the lottery, pieces of items, and the wheel.</summary>
public static class Lotteries
{
    private static Msg.CommonInfo Common => Tables.CommonCfgInfo;

    [RequestHandler(Msg.CSMsgID.ReqLottery)]
    public static Msg.CSRspLottery Draw(Player player, Msg.CSReqLottery request)
    {
        var option = Common.LotteryConsumes.FirstOrDefault(row => row.Index == request.Index)
            ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        player.Pay(option.Consumes);
        var reply = new Msg.CSRspLottery { Consumes = { option.Consumes } };
        for (var i = 0; i < option.LotteryCount; i++)
        {
            var prize = LotteryRules.Draw(player.Login.Lottery.Lucky, Random.Shared.NextDouble());
            player.Login.Lottery.Lucky = LotteryRules.LuckAfter(player.Login.Lottery.Lucky, prize);
            reply.LotteryAwards.Add(new Msg.CSDTLotteryAward { Index = prize.Index, Awards = { player.Give(prize.Awards) } });
        }
        reply.Lucky = player.Login.Lottery.Lucky;
        return reply;
    }

    /// <summary>Sells some pieces of an item, with a chance to get the complete item.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyPiece)]
    public static Msg.CSRspBuyPiece BuyPieces(Player player, Msg.CSReqBuyPiece request)
    {
        var lottery = Tables.GlobalCfgInfo.LotteryPieces.FirstOrDefault(row => row.Type == request.Type)
            ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        player.Pay(lottery.Consumes);
        var prize = LotteryRules.Pick(lottery.LotteryAwards, award => award.Weight, Random.Shared.NextDouble());
        return new()
        {
            Type = request.Type, Consumes = { lottery.Consumes },
            Awards = { player.Give(lottery.Awards) }, LotteryAwards = { player.Give(prize.Awards) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqWheelLottery)]
    public static Msg.CSRspWheelLottery TurnWheel(Player player, Msg.CSReqWheelLottery request)
    {
        var book = player.Server.Store.Get<ShopBook>(player.Id);
        if (request.WheelLotteryId != Common.WheelLotteryId || !CanTurnWheel(player.Server, book))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        book.WheelTurns++;
        var fields = Tables.Wheel.Datas.Take(LotteryRules.WheelFields).ToList();
        var field = LotteryRules.Pick(fields, field => field.Weight, Random.Shared.NextDouble());
        return new()
        {
            Index = (uint)fields.IndexOf(field) + 1, WheelLotteryId = request.WheelLotteryId, Awards = { player.Give(field.Awards) },
        };
    }

    internal static void BeginDay(Msg.CSRspLogin login)
    {
        foreach (var pieces in Tables.GlobalCfgInfo.LotteryPieces)
            (login.Piece ??= new()).LotteryPieces[(uint)pieces.Type] = pieces;
    }

    internal static void BeginWeek(GameServer server, Msg.CSRspLogin login) => server.Store.Get<ShopBook>(login.Id).WheelTurns = 0;

    /// <summary>Called at login, and when a week begins.</summary>
    internal static void NotifyWheel(Player player)
    {
        var book = player.Server.Store.Get<ShopBook>(player.Id);
        player.Push(new Msg.CSNtfWheelLottery
        {
            Id = Common.WheelLotteryId, CanLotto = CanTurnWheel(player.Server, book), AlreadyLotto = book.WheelTurns > 0,
            AlreadyLottoCnt = book.WheelTurns,
        });
    }

    private static bool CanTurnWheel(GameServer server, ShopBook book) => book.WheelTurns < Common.WheelLotteryCount
        && Sales.IsWithin(Common.WheelLotteryBeginTime, Common.WheelLotteryEndTime, server.Calendar.Now);
}
