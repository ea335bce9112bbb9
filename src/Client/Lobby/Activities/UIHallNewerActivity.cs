namespace Skirmish.Client;

/// <summary>What a newcomer's first weeks have for him.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNewerActivity")]
public sealed class UIHallNewerActivity : ActivityBoard<UIHallNewerActivity>
{
    protected override List<ActivityData> Entries() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General);
}
