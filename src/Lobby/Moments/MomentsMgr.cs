namespace Skirmish.Lobby;

/// <summary>
/// The town's noticeboard, on which players publish and discuss short texts and battle replays. Each post is stored once for all
/// lists, and is requested again while it is visible.
/// </summary>
public sealed partial class MomentsMgr : Manager<MomentsMgr>
{
    private const int OneTimeCnt = 10;

    // Seconds until a visible post is requested again, even if the server has not announced a change.
    private const double UpdateInterval = 30;

    /// <summary>Raised when a post has changed.</summary>
    public readonly Signal<MomentsDataCell> StateDataChgDlg = new();
    public readonly Signal<ulong> DeleteStateDlg = new();

    private readonly Dictionary<ulong, MomentsDataCell> _momsDic = [];
    private readonly Dictionary<string, MomentsFeed> _playerMomDic = [];
    private readonly HashSet<ulong> _deletedStates = [];
    private readonly HashSet<ulong> _reqStateNums = [];
    private string _selfUserId = "";
    private double _lastChange = double.NegativeInfinity;
    private double _nextUpdate;

    /// <summary>The server allows the player to use the noticeboard.</summary>
    public bool TagOpened { get; private set; } = true;

    /// <summary>Posts of the player and of the players whom they follow.</summary>
    public MomentsFeed MyMoments { get; } = new((number, count, done) => Server.Fetch<Msg.CSRspPullCircleStates>(
        new Msg.CSReqPullCircleStates { CircleId = number, Count = count }, rsp => done(rsp?.States)));

    /// <summary>Posts of all players.</summary>
    public MomentsFeed HotStates { get; } = new((number, count, done) => Server.Fetch<Msg.CSRspPullHotSpotCircleStates>(
        new Msg.CSReqPullHotSpotCircleStates { CircleId = number, Count = count }, rsp => done(rsp?.States)));

    private static SelfPlayerInfo Self => SelfPlayerInfo.Instance;

    private IEnumerable<MomentsFeed> Feeds => [MyMoments, HotStates, .. _playerMomDic.Values];

    public override void Initialize()
    {
        base.Initialize();
        Every(0, UpdateStates);
    }

    /// <summary>Posts of one player.</summary>
    public MomentsFeed GetPlayerData(string userId)
    {
        if (!_playerMomDic.TryGetValue(userId, out var feed))
            _playerMomDic[userId] = feed = new(RequestPostsOf(userId), showsOwnAlways: true);
        return feed;
    }

    private static MomentsRequest RequestPostsOf(string userId) => (number, count, done) =>
        Server.Fetch<Msg.CSRspPullSelfCircleStates>(
            new Msg.CSReqPullSelfCircleStates { Id = userId, CircleId = number, Count = count },
            rsp =>
            {
                // The server may leave out the author, who is the same for all posts.
                foreach (var data in rsp?.States ?? [])
                    data.PlayerId = userId;
                done(rsp?.States);
            });

    /// <summary>Returns null if the post is not loaded, or was deleted.</summary>
    public MomentsDataCell? GetMomentsState(ulong stateNum) => _momsDic.GetValueOrDefault(stateNum);

    public bool CheckStateDeleted(ulong stateNum) => _deletedStates.Contains(stateNum);

    /// <summary>Data that were requested at this time may have changed since.</summary>
    internal bool IsOutOfDate(double? requestTime) =>
        requestTime is not { } time || time <= _lastChange || Clock.RealTime - time >= UpdateInterval;

    /// <summary>Updates a post while it is visible. Can be called in every frame.</summary>
    public void RequestIfOutdated(ulong stateNum)
    {
        if (stateNum != 0 && !CheckStateDeleted(stateNum) && GetMomentsState(stateNum)?.IsOutOfDate != false)
            _reqStateNums.Add(stateNum);
    }

    /// <summary>Loads a post of which only the number is known.</summary>
    /// <param name="done">Called with null if the post was deleted or the request failed: see <see cref="CheckStateDeleted"/>.</param>
    public void FindState(ulong stateNum, Action<MomentsDataCell?> done)
    {
        if (GetMomentsState(stateNum) is { } loaded)
            done(loaded);
        else if (CheckStateDeleted(stateNum))
            done(null);
        else
            Server.Request(new Msg.CSReqGetCircleStateDatas { Ids = { stateNum } }, _ => done(GetMomentsState(stateNum)));
    }

