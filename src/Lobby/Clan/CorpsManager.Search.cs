namespace Skirmish.Lobby;

/// <content>Searches for other clans, and a cache of their data.</content>
public sealed partial class CorpsManager
{
    // Minimum number of seconds between two requests.
    private const double RefreshInterval = 0.3;

    public readonly Signal<IReadOnlyList<CorpsInfo>> RecommandListUpdateCallback = new();

    /// <summary>Raised with the result of the player's search, but not by <see cref="GetOrSearchCorpsInfo"/>.</summary>
    public readonly Signal<IReadOnlyList<CorpsInfo>> CorpsSearchCallback = new();

    public readonly Signal RankListUpdateCallback = new();

    /// <summary>Raised when <see cref="GetOrSearchCorpsInfo"/> may return more than before.</summary>
    public readonly Signal<CorpsInfo> CorpsCacheUpdateCallback = new();

    private readonly Dictionary<string, CorpsInfo?> _cachedCorpsList = [];
    private double _lastRefreshRecommandListTime = double.NegativeInfinity;

    /// <summary>Clans that the server recommends to the player.</summary>
    public IReadOnlyList<CorpsInfo> RecommendCorpsList { get; private set; } = [];

    /// <summary>The leading clans, the best one first.</summary>
    public IReadOnlyList<CorpsInfo> RankList { get; private set; } = [];

    public void ReqRankList() => Server.Request<Msg.CSRspCorpsInfo>(new Msg.CSReqCorpsInfo { IdOrName = "" }, rsp =>
    {
        if (rsp == null)
            return;
        RankList = [.. rsp.Corps.Select(corps => new CorpsInfo(corps))];
        RankListUpdateCallback.Raise();
    });

    public void ReqRefreshRecommendList()
    {
        if (Clock.RealTime - _lastRefreshRecommandListTime < RefreshInterval)
        {
            LobbyHost.Ui.Tip(Texts.Get("OperationFrequently"));
            return;
        }
        _lastRefreshRecommandListTime = Clock.RealTime;
        Server.Fetch(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqGetBatchCorps });
    }

    public void ReqSearchCorps(string idOrName) =>
        Server.Request<Msg.CSRspCorpsInfo>(new Msg.CSReqCorpsInfo { IdOrName = idOrName }, rsp =>
        {
            if (rsp != null)
                CorpsSearchCallback.Raise([.. rsp.Corps.Select(corps => _cachedCorpsList[corps.Id]!)]);
        });

    /// <summary>Returns null if the clan is not in the cache, and requests it.</summary>
    public CorpsInfo? GetOrSearchCorpsInfo(string id)
    {
        if (id == SelfCorpsInfo?.Id)
            return SelfCorpsInfo;
        if (id != "" && !_cachedCorpsList.ContainsKey(id))
            Server.Fetch(new Msg.CSReqCorpsInfo { IdOrName = id }, hasReply => CacheMissing(hasReply, id));
        return _cachedCorpsList.GetValueOrDefault(id);
    }

    // A clan that does not exist is not requested again. The callback lets views request other clans, because only one such
    // request can run at a time.
    private void CacheMissing(bool hasReply, string id)
    {
        if (hasReply && _cachedCorpsList.TryAdd(id, null))
            CorpsCacheUpdateCallback.Raise();
    }

    private void CacheCorpsList(IEnumerable<CorpsInfo> list)
    {
        foreach (var corps in list)
        {
            _cachedCorpsList[corps.Id] = corps;
            CorpsCacheUpdateCallback.Raise(corps);
        }
    }

    [OnMessage]
    private void RspRecommendList(Msg.CSRspGetBatchCorps rsp)
    {
        RecommendCorpsList = [.. rsp.Corps.Select(corps => new CorpsInfo(corps))];
        CacheCorpsList(RecommendCorpsList);
        RecommandListUpdateCallback.Raise(RecommendCorpsList);
    }

    [OnMessage]
    private void RspSearch(Msg.CSRspCorpsInfo rsp) => CacheCorpsList(rsp.Corps.Select(corps => new CorpsInfo(corps)));
}
