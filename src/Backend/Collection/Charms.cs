namespace Skirmish.Backend;

/// <summary>Charms: how players get, upgrade and sell them.</summary>
public static class Charms
{
    /// <summary>Sells a chest with charms. The price depends on the player's tier.</summary>
    [RequestHandler(Msg.CSMsgID.ReqOpenCrystalBox)]
    public static Msg.CSRspOpenCrystalBox OpenChest(Player player)
    {
        var price = Tables.GetDan(Math.Max(1, player.Login.Stat.Cup))?.Consumes ?? throw new RequestRejectedException(Msg.RESULT.Fail);
        player.Pay(price);
        return new() { Consumes = { price }, Awards = { player.Give(Chests.Award(Tables.CommonCfgInfo.CrystalBoxId)) } };
    }

    [RequestHandler(Msg.CSMsgID.ReqUpgradeCrystal)]
    public static Msg.CSRspUpgradeCrystal Upgrade(Player player, Msg.CSReqUpgradeCrystal request)
    {
        var rune = Find(player, request.Id);
        if (Tables.GetRune(rune.Id) is not { } row || Tables.GetRuneUpgrade(row.Quality, rune.Lvl + 1) is not { } cost)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (rune.Count < cost.PieceCount)
            throw new RequestRejectedException(Msg.RESULT.NotEnoughMoney);

        player.Pay(cost.Consumes);
        rune.Count -= cost.PieceCount;
        rune.Lvl++;
        var login = player.Login;
        Purse.AddExperience(login, cost.AddExp);
        return new()
        {
            Id = rune.Id, PieceCount = cost.PieceCount, Consumes = { cost.Consumes }, AddExp = cost.AddExp,
            Lvl = login.Base.Lvl, Exp = login.Base.Exp, CrystalSlotsCount = login.CrystalPages.CrystalSlotsCount,
        };
    }

    /// <summary>Sells all pieces of charms that have reached the highest level.</summary>
    [RequestHandler(Msg.CSMsgID.ReqConvertCrystal)]
    public static Msg.CSRspConvertCrystal Convert(Player player)
    {
        uint coins = 0;
        foreach (var rune in player.Login.CrystalList?.Items ?? [])
        {
            if (Tables.GetRune(rune.Id) is not { } row || rune.Lvl < Tables.GetRuneMaxLevel(row.Quality))
                continue;
            coins += rune.Count * Tables.GetRunePiecePrice(row.Quality);
            rune.Count = 0;
        }
        if (coins == 0)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        return new() { Awards = { player.Give(new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { (int)coins } }) } };
    }

    /// <summary>
    /// The charms that the player can get from chests and from the <see cref="RuneStall"/>: those of their level, and of each league
    /// tier that they have reached.
    /// </summary>
    internal static IReadOnlyList<Msg.CrystalData> AvailableTo(Msg.CSRspLogin login) =>
    [
        .. Tables.GetOpenRunes(login.Base.Lvl),
        .. Tables.Dans.Datas.Where(dan => dan.Score <= login.Stat.MaxMMR).SelectMany(dan => Tables.ReadRunes(dan.Info)),
    ];

    internal static Msg.CSDTCrystalItem Find(Player player, uint id) =>
        player.Login.CrystalList?.Items.FirstOrDefault(rune => rune.Id == id) ?? throw new RequestRejectedException(Msg.RESULT.Fail);
}
