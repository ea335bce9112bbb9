namespace Skirmish.Client;

/// <summary>
/// The town's noticeboard: what friends and everybody else have pinned up, and what happened to the player's own notices.
/// </summary>
[ResourceConfig("UI/Hall/Moments/UIHallMoments")]
public sealed class UIHallMoments : HallScreen<UIHallMoments>, IPage
{
    public PageHost Pages;

    /// <summary>How much of what others did the player has not seen yet.</summary>
    public SceneNode ObjUnread;
    public Label TxtUnread;

    /// <summary>The page that is shown, and the notice that is open there.</summary>
    public MomentsSpot Spot => new((eMomentsShowType)Pages.Current, OpenNotice);

    private ulong OpenNotice =>
        SceneNode.GetAllBelow<UIMomentsStateDetail>().Select(detail => detail.Data?.Number ?? 0).FirstOrDefault();

    /// <summary>At a <see cref="MomentsSpot"/>, or a <see cref="PageTarget"/> of the same pages.</summary>
    public void Open(object arg)
    {
        var spot = arg as MomentsSpot ?? new((eMomentsShowType)((PageTarget)arg).Tab, 0);
        Pages.Show((int)spot.Page, spot);
    }

    protected override void Initialize()
    {
        Pages.MayOpen = MayOpen;
        this.Watch(ShowUnread, MomentsMgr.Instance.NoticeDataChgDlg);
        if (MomentsMgr.Instance.TagOpened)
            return;
        Pages.Tabs.Hide((int)eMomentsShowType.MyMoments);
        Pages.Tabs.Hide((int)eMomentsShowType.Hot);
    }

    private void ShowUnread()
    {
        var count = MomentsMgr.Instance.GetNoticeUnreadCnt();
        ObjUnread.SetActive(count > 0);
        TxtUnread.Text = $"{count}";
    }

    /// <summary>Friends have a place of their own.</summary>
    private bool MayOpen(int tab)
    {
        if (tab == (int)eMomentsShowType.Relation)
            FunctionSkip.SkipTo(eFunSkipType.Friends);
        return tab != (int)eMomentsShowType.Relation;
    }
}

public sealed class HallMomentsState : HallScreenState<HallMomentsState, UIHallMoments>;
