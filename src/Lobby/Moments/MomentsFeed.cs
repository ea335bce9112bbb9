using Google.Protobuf.Collections;

namespace Skirmish.Lobby;

/// <summary>Asks for so many notices older than one; with a negative count, for newer ones. Number 0: from the newest on.</summary>
/// <param name="done">Told null when nothing came.</param>
public delegate void MomentsRequest(ulong number, int count, Action<RepeatedField<Msg.CSDTCircleStateData>?> done);

/// <summary>
/// A list of notices, the newest first: everybody's, those of the player's friends, or one player's own. It grows by a page at a
/// time, at both ends, as somebody reads on.
/// </summary>
public sealed class MomentsFeed(MomentsRequest request, bool showsOwnAlways = false)
{
    private const int OneTimeCnt = 10;
    private const double StateUpdateInterval = 30;

    // Seconds until something that did not come is asked for again.
    private const double Pause = 5;

    /// <summary>There are other notices, or something goes on.</summary>
    public readonly Signal Change = new();

    private readonly List<MomentsDataCell> _all = [];
    private double? _lastLook;
    private double _notBefore;

    /// <summary>What may be shown of it.</summary>
    public List<MomentsDataCell> States { get; private set; } = [];

    /// <summary>The player waits for something newer, or older.</summary>
    public bool IsGettingNew { get; private set; }
    public bool IsGettingHistory { get; private set; }

    /// <summary>There is nothing older.</summary>
    public bool EndHistory { get; private set; }

    /// <summary>Somebody begins to look at it.</summary>
    public void Look()
    {
        if (Clock.RealTime - _lastLook < StateUpdateInterval)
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
        else if (!IsGettingNew)
        {
            IsGettingNew = true;
            Change.Raise();
            request(_all[0].Number, -OneTimeCnt, TakeNew);
        }
    }

    public void GetHistory()
    {
        if (IsGettingHistory || EndHistory || Clock.RealTime < _notBefore)
            return;
        IsGettingHistory = true;
        Change.Raise();
        request(_all.Count == 0 ? 0 : _all[^1].Number, OneTimeCnt, TakeHistory);
    }

    /// <summary>Something in it is shown from now on, or no longer.</summary>
    internal void Sift()
    {
        States = _all.FindAll(CanShow);
        Change.Raise();
    }

    internal void Remove(MomentsDataCell state)
    {
        if (_all.Remove(state))
            Sift();
    }

    internal void Insert(MomentsDataCell state)
    {
        if (_all.Contains(state))
            return;
        _all.Insert(0, state);
        Sift();
    }

    internal void Clear()
    {
        _all.Clear();
        (_lastLook, _notBefore, EndHistory) = (null, 0, false);
        Sift();
    }

    private bool CanShow(MomentsDataCell state) =>
        state is { TagForbidden: false, TagTipoff: false } || (showsOwnAlways && state.Owner == SelfPlayerInfo.Instance.UserId);

    private void TakeNew(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        var newer = Unknown(page);
        IsGettingNew = false;
        _all.InsertRange(0, newer);

        // There may be more than a page of them.
        if (newer.Count == OneTimeCnt)
            GetNew();
        Sift();
    }

    private void TakeHistory(RepeatedField<Msg.CSDTCircleStateData>? page)
    {
        var older = Unknown(page);
        (IsGettingHistory, EndHistory) = (false, page != null && older.Count == 0);
        if (page == null)
            _notBefore = Clock.RealTime + Pause;
        _all.AddRange(older);
        Sift();
    }

    private List<MomentsDataCell> Unknown(IEnumerable<Msg.CSDTCircleStateData>? page) =>
        [.. (page ?? []).Select(MomentsMgr.Instance.AddMomentsState).Except(_all)];
}
