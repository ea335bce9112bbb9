namespace Skirmish.Backend;

/// <summary>Gold that accumulates until the player collects it.</summary>
public static class GoldMine
{
    [RequestHandler(Msg.CSMsgID.ReqMoneyAccumulate)]
    public static Msg.CSRspMoneyAccumulate Collect(Player player)
    {
        var (login, now) = (player.Login, player.Server.Now);
        var gold = login.MoneyAccumulate == null ? 0 : GoldOf(login.MoneyAccumulate, now);
        login.MoneyAccumulate = Begin(login, now);
        return new() { Awards = { player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { gold } }) } };
    }

    /// <summary>Starts a new period. Its rate depends on the player's tier and VIP level at this time.</summary>
    internal static Msg.CSDTMoneyAccumulate Begin(Msg.CSRspLogin login, long now) => new()
    {
        StartTime = now,
        Cup = League.TierOf(login.Stat.MMR),
        VipLvl = login.Vip?.Lvl ?? 0,
    };

    private static int GoldOf(Msg.CSDTMoneyAccumulate mine, long now)
    {
        var seconds = Math.Clamp(now - mine.StartTime - 1, 0, Tables.CommonCfgInfo.MoneyAccumulateMaxTime);
        return GoldMineRules.GoldIn(seconds, mine.Cup, mine.VipLvl);
    }
}
