namespace Skirmish.Client;

/// <summary>What is going on for everybody. What can be traded stands last.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallActivity")]
public sealed class UIHallActivity : ActivityBoard<UIHallActivity>
{
    protected override List<ActivityData> Entries() =>
    [
        .. ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)eActivityTabType.General),
        .. ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)ActivityTab.Exchange),
    ];
}
