namespace Skirmish.Home;

/// <summary>What players see of each other.</summary>
public static class Cards
{
    [Answer(Msg.CSMsgID.ReqPlayersBaseInfo)]
    public static Msg.CSRspPlayersBaseInfo Show(Player player, Msg.CSReqPlayersBaseInfo ask) => new()
    {
        Info = { Describe(player.Home, ask.Ids) },
    };

    /// <summary>Whoever comes in hears whom he follows.</summary>
    internal static void TellFollows(Player player) => player.Push(new Msg.CSNtfFollowList
    {
        Follows =
        {
            Describe(player.Home, player.Account.Follows)
                .Select(card => new Msg.CSDTFollowInfo { Base = card, IsMutual = Follows(player.Home, card.Id, player.Id) }),
        },
    });

    [Answer(Msg.CSMsgID.ReqSign)]
    public static Msg.CSRspSign Sign(Player player, Msg.CSReqSign ask) =>
        new() { Content = player.Login.Sign = Words.Check(ask.Content, Tables.CommonCfgInfo.SignMsgMaxLen) };

    [Answer(Msg.CSMsgID.ReqFollowPlayer)]
    public static Msg.CSRspFollowPlayer Follow(Player player, Msg.CSReqFollowPlayer ask)
    {
        var card = Describe(player.Home, ask.Id) ?? throw new Refusal(Msg.RESULT.NotFindPlayer);
        if (player.Account.Follows.Contains(ask.Id) || ask.Id == player.Id)
            throw new Refusal(Msg.RESULT.Fail);
        if (player.Account.Follows.Count >= Tables.CommonCfgInfo.FollowMaxNum + (Tables.GetVip(player.Login.Vip.Lvl)?.AddFollowCount ?? 0))
            throw new Refusal(Msg.RESULT.FollowNumMaxLimit);

        player.Account.Follows.Add(ask.Id);
        player.Login.Extra.FollowCnt++;
        if (player.Home.Store.Find<Account>(ask.Id) is { } other)
            other.Login.Extra.FollowerCnt++;
        News.Tell(player.Home, ask.Id, player.Id, Msg.CIRCLENOTICE_TYPE.Follow);
        player.Home.Find(ask.Id)?.Push(new Msg.CSNtfNewFollower { Id = player.Id });
        return new() { FollowInfo = new() { Base = card, IsMutual = Follows(player.Home, ask.Id, player.Id) } };
    }

    private static bool Follows(HomeServer home, string who, string whom) =>
        home.Store.Find<Account>(who)?.Follows.Contains(whom) ?? home.Store.Find<Account>(whom)?.Neighbours.Contains(who) ?? false;

    /// <summary>Whoever has moved away meanwhile is left out.</summary>
    internal static IEnumerable<Msg.CSDTPlayerBaseInfo> Describe(HomeServer home, IEnumerable<string> people) =>
        people.Distinct().Select(id => Describe(home, id)).OfType<Msg.CSDTPlayerBaseInfo>();

    internal static Msg.CSDTPlayerBaseInfo? Describe(HomeServer home, string id) =>
        Neighbours.Instance.Find(id) is { } neighbour ? Describe(home, neighbour, Clans.Of(home, id)?.Corps)
        : home.Store.Find<Account>(id) is { } account ? Describe(account, home.Now) : null;

    private static Msg.CSDTPlayerBaseInfo Describe(HomeServer home, Neighbour neighbour, Msg.CSDTCorps? corps) => new()
    {
        Id = neighbour.Id,
        UsrName = neighbour.Name,
        Lvl = neighbour.Level,
        HeadPic = neighbour.Portrait,
        Sign = neighbour.Sign,
        CorpsId = corps?.Id ?? "",
        CorpsName = corps?.Name ?? "",
        Cup = League.StepOf(neighbour.Score),
        Outfit = OutfitOf(neighbour),
        FollowCnt = (uint)home.Store.Look<Account>().Count(account => account.Record.Neighbours.Contains(neighbour.Id)),
        FollowerCnt = (uint)home.Store.Look<Account>().Count(account => account.Record.Follows.Contains(neighbour.Id)),
    };

    private static Msg.CSDTPlayerBaseInfo Describe(Account account, long now) => new()
    {
        Id = account.Login.Id,
        UsrName = account.Login.UsrName,
        Lvl = account.Login.Base.Lvl,
        HeadPic = account.Login.Base.HeadPic,
        HeadPicFrame = account.Login.Base.HeadPicFrame,
        Sign = account.Login.Sign,
        CorpsId = account.Login.Corps.Id,
        CorpsName = account.Login.Corps.Name,
        Contribute = account.Login.Corps.TotalContribute,
        VipLvl = account.Login.Vip?.Lvl ?? 0,
        MonthCardUser = account.Login.Vip?.MonthCardEndTime > now,
        Cup = account.Login.Stat.Cup,
        AchievementStar = account.Login.Achievement?.Star ?? 0,
        FollowCnt = account.Login.Extra.FollowCnt,
        FollowerCnt = account.Login.Extra.FollowerCnt,
        Outfit = OutfitOf(account.Login),
    };

    // Nobody counts whom neighbours play: each has one for good.
    private static uint OutfitOf(Neighbour neighbour) =>
        SkinIds.PlainOf(Tables.Roles.Datas[neighbour.Id.Sum(sign => sign) % Tables.Roles.Datas.Count].Id);

    private static uint OutfitOf(Msg.CSRspLogin login)
    {
        var (roles, favourite) = (login.Role.Roles, login.Stat.MostUsedRole);
        var role = roles.FirstOrDefault(role => role.Id == favourite) ?? roles.FirstOrDefault(role => role.ExperienceEndTime == 0);
        return role == null ? SkinIds.PlainOf(favourite) : role.SkinId != 0 ? role.SkinId : SkinIds.PlainOf(role.Id);
    }
}
