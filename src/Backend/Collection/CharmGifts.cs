/*
 * Runs the exchange of charm pieces between players. RequestPieces stores a wish, stamps the time
 * on the player's login data and lets random neighbours give first; Donate then adds pieces from
 * other players until the wish is full. Both use AddPiece, which counts the gift and puts the
 * piece into the recipient's bag at once. A wish is never deleted: IsRequesting decides from the
 * time stamp whether it is still open, and the next request replaces it.
 */
namespace Skirmish.Backend;

/// <summary>
/// Twice a day, players can ask for pieces of a charm. Neighbours give some at once, friends when they see the request. It ends when the
/// player can ask again.
/// </summary>
public static class CharmGifts
{
    /// <summary>Seconds between two requests.</summary>
    internal const uint RequestInterval = 12 * 60 * 60;

    private const int NeighbourDonors = 2;
    private const int DonationReward = 20;

    [RequestHandler(Msg.CSMsgID.ReqRequestCrystal)]
    public static Msg.CSRspRequestCrystal RequestPieces(Player player, Msg.CSReqRequestCrystal request)
    {
        Charms.Find(player, request.CrystalId);
        // The player's league tier sets how many pieces of this quality can be asked for. Fewer
        // than 1 cup counts as 1 for the lookup. A missing tier or quality gives 0, which is
        // rejected below.
        var max = Tables.GetDan(Math.Max(1, player.Login.Stat.Cup))?.QualityRequest
            .FirstOrDefault(row => row.Quality == Tables.GetRune(request.CrystalId)?.Quality)?.Count ?? 0;
        if (max == 0 || request.Count == 0 || IsRequesting(player.Login, player.Server.Now))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        // A count above the limit is lowered, not rejected: asking for 10 with a limit of 4 stores
        // 4. The new object also starts with no pieces and no donors.
        var wish = new Msg.CSDTGetSelfCrystalInfo { CrystalId = request.CrystalId, RequestCount = Math.Min(request.Count, max) };
        player.Server.Store.Get<CharmWish>(player.Id).Wish = wish;
        player.Login.LastRequestCrystalTime = player.Server.Now;
        var neighbours = Neighbours.Instance.People.ToArray();
        Random.Shared.Shuffle(neighbours);
        // The wish has to be stored by now, because AddPiece reads it from there. A request for 4
        // pieces gets 2 at once and leaves 2 for friends, while a request for 1 gets only 1.
        foreach (var neighbour in neighbours.Take(Math.Min(NeighbourDonors, (int)wish.RequestCount)))
            AddPiece(player.Server, player.Id, neighbour.Id);
        return new() { RequestCrystal = new() { CrystalId = wish.CrystalId, Count = wish.RequestCount } };
    }

