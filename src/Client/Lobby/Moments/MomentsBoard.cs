namespace Skirmish.Client;

/// <summary>A list of notices, and the one of them that is open.</summary>
public sealed class MomentsBoard : Component
{
    // How many notices below the view are fetched ahead.
    private const int Ahead = 5;

    // Seconds until the loading sign appears. Mostly the notices have come by then.
    private const float Patience = 0.4f;

    /// <summary>How far the list has to be pulled down for news.</summary>
    public float GetNewOffY = 20;

    /// <summary>There is room for one beside the list, so the first one is open from the beginning.</summary>
    public bool OpensFirst;

    public MeasuredList List;
    public UIMomentsStateDetail Detail;
    public SceneNode ObjEmpty;

    /// <summary>The loading sign.</summary>
    public SceneNode ObjReq;

    /// <summary>Marks the end of the list.</summary>
    public SceneNode ObjNoMore;

    private MomentsFeed? _feed;
    private int _seen = -1;
    private bool _isPulled;
    private float _waited;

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

    /// <summary>Opens a notice, which need not be in the list.</summary>
    public void Open(ulong stateNum) => Detail.Find(stateNum, found: state =>
    {
        if (_feed?.States.IndexOf(state) is { } at and >= 0)
            List.JumpTo(at);
    });

    protected override void OnCreate()
    {
        Detail.SceneNode.SetActive(false);
        ObjNoMore.SetActive(false);
        this.Watch(List.ShowAgain, MomentsMgr.Instance.StateDataChgDlg, PlayerInfoManager.Instance.PlayerBaseInfoUpdateDlg);
    }

    protected override void OnUpdate()
    {
        if (_feed == null)
            return;
        _feed.Look();
        if (_seen != _feed.Change.Times)
            Refresh();
        if (List.EndIdx + Ahead >= _feed.States.Count)
            _feed.GetHistory();

        var isPulled = List.ScrollView.Offset.Y < -GetNewOffY;
        if (isPulled && !_isPulled)
            _feed.GetNew();
        _isPulled = isPulled;
        _waited = _feed.IsGettingHistory || (isPulled && _feed.IsGettingNew) ? _waited + Clock.UnscaledStep : 0;
        ObjReq.SetActive(_waited > Patience);
        var isPulledUp = List.ScrollView.Offset.Y > List.MaxOffset + GetNewOffY;
        ObjNoMore.SetActive(isPulledUp && _feed is { EndHistory: true, States.Count: > 0 });
    }

    private void Refresh()
    {
        if (_feed == null)
            return;
        _seen = _feed.Change.Times;
        List.Fill(_feed.States, (UIMomentsStateItem row, MomentsDataCell state) => row.Show(state, opened => Detail.Show(opened)));
        ObjEmpty.SetActive(_feed is { States.Count: 0, EndHistory: true });
        if (OpensFirst && Detail.IsFree && _feed.States is [var first, ..])
            Detail.Show(first);
    }
}
