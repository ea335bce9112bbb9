namespace Skirmish.Backend;

/// <summary>After several defeats in a row, the player can buy a cheap package.</summary>
internal static class LossStreakOffer
{
    private const uint MinLosses = 3;
    private const long DurationSeconds = Calendar.SecondsPerDay;

    private static Msg.ShopData Offer => Tables.Shop.Datas.First(row => row.Type == Msg.GOODSTYPE.StreakFail);

    /// <returns>The offer, if the player has now lost enough battles in a row and may still buy the package. Otherwise null.</returns>
    public static Msg.CSDTStreakFailPackage? AddBattle(GameServer server, Msg.CSRspLogin login, bool won)
    {
        var book = server.Store.Get<ShopBook>(login.Id);
        book.Lost = won ? 0 : book.Lost + 1;
        if (book.Lost < MinLosses || Mall.IsSoldOut(login, Offer, 1))
            return null;
        book.Lost = 0;
        return login.StreakFailPackage = new() { CanBuyPackage = true, PackageEndTime = server.Now + DurationSeconds };
    }

    public static void Use(Player player)
    {
        if (player.Login.StreakFailPackage is not { CanBuyPackage: true } offer || offer.PackageEndTime <= player.Server.Now)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        player.Login.StreakFailPackage = new() { BuyPackageCount = offer.BuyPackageCount + 1 };
    }
}
