namespace Skirmish.Home;

/// <summary>The cards that players see of each other.</summary>
public static class Cards
{
    [Answer(Msg.CSMsgID.ReqPlayersBaseInfo)]
    public static Msg.CSRspPlayersBaseInfo Show(Player player, Msg.CSReqPlayersBaseInfo request) => new()
    {
        Info = { Describe(player.Home, request.Ids) },
    };

    /// <summary>Sends the players that this one follows. Called at login.</summary>
    internal static void SendFollows(Player player) => player.Push(new Msg.CSNtfFollowList
    {
        Follows =
        {
            Describe(player.Home, player.Account.Follows)
                .Select(card => new Msg.CSDTFollowInfo { Base = card, IsMutual = Follows(player.Home, card.Id, player.Id) }),
        },
    });

    [Answer(Msg.CSMsgID.ReqSign)]
    public static Msg.CSRspSign Sign(Player player, Msg.CSReqSign request) =>
        new() { Content = player.Login.Sign = TextRules.Check(request.Content, Tables.CommonCfgInfo.SignMsgMaxLen) };

    [Answer(Msg.CSMsgID.ReqFollowPlayer)]
    public static Msg.CSRspFollowPlayer Follow(Player player, Msg.CSReqFollowPlayer request)
    {
        var card = Describe(player.Home, request.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (player.Account.Follows.Contains(request.Id) || request.Id == player.Id)
            throw new Refusal(Msg.RESULT.Fail);
        if (player.Account.Follows.Count >= Tables.CommonCfgInfo.FollowMaxNum + (Tables.GetVip(player.Login.Vip.Lvl)?.AddFollowCount ?? 0))
            throw new Refusal(Msg.RESULT.FollowNumMaxLimit);

        player.Account.Follows.Add(request.Id);
        player.Login.Extra.FollowCnt++;
        if (player.Home.Store.Find<Account>(request.Id) is { } other)
            other.Login.Extra.FollowerCnt++;
        News.Notify(player.Home, request.Id, player.Id, Msg.CIRCLENOTICE_TYPE.Follow);
        player.Home.Find(request.Id)?.Push(new Msg.CSNtfNewFollower { Id = player.Id });
        return new() { FollowInfo = new() { Base = card, IsMutual = Follows(player.Home, request.Id, player.Id) } };
    }

    private static bool Follows(HomeServer home, string followerId, string followedId) =>
        home.Store.Find<Account>(followerId)?.Follows.Contains(followedId)
        ?? home.Store.Find<Account>(followedId)?.Neighbours.Contains(followerId) ?? false;

    /// <summary>Leaves out ids that no longer exist.</summary>
    internal static IEnumerable<Msg.CSDTPlayerBaseInfo> Describe(HomeServer home, IEnumerable<string> ids) =>
        ids.Distinct().Select(id => Describe(home, id)).OfType<Msg.CSDTPlayerBaseInfo>();

    internal static Msg.CSDTPlayerBaseInfo? Describe(HomeServer home, string id) =>
        Find(home, id) is { } login ? Describe(login, home.Now) : null;

    /// <summary>The data of a player or a neighbour, which must not be changed. Null if the id is unknown.</summary>
    internal static Msg.CSRspLogin? Find(HomeServer home, string id) =>
        Neighbours.Instance.Find(id) is { } neighbour ? Find(home, neighbour) : home.Store.Find<Account>(id)?.Login;

    // Who follows a neighbour, and whom the neighbour follows, is stored in the players' accounts.
    private static Msg.CSRspLogin Find(HomeServer home, Neighbour neighbour)
    {
        var (calendar, players) = (home.Calendar, home.Store.Look<Account>());
        var login = NeighbourStats.Describe(neighbour, calendar.Today);
        login.Extra.FollowCnt = (uint)players.Count(account => account.Record.Neighbours.Contains(neighbour.Id));
        login.Extra.FollowerCnt = (uint)players.Count(account => account.Record.Follows.Contains(neighbour.Id));
        if (Clans.Of(home, neighbour.Id) is { } clan)
            (login.Corps.Id, login.Corps.Name, login.Corps.TotalContribute) =
                (clan.Corps.Id, clan.Corps.Name, clan.Get(neighbour.Id).TotalContribute);

        // Neighbours come online at the same hour every day.
        var today = calendar.MidnightBefore(calendar.Today) + neighbour.From * 3600;
        login.Base.LastLoginTime = today <= home.Now ? today : today - Calendar.SecondsPerDay;
        return login;
    }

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
