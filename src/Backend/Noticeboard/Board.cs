/*
 * Keeps the notices in a fixed number of stored records and answers the requests to publish,
 * delete and page through them. AddNotice numbers a notice from the board's own record, and
 * NoticeIndex turns that id into one of the records, which is cleared before it takes the new
 * state. Readers get trimmed clones from Describe, while BoardComments and BoardBots change the
 * stored notices directly. Other players who are online hear of changes through NotifyOthers and
 * then reload. Players and neighbours publish through the same AddNotice.
 */
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// Notices that players publish for all others, the newest first. When the board is full, a new notice replaces the oldest.
/// </summary>
public static class Board
{
    /// <summary>
    /// Also the divisor by which NoticeIndex picks the record: ids 5 and 10005 share record "5".
    /// Another value on a board with stored notices would change which record a new id overwrites.
    /// </summary>
    public const int Capacity = 10_000;

    /// <summary>
    /// Key of the one record that holds the last notice id and how far the neighbours have got with
    /// their own notices.
    /// </summary>
    private const string BoardId = "town";
    private const int MaxPageLength = 50;

    // Comments that are sent together with a notice. Clients request the others.
    private const int InitialComments = 3;

    /// <summary>
    /// Every check that can reject the request comes before the counter and the id are touched, so
    /// a rejected notice costs nothing of the daily limit.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqPublishCircleState)]
    public static Msg.CSRspPublishCircleState Publish(Player player, Msg.CSReqPublishCircleState request)
    {
        // News.Of also sets Published back to 0 on a new day, so the limit below must be checked
        // on the record it returns.
        var (server, common, boardNews) = (player.Server, Tables.CommonCfgInfo, News.Of(player.Server, player.Id));
        if (player.Login.Base.Lvl < common.CirclePublishNeedLevel || boardNews.Published >= common.CirclePublishMaxDayCount)
            throw new RequestRejectedException(Msg.RESULT.CircleStateForbiddenPublish);

        // The text may be empty only if a battle is attached.
        var text = TextRules.Check(request.Content, common.CircleContentMaxCount);
        var state = new Msg.CSDTCircleStateData { Content = text, Mode = Msg.PVPMODE.Normal };
        if (request.PvpId != 0)
            AddBattle(state, player, request.PvpId);
        else if (text == "")
            throw new RequestRejectedException(Msg.RESULT.Fail);

        boardNews.Published++;
        AddNotice(server, player.Id, state, server.Now);
        // The stored state keeps changing with likes and comments, so the response gets a copy. It
        // is made after AddNotice, which fills in the id, owner and time.
        return new() { Data = state.Clone(), PvpId = request.PvpId };
    }

    [RequestHandler(Msg.CSMsgID.ReqDeleteCircleState)]
    public static Msg.CSRspDeleteCircleState Delete(Player player, Msg.CSReqDeleteCircleState request)
    {
        var pinned = Get(player.Server, request.Id);
        if (pinned.State.PlayerId != player.Id)
            throw new RequestRejectedException(Msg.RESULT.Fail);
        // The id stays in the index, but no longer matches the record, so lookups skip it.
        // Published is not lowered: a deleted notice still counts for the day.
        Clear(pinned);
        NotifyOthers(player.Server, player.Id, new Msg.CSNtfPlayerDeleteCircleState { CircleId = request.Id });
        return new() { Id = request.Id };
    }

    [RequestHandler(Msg.CSMsgID.ReqPullHotSpotCircleStates)]
    public static Msg.CSRspPullHotSpotCircleStates ShowAll(Player player, Msg.CSReqPullHotSpotCircleStates request) =>
        new() { CircleId = request.CircleId, Count = request.Count, States = { Page(player, request.CircleId, request.Count, _ => true) } };

    [RequestHandler(Msg.CSMsgID.ReqPullCircleStates)]
    public static Msg.CSRspPullCircleStates ShowFriends(Player player, Msg.CSReqPullCircleStates request)
    {
        // Players see their own notices among those of the players they follow.
        var friends = player.Account.Follows.Append(player.Id).ToHashSet();
        return new()
        {
            CircleId = request.CircleId, Count = request.Count,
            States = { Page(player, request.CircleId, request.Count, friends.Contains) },
        };
    }

    [RequestHandler(Msg.CSMsgID.ReqPullSelfCircleStates)]
    public static Msg.CSRspPullSelfCircleStates ShowPlayer(Player player, Msg.CSReqPullSelfCircleStates request) => new()
    {
        Id = request.Id, CircleId = request.CircleId, Count = request.Count,
        States = { Page(player, request.CircleId, request.Count, owner => owner == request.Id) },
    };

