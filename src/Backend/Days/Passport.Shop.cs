namespace Skirmish.Backend;

/// <content>What players can buy for their passport.</content>
public static partial class Passport
{
    [RequestHandler(Msg.CSMsgID.ReqBuyBattleStageCard)]
    public static Msg.CSRspBuyBattleStageCard BuyPass(Player player, Msg.CSReqBuyBattleStageCard request)
    {
        var passport = player.Login.BattleStage;
        var price = (request.IsRich ? Common.RichBattleStageCardConsume : Common.BattleStageCardConsume).FirstOrDefault();
        if (passport.UnLocked || price == null)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        player.Pay(price);
        return new() { Consumes = { price }, Awards = { Unlock(player, request.IsRich) } };
    }

    internal static bool IsPass(Msg.ChargeData charge) =>
        IsRich(charge) || HasCoupon(charge) || charge.Type == Msg.CHARGE_TYPE.BattleStageCard;

    /// <summary>Some prices are valid for a limited time, others require a coupon.</summary>
    internal static void CheckOffer(Player player, Msg.ChargeData charge)
    {
        if (!Sales.IsWithin(charge.LimitBeginTime, charge.LimitEndTime, player.Server.Calendar.Now))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (HasCoupon(charge))
            Purchase.CheckCoupon(player, charge.PrivateData);
    }

    /// <summary>Called when the golden passport is paid for. Also takes the coupon, if the price requires one.</summary>
    internal static void Deliver(Player player, Msg.ChargeData charge, Msg.CSNtfPay delivery)
    {
        if (HasCoupon(charge))
            delivery.Consumes.Add(new Msg.Consume { Type = Msg.ITEMTYPE.DiscountTicket, Para = { (int)charge.PrivateData } });
        player.Pay(delivery.Consumes);
        delivery.Awards.Add(Unlock(player, IsRich(charge)));
    }

    /// <summary>Raises the passport to the requested level. The price depends on the medals that are missing for it.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyBattleStageLevel)]
    public static Msg.CSRspBuyBattleStageLevel BuyLevels(Player player, Msg.CSReqBuyBattleStageLevel request)
    {
        var passport = player.Login.BattleStage;
        if (request.Level <= passport.Lvl || request.Level > Tables.GetMaxPassportLevel(player.Login.Stat.CurSeason)
            || player.HasSeasonJustChanged)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var price = PassportRules.PriceOf(passport.Lvl, passport.Medal, request.Level);
        player.Pay(price);
        (passport.Lvl, passport.Medal) = (request.Level, 0);
        return new() { Level = request.Level, Consumes = { price } };
    }

    /// <summary>Sells goods for the medals that the player has earned above the highest level.</summary>
    [RequestHandler(Msg.CSMsgID.ReqBuyBattleStageGoods)]
    public static Msg.CSRspBuyBattleStageGoods BuyGoods(Player player, Msg.CSReqBuyBattleStageGoods request)
    {
        var passport = player.Login.BattleStage;
        if (Tables.PassportGoods.Datas.FirstOrDefault(row => row.Id == request.Id) is not { } goods || passport.TradeMedal < goods.Medal)
            throw new RequestRejectedException(Msg.RESULT.NotEnoughMoney);

        passport.TradeMedal -= goods.Medal;
        return new() { Id = request.Id, Awards = { player.Give(goods.Awards) } };
    }

    /// <returns>The awards of the more expensive pass.</returns>
    private static IEnumerable<Msg.Award> Unlock(Player player, bool isRich)
    {
        player.Login.BattleStage.UnLocked = true;
        return isRich ? player.Give(Common.RichBattleStageCardAward) : [];
    }

    private static bool IsRich(Msg.ChargeData charge) =>
        charge.Type is Msg.CHARGE_TYPE.RichBattleStageCard or Msg.CHARGE_TYPE.RichBattleStageCardDiscount;

    private static bool HasCoupon(Msg.ChargeData charge) =>
        charge.Type is Msg.CHARGE_TYPE.BattleStageCardDiscount or Msg.CHARGE_TYPE.RichBattleStageCardDiscount;
}
