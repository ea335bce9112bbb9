namespace Skirmish.Backend;

/// <summary>Each new tier brings an offer that is valid for one day.</summary>
internal static class RankOffers
{
    private const long DurationSeconds = Calendar.SecondsPerDay;

    /// <returns>Null unless the player has just reached a new tier.</returns>
    public static Msg.CSDTCupPackage? Make(GameServer server, Msg.CSRspLogin login)
    {
        var book = server.Store.Get<ShopBook>(login.Id);
        var rank = login.Stat.Cup;
        if (rank <= book.Rank || Tables.Charges.Datas.All(charge => charge.Type != Msg.CHARGE_TYPE.CupPackage || charge.Cup != rank))
            return null;
        book.Rank = rank;
        return login.CupPackage = new() { CupPackage = rank, PackageEndTime = server.Now + DurationSeconds };
    }
}
