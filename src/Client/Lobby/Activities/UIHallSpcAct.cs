namespace Skirmish.Client;

/// <summary>The activity for the first two weeks of a new player: tasks, and awards for the number of completed tasks.</summary>
[ResourceConfig("UI/Hall/Activity/UIHallSpcAct")]
public sealed class UIHallSpcAct : UIMenu<UIHallSpcAct>
{
    public RowList Items;
    public RowList Tasks;
    public ScrollView Scroll;
    public SceneNode SliSpc;
    public Label TxtSpcScore;
    public Countdown Remain;
    public UISpcActStageAwardItem[] SpcActAwdItems;

    private const int MaxRules = 10;

    private uint _current;

    private static ActivityMgr Activities => ActivityMgr.Instance;

    protected override void Initialize()
    {
        // Awards may still be collected after the end.
        Remain.Ended.Add(remain => remain.Text.Text = Texts.Get("ActNotice_Tips_IsOverdue"));
        this.Watch(RefreshUI, Activities.DataChgDlg, Activities.ActItemStateChgDlg);
    }

    [Control]
    private void OnClickRule() => UIPopupTipsDialog.Show(
        Texts.Get("SpcAct_Rule_Title"),
        Enumerable.Range(0, MaxRules).Select(i => Texts.Get($"SpcAct_Rule_{i}")).Where(rule => rule != ""));

    private static List<ActivityData> GetActivities(eActivityTabType tab) =>
        Activities.GetActivityDatas(Msg.ACTIVITYTYPE.NewPlayer, (int)tab);

    private void RefreshUI()
    {
        var activities = GetActivities(eActivityTabType.SpcAct_1);
        var selected = activities.Find(activity => activity.Id == _current) ?? activities.FirstOrDefault();
        if (selected != null)
            Activities.MarkViewed(selected);
        Items.Fill(
            activities.OrderBy(activity => activity.Id),
            (UIActivityItem item, ActivityData activity) => item.Init(activity, activity == selected, Select));
        if (selected != null)
        {
            Tasks.Fill(
                selected.Tasks.OrderBy(task => task.State).ThenBy(task => task.ID),
                (UIActivityTaskItem row, ActivityTaskData task) => row.Init(selected, task));
        }
        var stages = GetActivities(eActivityTabType.SpcAct_2).Where(stage => stage.Tasks.Count > 0).OrderBy(stage => stage.Id);
        ShowStages([.. stages.Take(SpcActAwdItems.Length)]);
        TxtSpcScore.Text = $"{activities.SelectMany(activity => activity.Tasks).Count(task => task.IsGot)}";
    }

    private void ShowStages(List<ActivityData> stages)
    {
        var max = Math.Max(1f, stages.LastOrDefault()?.Tasks[0].TargetProg ?? 1);
        SliSpc.Rectangle!.AnchorMax = new(Math.Min(1, (stages.LastOrDefault()?.Tasks[0].CurProg ?? 0) / max), 1);
        for (var i = 0; i < SpcActAwdItems.Length; i++)
        {
            SpcActAwdItems[i].SceneNode.SetActive(i < stages.Count);
            if (i >= stages.Count)
                continue;
            SpcActAwdItems[i].Init(stages[i]);
            SpcActAwdItems[i].SceneNode.Rectangle!.AnchorAt(new(stages[i].Tasks[0].TargetProg / max, 0.5f));
        }
        if (stages.Count > 0)
            Remain.Begin((stages[^1].ActiveEndDate - ServerClock.Instance.GetSvrDateTime()).TotalSeconds);
    }

    private void Select(ActivityData activity)
    {
        _current = activity.Id;
        Scroll.ScrollToStart();
        RefreshUI();
    }
}