    /// <summary>
    /// The limit applies to the requested ids before they are looked up, so unknown ones use up
    /// places, too. They are then left out without an error.
    /// </summary>
    [RequestHandler(Msg.CSMsgID.ReqGetCircleStateDatas)]
    public static Msg.CSRspGetCircleStateDatas Show(Player player, Msg.CSReqGetCircleStateDatas request) => new()
    {
        Ids = { request.Ids },
        States = { request.Ids.Distinct().Take(MaxPageLength).Select(player.Server.NoticeIndex.Find).OfType<Pinned>().Select(Describe) },
    };

    internal static Pinned Get(GameServer server, ulong id) =>
        server.NoticeIndex.Find(id) ?? throw new RequestRejectedException(Msg.RESULT.CircleStateIdNotExist);

    internal static Noticeboard GetRecord(GameServer server) => server.Store.Get<Noticeboard>(BoardId);

    /// <summary>Returns the folders of all attached replays that can still be played.</summary>
    internal static HashSet<string> FindReplays(GameServer server) =>
    [
        .. server.Store.ReadAll<Pinned>().Select(saved => saved.Record.State)
            .Where(state => state is { URI: not "" } && state.ApkVersion == Device.Version).Select(state => state.URI),
    ];

    /// <summary>
    /// The time is only displayed data here: the order on the board follows the ids. Neighbours can
    /// therefore pass a time in the past.
    /// </summary>
    public static Pinned AddNotice(GameServer server, string owner, Msg.CSDTCircleStateData state, long time)
    {
        (state.Id, state.PlayerId, state.Ts) = (++GetRecord(server).LastId, owner, time);
        // On a full board this is the record of the oldest notice, so its reporters and counters
        // must be cleared before the new state is set.
        var pinned = server.NoticeIndex.Allocate(state.Id, owner);
        Clear(pinned);
        pinned.State = state;
        NotifyChange(server, owner);
        return pinned;
    }

    /// <summary>Notifies the other players that the board has changed. Clients that show it reload it.</summary>
    /// <param name="playerId">The player who made the change.</param>
    internal static void NotifyChange(GameServer server, string playerId) =>
        NotifyOthers(server, playerId, new Msg.CSNTFCircleStateInitOK());

    internal static void NotifyOthers(GameServer server, string playerId, IMessage notification)
    {
        foreach (var player in server.Players.Where(player => player.Id != playerId))
            player.Push(notification);
    }

    /// <summary>
    /// With LastMessage at 0, the comments of the next notice in this record are numbered from 1
    /// again.
    /// </summary>
    private static void Clear(Pinned pinned)
    {
        (pinned.State, pinned.LastMessage, pinned.Reactions) = (null, 0, 0);
        pinned.Reporters.Clear();
    }

    /// <summary>Attaches a replay. Only players of that battle may do so, and only as long as the replay is stored.</summary>
    private static void AddBattle(Msg.CSDTCircleStateData state, Player player, uint battle)
    {
        // The pattern also fails if no replay is found, so an unknown battle and a player who was
        // not in it are rejected alike.
        if (player.Server.Replays.Find(battle) is not var (path, info) || info.Players.All(other => other.Id != player.Id))
            throw new RequestRejectedException(Msg.RESULT.Fail);
        (state.URI, state.Mode, state.ApkVersion, state.ResourceVersion) = (path, info.Mode, info.ApkVersion, info.ResourceVersion);
        state.MapType = Tables.MapInfo.Datas.FirstOrDefault(map => map.Id == info.MapId)?.Type ?? Msg.MAPTYPE.Null;
    }

    /// <summary>
    /// Returns notices that are older than the given one, or the newest if that is 0. A negative count returns newer ones.
    /// </summary>
    private static IEnumerable<Msg.CSDTCircleStateData> Page(Player player, ulong startId, int count, Func<string, bool> isIncluded)
    {
        var ignored = player.Login.DefriendList?.Ids.ToHashSet() ?? [];
        var isNewer = count < 0;
        // Without a start, older notices are searched from the very end. Newer ones keep 0, which
        // begins at the lowest id.
        var searchStart = startId == 0 && !isNewer ? ulong.MaxValue : startId;
        // The count is widened first because Math.Abs throws for int.MinValue. A count of -200
        // gives at most 50 notices.
        var page = player.Server.NoticeIndex.From(searchStart, isNewer, owner => isIncluded(owner) && !ignored.Contains(owner))
            .Take((int)Math.Min(Math.Abs((long)count), MaxPageLength)).Select(Describe);
        // Newer notices arrive nearest first: after id 100, a count of -3 finds 101, 102, 103.
        // Reversing them keeps the newest on top.
        return isNewer ? page.Reverse() : page;
    }

    private static Msg.CSDTCircleStateData Describe(Pinned pinned)
    {
        // Trimming the stored state itself would delete its comments, hence the clone. The count
        // is taken before that: of 8 comments, the client gets the first 3 and a MessageCount of
        // 8.
        var state = pinned.State.Clone();
        state.MessageCount = (uint)state.Messages.Count;
        while (state.Messages.Count > InitialComments)
            state.Messages.RemoveAt(state.Messages.Count - 1);
        return state;
    }
}
