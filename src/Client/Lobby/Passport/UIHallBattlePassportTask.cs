namespace Skirmish.Client;

/// <summary>The tasks that give medals: a few changing ones, and weekly ones for owners of the golden passport.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportTask")]
public sealed class UIHallBattlePassportTask : PrefabInstance<UIHallBattlePassportTask>
{
    private const int WeeklyTab = 1;

    public TabButtonGroup Tabs;
    public Label TxtTaskCnt;
    public RowList Tasks;
    public RowList WeakTasks;
    public SceneNode ObjWeakPrompt;
    public SceneNode ObjRefresh;
    public Countdown RemainTime;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    protected override void OnAwake()
    {
        Tabs.OnSwitch(RefreshContent);
        RemainTime.Ended.Add(_ => RefreshContent());
        this.Watch(
            RefreshContent, Passport.TaskDataChgDlg, Passport.TaskProcessChgDlg, Passport.TaskFinishDlg,
            Passport.SwitchTaskDlg, Passport.BPHonourChgDlg);
    }

    private void RefreshContent()
    {
        var isWeekly = Tabs.CurIndex == WeeklyTab;
        TxtTaskCnt.Text = $"{Passport.Tasks.Count}/{Passport.MaxTaskCnt}";
        Tasks.Fill(isWeekly ? [] : Passport.Tasks, (UIBattlePassportTaskItem row, BPTaskInfo task) => row.Init(task));
        WeakTasks.Fill(isWeekly ? Passport.WeakTasks : [], (UIBattlePassportWeakTaskItem row, BPTaskInfo task) => row.Init(task));
        ObjWeakPrompt.SetActive(isWeekly && !Passport.IsHonour);
        ObjRefresh.SetActive(!isWeekly && Passport.CanShowTaskNextRefresh);
        if (Passport.CanShowTaskNextRefresh)
            RemainTime.Begin(Passport.NextRefrehsTaskRemainTime);
    }

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();
}
