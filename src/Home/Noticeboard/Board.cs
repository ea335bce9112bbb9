using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// Notices that players publish for everybody, the newest first. When the board is full, a new notice replaces the oldest.
/// </summary>
public static class Board
{
    public const int Places = 10_000;

    private const string TheOne = "town";
    private const int LongestPage = 50;

    // Comments that are sent together with a notice. Clients request the others.
    private const int FirstMessages = 3;

    [Answer(Msg.CSMsgID.ReqPublishCircleState)]
    public static Msg.CSRspPublishCircleState Publish(Player player, Msg.CSReqPublishCircleState ask)
    {
        var (home, common, news) = (player.Home, Tables.CommonCfgInfo, News.Of(player.Home, player.Id));
        if (player.Login.Base.Lvl < common.CirclePublishNeedLevel || news.Published >= common.CirclePublishMaxDayCount)
            throw new Refusal(Msg.RESULT.CircleStateForbiddenPublish);

        var words = Words.Check(ask.Content, common.CircleContentMaxCount);
        var state = new Msg.CSDTCircleStateData { Content = words, Mode = Msg.PVPMODE.Normal };
        if (ask.PvpId != 0)
            AddBattle(state, player, ask.PvpId);
        else if (words == "")
            throw new Refusal(Msg.RESULT.Fail);

        news.Published++;
        Pin(home, player.Id, state, home.Now);
        return new() { Data = state.Clone(), PvpId = ask.PvpId };
    }

    [Answer(Msg.CSMsgID.ReqDeleteCircleState)]
    public static Msg.CSRspDeleteCircleState TakeDown(Player player, Msg.CSReqDeleteCircleState ask)
    {
        var pinned = Get(player.Home, ask.Id);
        if (pinned.State.PlayerId != player.Id)
            throw new Refusal(Msg.RESULT.Fail);
        Clear(pinned);
        TellOthers(player.Home, player.Id, new Msg.CSNtfPlayerDeleteCircleState { CircleId = ask.Id });
        return new() { Id = ask.Id };
    }

    [Answer(Msg.CSMsgID.ReqPullHotSpotCircleStates)]
    public static Msg.CSRspPullHotSpotCircleStates ShowAll(Player player, Msg.CSReqPullHotSpotCircleStates ask) =>
        new() { CircleId = ask.CircleId, Count = ask.Count, States = { Page(player, ask.CircleId, ask.Count, _ => true) } };

    [Answer(Msg.CSMsgID.ReqPullCircleStates)]
    public static Msg.CSRspPullCircleStates ShowFriends(Player player, Msg.CSReqPullCircleStates ask)
    {
        var friends = player.Account.Follows.Append(player.Id).ToHashSet();
        return new() { CircleId = ask.CircleId, Count = ask.Count, States = { Page(player, ask.CircleId, ask.Count, friends.Contains) } };
    }

    [Answer(Msg.CSMsgID.ReqPullSelfCircleStates)]
    public static Msg.CSRspPullSelfCircleStates ShowOne(Player player, Msg.CSReqPullSelfCircleStates ask) => new()
    {
        Id = ask.Id, CircleId = ask.CircleId, Count = ask.Count,
        States = { Page(player, ask.CircleId, ask.Count, owner => owner == ask.Id) },
    };

    [Answer(Msg.CSMsgID.ReqGetCircleStateDatas)]
    public static Msg.CSRspGetCircleStateDatas Show(Player player, Msg.CSReqGetCircleStateDatas ask) => new()
    {
        Ids = { ask.Ids },
        States = { ask.Ids.Distinct().Take(LongestPage).Select(player.Home.Pins.Find).OfType<Pinned>().Select(Describe) },
    };

    internal static Pinned Get(HomeServer home, ulong id) => home.Pins.Find(id) ?? throw new Refusal(Msg.RESULT.CircleStateIdNotExist);

    internal static Noticeboard About(HomeServer home) => home.Store.Get<Noticeboard>(TheOne);

    public static Pinned Pin(HomeServer home, string owner, Msg.CSDTCircleStateData state, long time)
    {
        (state.Id, state.PlayerId, state.Ts) = (++About(home).LastId, owner, time);
        var place = home.Pins.Cover(state.Id, owner);
        Clear(place);
        place.State = state;
        TellNews(home, owner);
        return place;
    }

    /// <summary>Notifies the other players that the board has changed. Clients that show it reload it.</summary>
    /// <param name="who">The player who made the change.</param>
    internal static void TellNews(HomeServer home, string who) => TellOthers(home, who, new Msg.CSNTFCircleStateInitOK());

    internal static void TellOthers(HomeServer home, string who, IMessage news)
    {
        foreach (var player in home.Players.Where(player => player.Id != who))
            player.Push(news);
    }

    private static void Clear(Pinned place)
    {
        (place.State, place.LastMessage, place.Reactions) = (null, 0, 0);
        place.Reporters.Clear();
    }

    /// <summary>Attaches a replay. Only players of that battle may do so, and only as long as the replay is stored.</summary>
    private static void AddBattle(Msg.CSDTCircleStateData state, Player player, uint battle)
    {
        if (player.Home.Records.Find(battle) is not var (address, about) || about.Players.All(other => other.Id != player.Id))
            throw new Refusal(Msg.RESULT.Fail);
        (state.URI, state.Mode, state.ApkVersion, state.ResourceVersion) = (address, about.Mode, about.ApkVersion, about.ResourceVersion);
        state.MapType = Tables.MapInfo.Datas.FirstOrDefault(map => map.Id == about.MapId)?.Type ?? Msg.MAPTYPE.Null;
    }

    /// <summary>
    /// Returns notices that are older than the given one, or the newest if that is 0. A negative count returns newer ones.
    /// </summary>
    private static IEnumerable<Msg.CSDTCircleStateData> Page(Player player, ulong from, int count, Func<string, bool> isWanted)
    {
        var ignored = player.Login.DefriendList?.Ids.ToHashSet() ?? [];
        var isNewer = count < 0;
        var begin = from == 0 && !isNewer ? ulong.MaxValue : from;
        var page = player.Home.Pins.From(begin, isNewer, owner => isWanted(owner) && !ignored.Contains(owner))
            .Take((int)Math.Min(Math.Abs((long)count), LongestPage)).Select(Describe);
        return isNewer ? page.Reverse() : page;
    }

    private static Msg.CSDTCircleStateData Describe(Pinned pinned)
    {
        var state = pinned.State.Clone();
        state.MessageCount = (uint)state.Messages.Count;
        while (state.Messages.Count > FirstMessages)
            state.Messages.RemoveAt(state.Messages.Count - 1);
        return state;
    }
}
