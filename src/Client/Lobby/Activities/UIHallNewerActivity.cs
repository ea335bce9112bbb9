namespace Skirmish.Client;

/// <summary>The activities for new players.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNewerActivity")]
public sealed class UIHallNewerActivity : ActivityBoard<UIHallNewerActivity>
{
    protected override List<ActivityData> Entries() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General);
}
