namespace Skirmish.Client;

/// <summary>The noticeboard: posts of friends and other players, and reactions to the player's own posts.</summary>
[ResourceConfig("UI/Hall/Moments/UIHallMoments")]
public sealed class UIHallMoments : HallScreen<UIHallMoments>, IPage
{
    // The badge has no room for a larger number.
    private const int MaxShownUnread = 99;

    public PageHost Pages;

    /// <summary>Shown if there are unread reactions.</summary>
    public SceneNode ObjUnread;
    public Label TxtUnread;

    /// <summary>The current page, and the post that is open there.</summary>
    public MomentsTarget Target => new((eMomentsShowType)Pages.Current, OpenPost, OpenTab);

    private ulong OpenPost =>
        SceneNode.GetAllBelow<UIMomentsStateDetail>().Select(detail => detail.Data?.Number ?? 0).FirstOrDefault();

    private int OpenTab => SceneNode.GetAllBelow<UIMomentsMessage>().Select(page => page.Tab.CurIndex).FirstOrDefault();

    /// <summary>Takes a <see cref="MomentsTarget"/>, or a <see cref="PageTarget"/> with the same page numbers.</summary>
    public void Open(object arg)
    {
        var target = arg as MomentsTarget ?? new((eMomentsShowType)((PageTarget)arg).Tab, 0);
        if (!MomentsMgr.Instance.TagOpened && target.Page is eMomentsShowType.MyMoments or eMomentsShowType.Hot)
            target = new(eMomentsShowType.Message, 0);
        Pages.Show((int)target.Page, target);
    }

    protected override void Initialize()
    {
        Pages.MayOpen = MayOpen;
        this.Watch(ShowUnread, MomentsMgr.Instance.NoticeDataChgDlg);
        if (MomentsMgr.Instance.TagOpened)
            return;
        Pages.Tabs.Hide((int)eMomentsShowType.MyMoments);
        Pages.Tabs.Hide((int)eMomentsShowType.Hot);

        // Not the friends tab: its screen would open again whenever the player goes back.
        Pages.Tabs.CurIndex = (int)eMomentsShowType.Message;
    }

    private void ShowUnread()
    {
        var count = MomentsMgr.Instance.GetNoticeUnreadCnt();
        ObjUnread.SetActive(count > 0);
        TxtUnread.Text = $"{Math.Min(count, MaxShownUnread)}";
    }

    /// <summary>The friends tab opens the friends screen instead.</summary>
    private bool MayOpen(int tab)
    {
        if (tab == (int)eMomentsShowType.Relation)
            FunctionSkip.SkipTo(eFunSkipType.Friends);
        return tab != (int)eMomentsShowType.Relation;
    }
}

public sealed class HallMomentsState : HallScreenState<HallMomentsState, UIHallMoments>;
