namespace Skirmish.Client;

/// <summary>Tasks that bring medals: a few that come and go, and those of each week for owners of the pass.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportTask")]
public sealed class UIHallBattlePassportTask : PrefabInstance<UIHallBattlePassportTask>
{
    private const int OfWeeks = 1;

    public TabButtonGroup Tabs;
    public Label TxtTaskCnt;
    public RowList Tasks;
    public RowList WeakTasks;
    public SceneNode ObjWeakPrompt;
    public SceneNode ObjRefresh;
    public Countdown RemainTime;

    private static BattlePassportMgr Mgr => BattlePassportMgr.Instance;

    protected override void OnAwake()
    {
        Tabs.TabClickEvent.Add(OnTab);
        RemainTime.Ended.Add(_ => RefreshContent());
        this.Watch(RefreshContent, Mgr.TaskDataChgDlg, Mgr.TaskProcessChgDlg, Mgr.TaskFinishDlg, Mgr.SwitchTaskDlg, Mgr.BPHonourChgDlg);
    }

    private void OnTab(int idx)
    {
        Tabs.CurIndex = idx;
        RefreshContent();
    }

    private void RefreshContent()
    {
        var isOfWeeks = Tabs.CurIndex == OfWeeks;
        TxtTaskCnt.Text = $"{Mgr.Tasks.Count}/{Mgr.MaxTaskCnt}";
        Tasks.Fill(isOfWeeks ? [] : Mgr.Tasks, (UIBattlePassportTaskItem row, BPTaskInfo task) => row.Init(task));
        WeakTasks.Fill(isOfWeeks ? Mgr.WeakTasks : [], (UIBattlePassportWeakTaskItem row, BPTaskInfo task) => row.Init(task));
        ObjWeakPrompt.SetActive(isOfWeeks && !Mgr.IsHonour);
        ObjRefresh.SetActive(!isOfWeeks && Mgr.CanShowTaskNextRefresh);
        if (Mgr.CanShowTaskNextRefresh)
            RemainTime.Begin(Mgr.NextRefrehsTaskRemainTime);
    }

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();
}
