namespace Skirmish.Client;

/// <summary>The tasks that give medals: a few changing ones, and weekly ones for owners of the golden passport.</summary>
[ResourceConfig("UI/Hall/BattlePassport/UIHallBattlePassportTask")]
public sealed class UIHallBattlePassportTask : PrefabInstance<UIHallBattlePassportTask>, IGainsPresenter
{
    private const int WeeklyTab = 1;

    public TabButtonGroup Tabs;
    public Label TxtTaskCnt;
    public ScrollView Scroll;
    public RowList Tasks;
    public RowList WeakTasks;
    public SceneNode ObjWeakPrompt;
    public SceneNode ObjRefresh;
    public Countdown RemainTime;

    // The task that has replaced another one since the last refresh. 0 if there is none.
    private uint _replacement;

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    /// <summary>Medals fly to the bar of the passport, so only other awards need the popup.</summary>
    public bool Present(Gains gains)
    {
        if (gains.Message is not Msg.CSRspGetBattleStageTaskItemAward)
            return false;
        UIShowAwards.Show(gains.Awards.Where(gain => gain.Award.Type != Msg.ITEMTYPE.Medal));
        return true;
    }

    protected override void OnAwake()
    {
        Tabs.OnSwitch(() =>
        {
            Scroll.ScrollToStart();
            RefreshContent();
        });
        this.Listen(Passport.SwitchTaskDlg, change => _replacement = change.NewId);
        RemainTime.Ended.Add(_ => RefreshContent());
        this.Watch(
            RefreshContent, Passport.TaskDataChgDlg, Passport.TaskProcessChgDlg, Passport.TaskFinishDlg,
            Passport.SwitchTaskDlg, Passport.BPHonourChgDlg);
    }

    private void RefreshContent()
    {
        var isWeekly = Tabs.CurIndex == WeeklyTab;
        TxtTaskCnt.Text = $"{Passport.Tasks.Count}/{Passport.MaxTaskCnt}";
        Tasks.Fill(
            isWeekly ? [] : Passport.Tasks,
            (UIBattlePassportTaskItem row, BPTaskInfo task) => row.Init(task, isNew: task.Id == _replacement));
        WeakTasks.Fill(isWeekly ? Passport.WeakTasks : [], (UIBattlePassportWeakTaskItem row, BPTaskInfo task) => row.Init(task));
        if (!isWeekly)
            ScrollTo(Passport.Tasks.FindIndex(task => task.Id == _replacement));
        _replacement = 0;
        ObjWeakPrompt.SetActive(isWeekly && !Passport.IsHonour);
        ObjRefresh.SetActive(!isWeekly && Passport.CanShowTaskNextRefresh);
        if (Passport.CanShowTaskNextRefresh)
            RemainTime.Begin(Passport.NextRefrehsTaskRemainTime);
    }

    // The list is sorted, so a replacement may be out of sight.
    private void ScrollTo(int row)
    {
        if (row < 0)
            return;
        Arrangement.Run(Scroll.SceneNode);
        Scroll.CenterOn(new(0, (row + 0.5f) / Passport.Tasks.Count * Scroll.Content!.Size.Y));
    }

    [Control] private void OnClickUnlock() => UIPopupBuyBattlePassportHonour.ShowBuyHonour();
}