    internal MomentsDataCell AddMomentsState(Msg.CSDTCircleStateData data)
    {
        if (!_momsDic.TryGetValue(data.Id, out var state))
            _momsDic[data.Id] = state = new(data.Id, data.PlayerId, data.Ts);
        var (wasForbidden, wasTipoff) = (state.TagForbidden, state.TagTipoff);
        if (!state.Update(data))
            return state;
        if (state.TagForbidden != wasForbidden)
            SetForbidden(state.Owner, state.TagForbidden);
        else if (state.TagTipoff != wasTipoff)
            FilterFeeds();
        StateDataChgDlg.Raise(state);
        return state;
    }

    // All posts of a player who may not publish are hidden.
    private void SetForbidden(string owner, bool forbidden)
    {
        foreach (var state in _momsDic.Values.Where(state => state.Owner == owner))
            state.TagForbidden = forbidden;
        FilterFeeds();
    }

    private void FilterFeeds()
    {
        foreach (var feed in Feeds)
            feed.ApplyFilter();
    }

    private void DeleteMomentsState(ulong stateNum)
    {
        _deletedStates.Add(stateNum);
        _reqStateNums.Remove(stateNum);
        if (!_momsDic.Remove(stateNum, out var state))
            return;
        foreach (var feed in Feeds)
            feed.Remove(state);
        DeleteStateDlg.Raise(stateNum);
    }

    private void UpdateStates()
    {
        if (_reqStateNums.Count == 0 || Clock.RealTime < _nextUpdate)
            return;
        _nextUpdate = Clock.RealTime + 1;
        Server.Fetch(new Msg.CSReqGetCircleStateDatas { Ids = { _reqStateNums.Take(OneTimeCnt) } });
    }

    [AtLogin(LoginStep.Moments)]
    private void InitByLogin(Msg.CSRspLogin login)
    {
        var circle = login.Circle ?? new() { Open = true };
        (TagOpened, _selfPubCnt, SelfPubLimitTime) = (circle.Open, circle.DayPublishCount, circle.ForbiddenEndTime);
        if (_selfUserId != login.Id)
        {
            _selfUserId = login.Id;
            _drafts.Clear();
            ClearFeeds();
        }

        // The player may have missed changes while offline.
        _lastChange = Clock.RealTime;
        foreach (var state in _momsDic.Values)
            state.Invalidate();
        InitNotices(circle, login.ServerTime);
    }

    // Sent when the server has completed the player's feed after a login, and whenever another player has published, liked or written
    // something.
    [OnMessage]
    private void NtfMyMomentsSvrInitd(Msg.CSNTFCircleStateInitOK ntf)
    {
        _lastChange = Clock.RealTime;
        MyMoments.Reopen();
    }

    // The feed contains the posts of followed players, so it must be loaded again.
    [OnMessage]
    private void RspFollow(Msg.CSRspFollowPlayer rsp) => MyMoments.Clear();

    [OnMessage]
    private void RspUnfollow(Msg.CSRspUnFollowPlayer rsp) => MyMoments.Clear();

    // The server leaves out the posts of blocked players, so all feeds must be loaded again.
    [OnMessage]
    private void RspAddToBlacklist(Msg.CSRspDefriend rsp) => ClearFeeds();

    [OnMessage]
    private void RspRemoveFromBlacklist(Msg.CSRspDefriendCancel rsp) => ClearFeeds();

    private void ClearFeeds()
    {
        foreach (var feed in Feeds)
            feed.Clear();
    }

    [OnMessage]
    private void RspGetStates(Msg.CSRspGetCircleStateDatas rsp)
    {
        foreach (var data in rsp.States)
            AddMomentsState(data);
        _reqStateNums.ExceptWith(rsp.Ids);
        foreach (var deleted in rsp.Ids.Except(rsp.States.Select(data => data.Id)))
            DeleteMomentsState(deleted);
    }
}
