namespace Skirmish.Client;

/// <summary>The activities for all players: the featured one first, exchanges last.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallActivity")]
public sealed class UIHallActivity : ActivityBoard<UIHallActivity>
{
    private const uint ElectActGroup = 999999;

    protected override List<ActivityData> Entries() =>
    [
        Featured(),
        .. ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)eActivityTabType.General),
        .. ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)ActivityTab.Exchange),
    ];

    private static ActivityData Featured()
    {
        var featured = ActivityMgr.Instance.GetActivityData(
            Texts.Get("ActNotice_Tags_Choiceness"), Texts.Get("ActNotice_Tags_PromptSelect"), ElectActGroup, Msg.ACTIVITYTYPE.Common);
        featured.BaseData!.Desc = Texts.Get("ActNotice_Today");
        featured.GetAllSkipData().AddRange([new(eActivitySkipType.MLA, "passport"), new(eActivitySkipType.NewPvp, "yard")]);
        return featured;
    }
}
