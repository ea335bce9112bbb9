namespace Skirmish.Home;

/// <content>What can be bought for it.</content>
public static partial class Passport
{
    [Answer(Msg.CSMsgID.ReqBuyBattleStageCard)]
    public static Msg.CSRspBuyBattleStageCard BuyPass(Player player, Msg.CSReqBuyBattleStageCard ask)
    {
        var passport = player.Login.BattleStage;
        var price = (ask.IsRich ? Common.RichBattleStageCardConsume : Common.BattleStageCardConsume).FirstOrDefault();
        if (passport.UnLocked || price == null)
            throw new Refusal(Msg.RESULT.Fail);

        player.Pay(price);
        return new() { Consumes = { price }, Awards = { Unlock(player, ask.IsRich) } };
    }

    /// <summary>The pass is paid for. What comes with the richer one is returned.</summary>
    internal static IEnumerable<Msg.Award> Unlock(Player player, bool isRich)
    {
        player.Login.BattleStage.UnLocked = true;
        return isRich ? player.Give(Common.RichBattleStageCardAward) : [];
    }

    /// <summary>Pays for the medals that are missing.</summary>
    [Answer(Msg.CSMsgID.ReqBuyBattleStageLevel)]
    public static Msg.CSRspBuyBattleStageLevel BuyLevels(Player player, Msg.CSReqBuyBattleStageLevel ask)
    {
        var passport = player.Login.BattleStage;
        var levels = Tables.PassportLevels.Datas.Where(row => row.Lvl > passport.Lvl && row.Lvl <= ask.Level).ToList();
        if (levels.Count == 0 || levels[^1].Lvl != ask.Level)
            throw new Refusal(Msg.RESULT.Fail);

        var medals = levels.Sum(row => row.Medal) - passport.Medal;
        var sum = (int)Math.Min(int.MaxValue, Common.MedalPrice.Para[0] * medals);
        var price = new Msg.Consume { Type = Common.MedalPrice.Type, Para = { sum } };
        player.Pay(price);
        (passport.Lvl, passport.Medal) = (ask.Level, 0);
        return new() { Level = ask.Level, Consumes = { price } };
    }

    /// <summary>For medals that were left above the last level.</summary>
    [Answer(Msg.CSMsgID.ReqBuyBattleStageGoods)]
    public static Msg.CSRspBuyBattleStageGoods BuyGoods(Player player, Msg.CSReqBuyBattleStageGoods ask)
    {
        var passport = player.Login.BattleStage;
        if (Tables.PassportGoods.Datas.FirstOrDefault(row => row.Id == ask.Id) is not { } goods || passport.TradeMedal < goods.Medal)
            throw new Refusal(Msg.RESULT.NotEnoughMoney);

        passport.TradeMedal -= goods.Medal;
        return new() { Id = ask.Id, Awards = { player.Give(goods.Awards) } };
    }
}
