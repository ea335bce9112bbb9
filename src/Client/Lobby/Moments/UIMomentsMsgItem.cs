namespace Skirmish.Client;

/// <summary>A reaction of another player. Pressing it opens the post, or the profile of a new follower.</summary>
public sealed class UIMomentsMsgItem : Component, IScrollViewFillItem
{
    public PlayerView Player;
    public Label TxtWhat;
    public Label TxtContent;
    public Label TxtTime;
    public SceneNode ObjUnread;

    private MomentsNotice _data;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    public void SetFillParam(object? p, int idx)
    {
        if (p is not MomentsNotice notice)
            return;
        _data = notice;
        Moments.RequestIfOutdated(notice.StateNum);
        Player.Show(notice.UserId);
        TxtWhat.Text = ReactionKind.Describe(notice);
        TxtContent.Text = ReactionKind.Quote(notice);
        TxtTime.Text = ServerClock.Instance.GetShortTimeString(notice.Ts);
        ObjUnread.SetActive(!notice.IsRead);
    }

    [Control]
    private void OnClick()
    {
        Moments.SetNoticeRead(_data);
        if (_data.StateNum == 0)
            UIHallPlayerInfo.Show(_data.UserId);
        else if (SceneNode.GetAbove<UIMomentsMessage>() is { } page)
            page.Open(_data);
    }

    [Control]
    private void OnClickDelete()
    {
        var id = _data.ID;
        UIPopupDialog.Confirm(null, Texts.Get("Mom_39"), () => Moments.ReqDeleteNotice(id), Texts.Get("Yes"), Texts.Get("Cancel"));
    }
}
