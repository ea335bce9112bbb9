namespace Skirmish.Client;

/// <summary>The profile page with the player's posts.</summary>
[ResourceConfig("UI/Hall/PlayerInfo/UIHallPlayerInfoMoments")]
public sealed class UIHallPlayerInfoMoments : PlayerInfoPage, IPage
{
    public MomentsBoard Board;

    /// <summary>In the player's own profile, the list ends above the buttons.</summary>
    public Layouts ListLayout;

    /// <summary>Shown if the player's level is too low to publish posts.</summary>
    public SceneNode ObjLock;
    public Label TxtLock;

    /// <summary>Shown only in the player's own profile.</summary>
    public SceneNode ObjPubFun;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;
    private static bool IsLocked => UIHallPlayerInfo.IsOwn && Info.Level < MomentsMgr.PubLimitLv;

    /// <summary>Opens the post with this number.</summary>
    public void Open(object arg)
    {
        Refresh();
        Board.Open((ulong)arg);
    }

    protected override void Refresh()
    {
        ObjPubFun.SetActive(UIHallPlayerInfo.IsOwn);
        ListLayout.CurrentLayoutName = UIHallPlayerInfo.IsOwn ? "own" : "other";
        ObjLock.SetActive(IsLocked);
        TxtLock.Text = Texts.Get("Mom_25", MomentsMgr.PubLimitLv);
        Board.SceneNode.SetActive(!IsLocked);
        if (!IsLocked)
            Board.Show(MomentsMgr.Instance.GetPlayerData(Info.UserId));
    }

    [Control]
    private void OnClickPub() => UIPopupPublishState.TryOpen();

    [Control]
    private void OnClickMyMoments()
    {
        if (!HallState.IsInGameRoom)
            GoToMyMoments();
        else if (!Team.IsValid)
            Team.Leave(GoToMyMoments);
        else
            UIPopupDialog.Confirm(null, Texts.Get("Mom_59"), () => Team.Leave(GoToMyMoments));
    }

    private static void GoToMyMoments()
    {
        UIHallPlayerInfo.DestroyInstance();
        FunctionSkip.SkipTo(eFunSkipType.Moments, (int)eMomentsShowType.MyMoments);
    }
}
