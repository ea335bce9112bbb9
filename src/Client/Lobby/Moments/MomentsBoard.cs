namespace Skirmish.Client;

/// <summary>A list of posts, and the details of the selected one.</summary>
public sealed class MomentsBoard : Component
{
    // Older posts are loaded when fewer than this many are left below the visible part.
    private const int PrefetchCount = 5;

    // Seconds until the loading indicator appears. Usually the posts arrive earlier.
    private const float LoadingSignDelay = 0.4f;

    /// <summary>How far the list must be pulled down to load new posts.</summary>
    public float GetNewOffY = 20;

    /// <summary>Opens the first post automatically, for templates that show the details next to the list.</summary>
    public bool OpensFirst;

    public MeasuredList List;
    public UIMomentsStateDetail Detail;
    public SceneNode ObjEmpty;

    /// <summary>The loading indicator.</summary>
    public SceneNode ObjReq;

    /// <summary>Shown when the player scrolls beyond the last post.</summary>
    public SceneNode ObjNoMore;

    private MomentsFeed? _feed;
    private int _shownChange = -1;
    private bool _isPulled;
    private float _waitedSeconds;

    // The open post, if it is in the list. Posts that are opened by their number may be missing there.
    private MomentsDataCell? _listedPost;

    public void Show(MomentsFeed feed)
    {
        if (_feed != feed)
        {
            _feed = feed;
            Detail.Close();
            Refresh();
            List.JumpTo(0);
        }
    }

    /// <summary>Opens a post, even if it is not in the list.</summary>
    public void Open(ulong stateNum) => Detail.Find(stateNum, found: state =>
    {
        if (_feed?.States.IndexOf(state) is { } index and >= 0)
            List.JumpTo(index);
    });

    protected override void OnCreate()
    {
        Detail.SceneNode.SetActive(false);
        ObjNoMore.SetActive(false);
        this.Watch(List.RefreshRows, MomentsMgr.Instance.StateDataChgDlg, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    protected override void OnUpdate()
    {
        if (_feed == null)
            return;
        CloseHiddenPost(_feed);
        _feed.RequestIfOutdated();
        if (_shownChange != _feed.Change.RaiseCount)
            Refresh();
        if (List.EndIdx + PrefetchCount >= _feed.States.Count)
            _feed.GetHistory();

        var isPulled = List.ScrollView.Offset.Y < -GetNewOffY;
        if (isPulled && !_isPulled)
            _feed.GetNew();
        _isPulled = isPulled;
        _waitedSeconds = _feed.IsGettingHistory || (isPulled && _feed.IsGettingNew) ? _waitedSeconds + Clock.UnscaledDeltaTime : 0;
        ObjReq.SetActive(_waitedSeconds > LoadingSignDelay);
        var isPulledUp = List.ScrollView.Offset.Y > List.MaxOffset + GetNewOffY;
        ObjNoMore.SetActive(isPulledUp && _feed is { EndHistory: true, States.Count: > 0 });
    }

    // Posts disappear from the list if too many players have reported them, or if their author was banned.
    private void CloseHiddenPost(MomentsFeed feed)
    {
        if (_listedPost != null && _listedPost == Detail.Data && !feed.Shows(_listedPost) && !feed.IsUnloaded)
            Detail.Close();
        _listedPost = Detail.Data is { } open && feed.Shows(open) ? open : null;
    }

    private void Refresh()
    {
        if (_feed == null)
            return;
        _shownChange = _feed.Change.RaiseCount;
        List.Fill(_feed.States, (UIMomentsStateItem row, MomentsDataCell state) => row.Show(state, opened => Detail.Show(opened)));
        ObjEmpty.SetActive(_feed is { States.Count: 0, EndHistory: true });
        if (OpensFirst && Detail.IsFree && _feed.States is [var first, ..])
            Detail.Show(first);
    }
}
