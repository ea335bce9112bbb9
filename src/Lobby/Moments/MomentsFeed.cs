using Google.Protobuf.Collections;

namespace Skirmish.Lobby;

/// <summary>
/// Requests this many posts that are older than the given one, or newer if the count is negative. Number 0 starts with the newest
/// post.
/// </summary>
/// <param name="done">Called with null if the request failed.</param>
public delegate void MomentsRequest(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done);

/// <summary>
/// A list of posts, newest first: popular ones, those of friends, or those of one player. It is loaded page by page, at both ends.
/// </summary>
public sealed class MomentsFeed(MomentsRequest request, bool showsOwnAlways = false)
{
    private const int OneTimeCnt = 10;
    private const int MaxAttempts = 10;

    // Seconds until a failed request is repeated.
    private const double RetryDelay = 5;

    /// <summary>Raised when the list has changed.</summary>
    public readonly Signal Change = new();

    // Replaced when the feed is cleared, so that replies to earlier requests can be recognized and ignored.
    private List<MomentsDataCell> _all = [];
    private HashSet<MomentsDataCell> _loaded = [];
    private double? _lastRefresh;
    private double _retryTime;

    // A post that the player has published, and how often it may be requested until the server has added it to the feed.
    private MomentsDataCell? _published;
    private int _attempts;

    /// <summary>The posts that may be shown.</summary>
    public List<MomentsDataCell> States { get; private set; } = [];

    /// <summary>Newer posts are being loaded.</summary>
    public bool IsGettingNew { get; private set; }
    /// <summary>Older posts are being loaded.</summary>
    public bool IsGettingHistory { get; private set; }

    // Only one page is requested at a time.
    private bool IsBusy => IsGettingNew || IsGettingHistory;

    /// <summary>There are no older posts.</summary>
    public bool EndHistory { get; private set; }

    /// <summary>No posts have been loaded yet, or the feed was cleared to load it again.</summary>
    public bool IsUnloaded => _all.Count == 0 && !EndHistory;

    /// <summary>True if the post is in <see cref="States"/>.</summary>
    public bool Shows(MomentsDataCell state) => _loaded.Contains(state) && CanShow(state);

    /// <summary>Loads new posts if the list is out of date. Can be called in every frame while the list is visible.</summary>
    public void RequestIfOutdated()
    {
        if (IsBusy || !MomentsMgr.Instance.IsOutOfDate(_lastRefresh))
            return;
        _lastRefresh = Clock.RealTime;
        GetNew();

        // The posts of a player who may not publish appear again when the ban has ended.
        foreach (var hidden in _all.Where(state => state.TagForbidden))
            MomentsMgr.Instance.RequestIfOutdated(hidden.Number);
    }

    public void GetNew()
    {
        if (_all.Count == 0)
        {
            EndHistory = false;
            GetHistory();
        }
        else if (!IsBusy)
        {
            IsGettingNew = true;
            Request(_all[0].Number, -OneTimeCnt, AddNew);
        }
    }

    public void GetHistory()
    {
        if (IsBusy || EndHistory || Clock.RealTime < _retryTime)
            return;
        IsGettingHistory = true;
        Request(_all.Count == 0 ? 0 : _all[^1].Number, OneTimeCnt, AddHistory);
    }

    /// <summary>Loads new posts until this one is among them. The server may add it to the feed with a delay.</summary>
    internal void GetPublished(MomentsDataCell state)
    {
        (_published, _attempts) = (state, MaxAttempts);
        RequestPublished();
    }

    /// <summary>Older posts may be available now, because the server has completed the feed.</summary>
    internal void Reopen() => EndHistory = false;

    /// <summary>Updates which posts may be shown.</summary>
    internal void ApplyFilter()
    {
        States = _all.FindAll(CanShow);
        Change.Raise();
    }

    internal void Remove(MomentsDataCell state)
    {
        if (!_loaded.Remove(state))
            return;
        _all.Remove(state);
        States.Remove(state);
        Change.Raise();
    }

    /// <summary>The feed is loaded again when it is next shown.</summary>
    internal void Clear()
    {
        (_all, _loaded, States) = ([], [], []);
        (_lastRefresh, _retryTime, EndHistory, IsGettingNew, IsGettingHistory) = (null, 0, false, false, false);
        (_published, _attempts) = (null, 0);
        Change.Raise();
    }

    private void Request(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> onPage)
    {
        var requested = _all;
        request(number, count, page =>
        {
            if (requested != _all)
                return;
            onPage(page);
            if (page != null)
                RequestPublished();
        });
    }

    private void RequestPublished()
    {
        if (_published == null || IsBusy)
            return;
        if (_attempts-- > 0 && !_loaded.Contains(_published))
            GetNew();
        else
            _published = null;
    }

    private bool CanShow(MomentsDataCell state) =>
        state is { TagForbidden: false, TagTipoff: false } || (showsOwnAlways && state.Owner == SelfPlayerInfo.Instance.UserId);

    private void AddNew(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        IsGettingNew = false;
        var newer = AddToLoaded(page);
        Insert(0, 0, newer);

        // There may be more new posts than fit on one page.
        if (newer.Count == OneTimeCnt)
            GetNew();
    }

    private void AddHistory(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        var older = AddToLoaded(page);
        (IsGettingHistory, EndHistory) = (false, page != null && older.Count == 0);
        if (page == null)
            _retryTime = Clock.RealTime + RetryDelay;
        Insert(_all.Count, States.Count, older);
    }

    private void Insert(int index, int shownIndex, List<MomentsDataCell> states)
    {
        _all.InsertRange(index, states);
        States.InsertRange(shownIndex, states.Where(CanShow));
        Change.Raise();
    }

    // Returns only the posts that were not in the feed before.
    private List<MomentsDataCell> AddToLoaded(IEnumerable<Msg.CSDTCircleStateData>? page) =>
        [.. (page ?? []).Select(MomentsMgr.Instance.AddMomentsState).Where(_loaded.Add)];
}
