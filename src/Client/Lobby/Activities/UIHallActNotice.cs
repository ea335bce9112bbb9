namespace Skirmish.Client;

/// <summary>The screen for activities, activities for new players, and news.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallActNotice")]
public sealed class UIHallActNotice : HallScreen<UIHallActNotice>
{
    private const int Activities = 0;
    private const int Notices = 2;

    public PageHost Pages;
    public SceneNode ObjNewerAct;
    public SceneNode ObjSpcAct;

    /// <summary>Shown if there is a poll about new features.</summary>
    public SceneNode ObjFunctions;

    private static bool HasNewerAct =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General).Count > 0;

    /// <param name="actType">Tab type of the activity to open. 0 for the first activity.</param>
    public static void Show(int actType) => Open(Activities, actType);

    public static void ShowNews() => Open(Notices);

    protected override void Initialize()
    {
        ObjNewerAct.SetActive(HasNewerAct);
        ObjSpcAct.SetActive(ActivityMgr.Instance.CanShowSpcAct());
        this.Watch(
            () => ObjFunctions.SetActive(FunctionGroupMgr.Instance.IsShowFunctionGroup()), FunctionGroupMgr.Instance.StateChangeDlg);
        Pages.MayOpen = tab => tab != Notices || HasNotice();
    }

    private static void Open(int page, object? arg = null)
    {
        if (HallState.IsInstanceActive)
            HallState.Go(HallActNoticeState.Name);
        ShowPopup().Pages.Show(page, arg);
    }

    private static bool HasNotice()
    {
        if (!NoticeManager.Instance.HasNotice)
            UIPopupTips.ShowLocalized("ActNotice_NoNotice");
        return NoticeManager.Instance.HasNotice;
    }

    [Control] private void OnClickSpcAct() => UIHallSpcAct.ShowPopup();

    [Control] private void OnClickFunctions() => UIFunctionGroup.ShowPopup();
}

public sealed class HallActNoticeState : HallScreenState<HallActNoticeState, UIHallActNotice>;
