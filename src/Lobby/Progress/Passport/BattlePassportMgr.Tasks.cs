namespace Skirmish.Lobby;

/// <content>Tasks that give medals: a few that are replaced over time, and some for each week of the month.</content>
public sealed partial class BattlePassportMgr
{
    public readonly Signal TaskDataChgDlg = new();

    /// <summary>Raised with the task's ID.</summary>
    public readonly Signal<uint> TaskProcessChgDlg = new();
    public readonly Signal<(uint OldId, uint NewId)> SwitchTaskDlg = new();
    public readonly Signal<(uint Id, uint Medals)> TaskFinishDlg = new();

    private readonly List<BPTaskInfo> _taskDatas = [];
    private long _nextRefreshTime;

    public List<BPTaskInfo> Tasks
    {
        get
        {
            _taskDatas.Sort((a, b) => a.SortVal.CompareTo(b.SortVal));
            return _taskDatas;
        }
    }

    /// <summary>The weekly tasks, sorted by week.</summary>
    public List<BPTaskInfo> WeakTasks { get; private set; } = [];

    /// <summary>How often a task can be exchanged. The server sets no limit.</summary>
    public uint RefreshCnt { get; private set; }

    /// <summary>How often the player has exchanged a task today.</summary>
    public uint RefreshedCnt { get; private set; }
    public uint MaxTaskCnt { get; private set; } = 1;

    public bool CanRefreshTask => RefreshCnt != 0;
    public bool CanShowTaskNextRefresh => _taskDatas.Count < MaxTaskCnt && NextRefrehsTaskRemainTime > 0;

    /// <summary>The price rises with each exchange of a day. Null if there is no price, and then no exchange is possible.</summary>
    public Msg.Consume? RefreshFee => Tables.GetSwitchTaskPrice(RefreshedCnt);

    /// <summary>Seconds until the next task arrives.</summary>
    public long NextRefrehsTaskRemainTime
    {
        get
        {
            var remaining = _nextRefreshTime - ServerClock.Instance.GetSvrTime();
            long interval = Tables.CommonCfgInfo.RefreshBattleStageTaskInterval;
            return remaining >= 0 ? remaining : interval == 0 ? 0 : interval - -remaining % interval;
        }
    }

    public static Msg.BattleStageTaskData? GetTaskDataById(uint taskId) =>
        Tables.PassportTasks.Datas.FirstOrDefault(row => row.Id == taskId);

    public static BPTaskInfo? CreateNewTaskById(uint taskId) => GetTaskDataById(taskId) is { } row ? CreateTask(row) : null;

    public BPTaskInfo? GetTaskData(uint taskId) =>
        _taskDatas.Find(task => task.Id == taskId) ?? WeakTasks.Find(task => task.Id == taskId);

    /// <param name="bAll">If false, at most one award is counted.</param>
    public int GetBaseTaskAwardsCnt(bool bAll) => Count(_taskDatas, bAll);

    /// <summary>0 for players without the golden passport, because they cannot collect these awards.</summary>
    public int GetWeekTaskAwardsCnt(bool bAll) => IsHonour ? Count(WeakTasks, bAll) : 0;
    public int GetTaskAwardsCnt(bool bAll) => GetBaseTaskAwardsCnt(bAll) + GetWeekTaskAwardsCnt(bAll);

    public void NotifyTaskDataChange() => TaskDataChgDlg.Raise();

    /// <summary>Exchanges a task for another one.</summary>
    public void ReqRefreshTask(uint taskId) => Server.RequestAndWait(new Msg.CSReqSwitchBattleStageTask { Id = taskId });

    public void ReqGetBPTaskAward(uint taskId) => Server.RequestAndWait(new Msg.CSReqGetBattleStageTaskItemAward { Id = taskId });

    private static int Count(List<BPTaskInfo> tasks, bool bAll) =>
        tasks.Count(task => task.CanGot) is var count && bAll ? count : Math.Min(count, 1);