    [RequestHandler(Msg.CSMsgID.ReqDonateCrystal)]
    public static Msg.CSRspDonateCrystal Donate(Player player, Msg.CSReqDonateCrystal request)
    {
        // Despite its name, request.Donor is the player who receives the piece.
        var wish = FindRequest(player.Server, request.Donor);
        // Without an open request, wish is null and the comparison of the charms already fails, so
        // the code after it can rely on a wish. Each player can give one piece per request, and
        // none to themselves.
        if (request.Donor == player.Id || wish?.CrystalId != request.CrystalId || wish.DonateList.Any(gift => gift.Donator == player.Id))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        if (wish.Count >= wish.RequestCount)
            throw new RequestRejectedException(Msg.RESULT.CrystalDonateFull);
        CountGift(player, Tables.GetRune(request.CrystalId)!.Quality);

        // The piece leaves the donor's bag before AddPiece creates one for the recipient, so a
        // payment that throws gives nothing away.
        player.Pay(new Msg.Consume { Type = Msg.ITEMTYPE.Crystal, Para = { (int)request.CrystalId, 1 } });
        player.Login.Stat.DonateCrystalCnt++;
        AddPiece(player.Server, request.Donor, player.Id);
        var reward = new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { DonationReward } };
        return new() { CrystalId = request.CrystalId, Awards = { player.Give(reward) } };
    }

    /// <summary>The requests of other players, except those to which the player has already contributed.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetPlayersCrystalInf)]
    public static Msg.CSRspPlayersCrystalInfo GetRequests(Player player, Msg.CSReqPlayersCrystalInfo request) => new()
    {
        Ids = { request.Ids },
        CrystalInfo =
        {
            from id in request.Ids
            let wish = FindRequest(player.Server, id)
            where wish != null && wish.DonateList.All(gift => gift.Donator != player.Id)
            select new Msg.CSDTCrystalInfo { Id = id, CrystalId = wish.CrystalId, Count = wish.Count, RequestCount = wish.RequestCount },
        },
    };

    /// <summary>Sends the player's own request, and the players who have donated pieces.</summary>
    internal static void Notify(Player player)
    {
        // The stored wish is sent even after its time has run out, because IsRequesting is not
        // asked here.
        if (player.Server.Store.Find<CharmWish>(player.Id)?.Wish is { } wish)
            player.Push(new Msg.CSNtfSelfCrystalInfo { GetSelfCrystalInfo = wish });
    }

    /// <summary>
    /// Returns null if the player has no account, no open request or no stored wish.
    /// </summary>
    private static Msg.CSDTGetSelfCrystalInfo? FindRequest(GameServer server, string id) =>
        server.Store.Find<Account>(id) is { } account && IsRequesting(account.Login, server.Now)
            ? server.Store.Find<CharmWish>(id)?.Wish : null;

    /// <summary>
    /// The last second still counts as open. A request made at 1000 is open up to and including
    /// 44200, and the player can ask again from 44201.
    /// </summary>
    private static bool IsRequesting(Msg.CSRspLogin login, long now) => login.LastRequestCrystalTime + RequestInterval >= now;

    // Tiers of the league may limit how many pieces of a quality a player can give away in a day.
    private static void CountGift(Player player, Msg.CRYSTALQUALITY quality)
    {
        var (record, today) = (player.Server.Store.Get<CharmWish>(player.Id), (uint)player.Server.Calendar.Today.DayNumber);
        // The counts belong to the day in GiftDay. The first gift on another day clears them, so
        // no daily reset is needed.
        if (record.GiftDay != today)
            record.Gifts.Clear();
        record.GiftDay = today;
        var count = record.Gifts.GetValueOrDefault((uint)quality) + 1;
        record.Gifts[(uint)quality] = count;
        var limit = Tables.GetDan(Math.Max(1, player.Login.Stat.Cup))?.QualityDayCount.FirstOrDefault(row => row.Quality == quality);
        // If the tier has no row for this quality, the limit is null, the comparison is false and
        // there is no limit. With a limit of 2, the third gift of the day is rejected.
        if (count > limit?.Count)
            throw new RequestRejectedException(Msg.RESULT.CrystalQualityDonateLimit);
    }

    /// <summary>
    /// Expects that the recipient has a stored wish. Callers check the limits before, as nothing
    /// here compares Count with RequestCount.
    /// </summary>
    private static void AddPiece(GameServer server, string recipientId, string donorId)
    {
        var wish = server.Store.Get<CharmWish>(recipientId).Wish;
        var gift = new Msg.CSDTDonateCrystalData { Donator = donorId, CrystalId = wish.CrystalId, Count = 1 };
        wish.Count++;
        wish.DonateList.Add(gift);
        // Written to the stored account directly, because the recipient may be offline and then
        // has no Player object.
        var login = server.Store.Get<Account>(recipientId).Login;
        Purse.Give(login, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { (int)wish.CrystalId, 1 } });
        // Recipients who are online are told at once. For others, the gift is kept in their login
        // data under the donor's id.
        if (server.Find(recipientId) is { } player)
            player.Push(new Msg.CSNtfDonateCrystal { Donator = donorId, CrystalId = wish.CrystalId, Count = 1 });
        else
            login.DonateCrystalDatas[donorId] = gift;
    }
}
