namespace Skirmish.Client;

/// <summary>Activities for a player's first weeks.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallNewerActivity")]
public sealed class UIHallNewerActivity : ActivityBoard<UIHallNewerActivity>
{
    protected override List<ActivityData> Entries() =>
        ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)eActivityTabType.General);
}