    private static BPTaskInfo CreateTask(Msg.BattleStageTaskData row) => new(row, UnlockDateOf(row.Index));

    private static DateTime UnlockDateOf(uint week)
    {
        var now = ServerClock.Instance.GetSvrDateTime();
        return week == 0 ? now : Tables.GetPassportWeekBegin(DateOnly.FromDateTime(now), week).ToDateTime(TimeOnly.MinValue);
    }

    private void FillTasks(Msg.CSDTBattleStage data)
    {
        var weeklyRows = Tables.PassportTasks.Datas.Where(row => row.Index != 0);
        WeakTasks = [.. weeklyRows.OrderBy(row => row.Index).ThenBy(row => row.Id).Select(CreateTask)];
        _taskDatas.Clear();
        foreach (var item in data.CommonTasks.Concat(data.ChallengeTasks))
        {
            if (CreateNewTaskById(item.Id) is { } task)
                _taskDatas.Add(task);
        }
        foreach (var item in data.CommonTasks.Concat(data.ChallengeTasks).Concat(data.WeekTasks))
        {
            if (GetTaskData(item.Id) is { } task)
                (task.CurProg, task.IsGot) = ((int)item.CurrTaskProgress, item.IsGetAward);
        }

        (RefreshCnt, RefreshedCnt) = (uint.MaxValue, data.SwitchTaskCount);
        MaxTaskCnt = Tables.CommonCfgInfo.BattleStageMaxTaskCount;
        RestartTimer(data.LastRefreshTime);
        TaskDataChgDlg.Raise();
    }

    private void RestartTimer(long lastRefresh) =>
        _nextRefreshTime = lastRefresh + Tables.CommonCfgInfo.RefreshBattleStageTaskInterval;

    private void AddTask(uint taskId)
    {
        if (GetTaskData(taskId) is { } existing)
            existing.Restart();
        else if (CreateNewTaskById(taskId) is { IsOfWeek: false } task)
            _taskDatas.Add(task);
    }

    // The price of an exchange is reset, and the tasks of a new week may have begun.
    private void OnPassDay(Msg.CSNtfPassDayBody day)
    {
        RefreshedCnt = 0;
        NotifyTaskDataChange();
    }

    [OnMessage]
    private void RspRefreshTask(Msg.CSRspSwitchBattleStageTask rsp)
    {
        RefreshedCnt++;
        _taskDatas.RemoveAll(task => task.Id == rsp.Id);
        AddTask(rsp.NewId);
        LobbyHost.Ui.Tip(Texts.Get("BP_28"));
        SwitchTaskDlg.Raise((rsp.Id, rsp.NewId));
    }

    [OnMessage]
    private void RspGetBPTaskAward(Msg.CSRspGetBattleStageTaskItemAward rsp)
    {
        if (GetTaskData(rsp.Id) is { } task)
        {
            task.IsGot = true;
            if (!task.IsOfWeek)
                _taskDatas.Remove(task);
        }
        TaskFinishDlg.Raise((rsp.Id, (uint)Item.Sum(rsp.Awards, Msg.ITEMTYPE.Medal)));
    }

    [OnMessage]
    private void NtfNewTask(Msg.CSNtfNewBattleStageTask task)
    {
        AddTask(task.Id);
        if (GetTaskData(task.Id) is { IsOfWeek: false })
            RestartTimer(ServerClock.Instance.GetSvrTime());
        TaskDataChgDlg.Raise();
    }

    [OnMessage]
    private void NtfTaskProcess(Msg.CSNtfBattleStageTaskProgress progress)
    {
        if (GetTaskData(progress.Id) is not { } task)
            return;
        task.CurProg = (int)progress.CurrTaskProgress;
        TaskProcessChgDlg.Raise(task.Id);
    }

    [OnMessage]
    private void NtfLastTaskRefreshTime(Msg.CSNtfBattleStageTaskRefresh refresh)
    {
        RestartTimer(ServerClock.Instance.GetSvrTime());
        NotifyTaskDataChange();
    }
}
