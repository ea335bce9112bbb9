using Google.Protobuf.Collections;

namespace Skirmish.Lobby;

/// <summary>
/// Asks for so many notices older than one; with a negative count, for newer ones. Number 0: from the newest on.
/// </summary>
/// <param name="done">Told null when nothing came.</param>
public delegate void MomentsRequest(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done);

/// <summary>
/// A list of notices, the newest first: everybody's, those of the player's friends, or one player's own. It grows by a page at a
/// time, at both ends, as somebody reads on.
/// </summary>
public sealed class MomentsFeed(MomentsRequest request, bool showsOwnAlways = false)
{
    private const int OneTimeCnt = 10;

    // Seconds until something that did not come is asked for again.
    private const double Pause = 5;

    /// <summary>There are other notices.</summary>
    public readonly Signal Change = new();

    // Another one after everything was forgotten: replies to what was asked before mean the old one.
    private List<MomentsDataCell> _all = [];
    private HashSet<MomentsDataCell> _known = [];
    private double? _lastLook;
    private double _notBefore;

    /// <summary>What may be shown of it.</summary>
    public List<MomentsDataCell> States { get; private set; } = [];

    /// <summary>Something newer, or older, is on its way.</summary>
    public bool IsGettingNew { get; private set; }
    public bool IsGettingHistory { get; private set; }

    // The server is asked for one page after the other.
    private bool IsBusy => IsGettingNew || IsGettingHistory;

    /// <summary>There is nothing older.</summary>
    public bool EndHistory { get; private set; }

    /// <summary>Somebody is looking at it. May be called all the time.</summary>
    public void Look()
    {
        if (IsBusy || !MomentsMgr.Instance.IsOutOfDate(_lastLook))
            return;
        _lastLook = Clock.RealTime;
        GetNew();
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
            Ask(_all[0].Number, -OneTimeCnt, TakeNew);
        }
    }

    public void GetHistory()
    {
        if (IsBusy || EndHistory || Clock.RealTime < _notBefore)
            return;
        IsGettingHistory = true;
        Ask(_all.Count == 0 ? 0 : _all[^1].Number, OneTimeCnt, TakeHistory);
    }

    /// <summary>Something in it is shown from now on, or no longer.</summary>
    internal void Sift()
    {
        States = _all.FindAll(CanShow);
        Change.Raise();
    }

    internal void Remove(MomentsDataCell state)
    {
        if (!_known.Remove(state))
            return;
        _all.Remove(state);
        States.Remove(state);
        Change.Raise();
    }

    /// <summary>It begins anew when somebody looks at it the next time.</summary>
    internal void Clear()
    {
        (_all, _known, States) = ([], [], []);
        (_lastLook, _notBefore, EndHistory, IsGettingNew, IsGettingHistory) = (null, 0, false, false, false);
        Change.Raise();
    }

    private void Ask(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> take)
    {
        var asked = _all;
        request(number, count, page =>
        {
            if (asked == _all)
                take(page);
        });
    }

    private bool CanShow(MomentsDataCell state) =>
        state is { TagForbidden: false, TagTipoff: false } || (showsOwnAlways && state.Owner == SelfPlayerInfo.Instance.UserId);

    private void TakeNew(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        IsGettingNew = false;
        var newer = Unknown(page);
        Insert(0, 0, newer);

        // There may be more than a page of them.
        if (newer.Count == OneTimeCnt)
            GetNew();
    }

    private void TakeHistory(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        var older = Unknown(page);
        (IsGettingHistory, EndHistory) = (false, page != null && older.Count == 0);
        if (page == null)
            _notBefore = Clock.RealTime + Pause;
        Insert(_all.Count, States.Count, older);
    }

    private void Insert(int at, int shownAt, List<MomentsDataCell> states)
    {
        _all.InsertRange(at, states);
        States.InsertRange(shownAt, states.Where(CanShow));
        Change.Raise();
    }

    private List<MomentsDataCell> Unknown(IEnumerable<Msg.CSDTCircleStateData>? page) =>
        [.. (page ?? []).Select(MomentsMgr.Instance.AddMomentsState).Where(_known.Add)];
}
