namespace Skirmish.Client;

/// <summary>The board: what is going on, what the first weeks have for a newcomer, and what the house has to say.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallActNotice")]
public sealed class UIHallActNotice : HallScreen<UIHallActNotice>
{
    private const int Activities = 0;

    public PageHost Pages;
    public SceneNode ObjNewerAct;
    public SceneNode ObjSpcAct;

    private static bool HasNewerAct =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General).Count > 0;

    /// <param name="actType">The tab of an activity that is to be open; 0 for the first one.</param>
    public static void Show(int actType)
    {
        if (HallState.IsInstanceActive)
            HallState.Go(HallActNoticeState.Name);
        ShowPopup().Pages.Show(Activities, actType);
    }

    protected override void Initialize()
    {
        base.Initialize();
        ObjNewerAct.SetActive(HasNewerAct);
        ObjSpcAct.SetActive(ActivityMgr.Instance.CanShowSpcAct());
    }

    [Control] private void OnClickSpcAct() => UIHallSpcAct.ShowPopup();
}
