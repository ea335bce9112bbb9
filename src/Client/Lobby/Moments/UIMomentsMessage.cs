namespace Skirmish.Client;

/// <summary>Reactions of other players: comments, likes and new followers.</summary>
[ResourceConfig("UI/Hall/Moments/UIMomentsMessage")]
public sealed class UIMomentsMessage : Component, IPage
{
    public TabButtonGroup Tab;

    /// <summary>The numbers of unread reactions on the tabs.</summary>
    public SceneNode[] RedPoints;
    public Label[] TxtUnread;

    public ScrollViewFiller SVF;
    public SceneNode ObjEmpty;
    public Label TxtEmptyTips;

    /// <summary>A hint to select a reaction. The opened post covers it.</summary>
    public SceneNode ObjChoose;
    public UIMomentsStateDetail Detail;

    private static MomentsMgr Moments => MomentsMgr.Instance;

    /// <summary>Opens the post of a <see cref="MomentsTarget"/>, or the post and comment of a <see cref="MomentsNotice"/>.</summary>
    public void Open(object arg)
    {
        if (arg is MomentsTarget { Tab: > 0 and var tab })
        {
            Tab.CurIndex = tab;
            Refresh();
        }
        var (number, message) = arg switch
        {
            MomentsNotice notice => (notice.StateNum, notice.ReplyMessageNum),
            _ => (((MomentsTarget)arg).StateNum, 0u),
        };
        if (number != 0)
            Detail.Find(number, message);
    }

    protected override void OnCreate()
    {
        Detail.SceneNode.SetActive(false);
        Tab.OnSwitch(() =>
        {
            SVF.ScrollView.Offset = default;
            Refresh();
        });
        if (!Moments.TagOpened)
        {
            Tab.Hide(0);
            Tab.Hide(1);
        }
        this.Watch(Refresh, Moments.NoticeDataChgDlg, Moments.StateDataChgDlg, Moments.DeleteStateDlg);
    }

    private void Refresh()
    {
        for (var i = 0; i < RedPoints.Length; i++)
        {
            var count = Moments.GetNoticeUnreadCnt(ReactionKind.All[i].Type);
            RedPoints[i].SetActive(count > 0);
            TxtUnread[i].Text = $"{count}";
        }
        var kind = ReactionKind.All[Math.Max(0, Tab.CurIndex)];
        var notices = Moments.GetMomentsNotices(kind.Type);
        SVF.Fill(notices);
        ObjEmpty.SetActive(notices.Count == 0);
        ObjChoose.SetActive(notices.Count > 0 && kind.Type != Msg.CIRCLENOTICE_TYPE.Follow);
        TxtEmptyTips.Text = Texts.Get(kind.Empty);
    }
}
