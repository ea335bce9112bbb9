/*
 * Builds profile cards from login data and lets players follow each other. An id can belong to a
 * neighbour or to a player: Find tries the neighbours first and assembles their data on each call,
 * while a player's data comes from the stored account. Describe then copies either into the same
 * card, so callers need not tell them apart. Follow changes the accounts that these cards and the
 * follower counts of neighbours are read from.
 */
namespace Skirmish.Backend;

/// <summary>The profile cards that players see of each other.</summary>
public static class Cards
{
    [RequestHandler(Msg.CSMsgID.ReqPlayersBaseInfo)]
    public static Msg.CSRspPlayersBaseInfo Show(Player player, Msg.CSReqPlayersBaseInfo request) => new()
    {
        Info = { Describe(player.Server, request.Ids) },
    };

    /// <summary>Sends the players that this one follows. Called at login.</summary>
    internal static void SendFollows(Player player) => player.Push(new Msg.CSNtfFollowList
    {
        Follows =
        {
            Describe(player.Server, player.Account.Follows)
                .Select(card => new Msg.CSDTFollowInfo { Base = card, IsMutual = Follows(player.Server, card.Id, player.Id) }),
        },
    });

    /// <summary>
    /// The assignment stores the checked text and also yields it for the response, so the client
    /// shows what was saved.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqSign)]
    public static Msg.CSRspSign Sign(Player player, Msg.CSReqSign request) =>
        new() { Content = player.Login.Sign = TextRules.Check(request.Content, Tables.CommonCfgInfo.SignMsgMaxLen) };

    /// <summary>
    /// All rejections come before the first change, so the list and the two counters move together.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqFollowPlayer)]
    public static Msg.CSRspFollowPlayer Follow(Player player, Msg.CSReqFollowPlayer request)
    {
        // Accepts neighbours as well as players, and is null only for an id that is neither.
        var card = Describe(player.Server, request.Id) ?? throw new RequestRejectedException(Msg.RESULT.NotFindPlayer);
        if (player.Account.Follows.Contains(request.Id) || request.Id == player.Id)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        // The VIP level raises the limit. A level without an entry in the table adds nothing.
        if (player.Account.Follows.Count >= Tables.CommonCfgInfo.FollowMaxNum + (Tables.GetVip(player.Login.Vip.Lvl)?.AddFollowCount ?? 0))
            throw new RequestRejectedException(Msg.RESULT.FollowNumMaxLimit);

        player.Account.Follows.Add(request.Id);
        player.Login.Extra.FollowCnt++;
        // Neighbours have no account to count in. Their followers are counted from the players'
        // Follows when a card is built.
        if (player.Server.Store.Find<Account>(request.Id) is { } followed)
            followed.Login.Extra.FollowerCnt++;
        News.Notify(player.Server, request.Id, player.Id, Msg.CIRCLENOTICE_TYPE.Follow);
        // Reaches only a player who is online. The notification from News is stored and also shown
        // at the next login.
        player.Server.Find(request.Id)?.Push(new Msg.CSNtfNewFollower { Id = player.Id });
        return new() { FollowInfo = new() { Base = card, IsMutual = Follows(player.Server, request.Id, player.Id) } };
    }

    /// <summary>
    /// The first lookup gives null only if the follower has no account, which is the case for a
    /// neighbour. Then the followed player's Neighbours list decides. A player's own false is
    /// final, as ?? passes on only null.
    /// </summary>
    private static bool Follows(GameServer server, string followerId, string followedId) =>
        server.Store.Find<Account>(followerId)?.Follows.Contains(followedId)
        ?? server.Store.Find<Account>(followedId)?.Neighbours.Contains(followerId) ?? false;

    /// <summary>Leaves out ids that no longer exist.</summary>
    internal static IEnumerable<Msg.CSDTPlayerBaseInfo> Describe(GameServer server, IEnumerable<string> ids) =>
        ids.Distinct().Select(id => Describe(server, id)).OfType<Msg.CSDTPlayerBaseInfo>();

    /// <summary>
    /// Null for an unknown id, which the overload for several ids filters out and Follow rejects.
    /// </summary>
    internal static Msg.CSDTPlayerBaseInfo? Describe(GameServer server, string id) =>
        Find(server, id) is { } login ? Describe(login, server.Now) : null;

    /// <summary>The data of a player or a neighbour, which must not be changed. Null if the id is unknown.</summary>
    internal static Msg.CSRspLogin? Find(GameServer server, string id) =>
        Neighbours.Instance.Find(id) is { } neighbour ? Find(server, neighbour) : server.Store.Find<Account>(id)?.Login;

    // The followers of a neighbour, and the players whom it follows, are stored in the players' accounts.
    private static Msg.CSRspLogin Find(GameServer server, Neighbour neighbour)
    {
        // Both counts below are computed from all accounts, so a follow shows on a neighbour's
        // card without being stored for the neighbour.
        var (calendar, players) = (server.Calendar, server.Store.ReadAll<Account>());
        var login = NeighbourStats.Describe(neighbour, calendar.Today);
        login.Extra.FollowCnt = (uint)players.Count(account => account.Record.Neighbours.Contains(neighbour.Id));
        login.Extra.FollowerCnt = (uint)players.Count(account => account.Record.Follows.Contains(neighbour.Id));
        if (Clans.Of(server, neighbour.Id) is { } clan)
            (login.Corps.Id, login.Corps.Name, login.Corps.TotalContribute) =
                (clan.Corps.Id, clan.Corps.Name, clan.Get(neighbour.Id).TotalContribute);

        // Neighbours come online at the same hour every day.
        var onlineSince = calendar.MidnightBefore(calendar.Today) + neighbour.From * 3600;
        // If today's hour is still to come, the last login was yesterday: with From at 18 and the
        // time at 10:00, the card shows 18:00 of the day before.
        login.Base.LastLoginTime = onlineSince <= server.Now ? onlineSince : onlineSince - Calendar.SecondsPerDay;
        return login;
    }

    /// <summary>
    /// Vip and Achievement may be missing. The level and stars are then 0, and comparing a missing
    /// end time with now gives false, so there is no month card.
    /// </summary>
    private static Msg.CSDTPlayerBaseInfo Describe(Msg.CSRspLogin login, long now) => new()
    {
        Id = login.Id,
        UsrName = login.UsrName,
        Lvl = login.Base.Lvl,
        HeadPic = login.Base.HeadPic,
        HeadPicFrame = login.Base.HeadPicFrame,
        LastLoginTime = login.Base.LastLoginTime,
        Sign = login.Sign,
        CorpsId = login.Corps.Id,
        CorpsName = login.Corps.Name,
        Contribute = login.Corps.TotalContribute,
        VipLvl = login.Vip?.Lvl ?? 0,
        MonthCardUser = login.Vip?.MonthCardEndTime > now,
        Cup = login.Stat.Cup,
        AchievementStar = login.Achievement?.Star ?? 0,
        FollowCnt = login.Extra.FollowCnt,
        FollowerCnt = login.Extra.FollowerCnt,
    };
}
