namespace Skirmish.Lobby;

/// <summary>The daily tasks, and the chests for completing them.</summary>
public sealed class TaskMgr : Manager<TaskMgr>
{
    /// <summary>Raised with the ID of a task whose progress has changed, or whose award was collected.</summary>
    public readonly Signal<uint> TaskStateChangeCallback = new();

    /// <summary>Raised with the index of a daily or weekly chest that can be opened, or was opened.</summary>
    public readonly Signal<uint> TaskBoxStateChangeCallback = new();
    public readonly Signal ScoreChangeCallback = new();

    /// <summary>Raised when all data were replaced.</summary>
    public readonly Signal DataChangeCallback = new();

    private readonly Dictionary<Msg.TASKBOXTYPE, TaskBoxListInfo> _boxLists = [];

    /// <summary>Challenges first.</summary>
    public List<TaskInfo> TaskList { get; private set; } = [];

    private IEnumerable<TaskBoxInfo> Boxes => _boxLists.Values.SelectMany(list => list.BoxList);
    private IEnumerable<TaskBoxInfo> DayBoxes => GetTaskBoxList(Msg.TASKBOXTYPE.Day)?.BoxList ?? [];
    private IEnumerable<TaskBoxInfo> WeekBoxes => GetTaskBoxList(Msg.TASKBOXTYPE.Week)?.BoxList ?? [];

    public bool HasTaskAward => TaskList.Exists(task => task.CanGot);
    public bool HasUnfinishedTask => TaskList.Exists(task => !task.IsFinish);

    /// <summary>Number of tasks and chests whose awards can be collected.</summary>
    public int ValidAwardCount => TaskList.Count(task => task.CanGot) + Boxes.Count(box => box.CanGet);

    /// <summary>The largest chest that can be opened; weekly chests before daily ones.</summary>
    public TaskBoxInfo? BestBoxAwardCanGet =>
        WeekBoxes.LastOrDefault(box => box.CanGet) ?? DayBoxes.LastOrDefault(box => box.CanGet);

    /// <summary>The next chest to reach; daily chests before weekly ones.</summary>
    public TaskBoxInfo? NextBoxAwardToGet => DayBoxes.Concat(WeekBoxes).FirstOrDefault(box => !box.IsFinish);

    public static Msg.TaskData? GetTaskDataById(uint taskId) => Tables.Tasks.Datas.FirstOrDefault(row => row.Id == taskId);

    public static TaskInfo? CreateNewTaskById(uint taskId) => GetTaskDataById(taskId) is { } row ? new(row) : null;

    public static Msg.TaskBox? GetTaskBoxData(Msg.TASKBOXTYPE type, int idx) => Tables.GetTaskBoxes(type).ElementAtOrDefault(idx);

    public TaskInfo? GetTaskInfoById(uint taskId) => TaskList.Find(task => task.Id == taskId);

    public TaskBoxListInfo? GetTaskBoxList(Msg.TASKBOXTYPE type) => _boxLists.GetValueOrDefault(type);

    public void ReqFinishTask(uint taskId) => Server.RequestAndWait(new Msg.CSReqGetTaskItemAward { Id = taskId });

    /// <param name="idx">Counted from 0.</param>
    public void ReqGetBoxAward(Msg.TASKBOXTYPE type, uint idx) =>
        Server.RequestAndWait(new Msg.CSReqGetTaskBoxAward { Type = type, Index = idx + 1 });

    public void UpdateTaskData(Msg.CSDTTask? data)
    {
        if (data == null)
            return;

        var tasks = data.Tasks.Select(CreateTask).OfType<TaskInfo>();
        TaskList = [.. tasks.OrderByDescending(task => task.BaseData.Type).ThenBy(task => task.Id)];
        _boxLists.Clear();
        foreach (var (type, list) in data.BoxList)
            _boxLists[(Msg.TASKBOXTYPE)type] = new((Msg.TASKBOXTYPE)type, list);
        DataChangeCallback.Raise();
    }

    private static TaskInfo? CreateTask(Msg.CSDTTaskItem item)
    {
        if (CreateNewTaskById(item.Id) is not { } task)
            return null;
        (task.CurProg, task.IsGot) = ((int)item.CurrTaskProgress, item.IsGetAward);
        return task;
    }

    // Reads the tasks from the login reply. Does not raise the message for a new day instead, because its other handlers would then
    // start a new day.
    [AtLogin(LoginStep.LoginAwards)]
    private void FillTasks(Msg.CSRspLogin login) => UpdateTaskData(login.Task ?? new());

    [OnMessage]
    private void OnNtfPassDay(Msg.CSNtfPassDayBody day) => UpdateTaskData(day.Task?.Task);

    [OnMessage]
    private void NtfTaskProcess(Msg.CSNtfTaskProgress progress)
    {
        if (GetTaskInfoById(progress.Id) is not { } task)
            return;
        task.CurProg = (int)progress.CurrTaskProgress;
        TaskStateChangeCallback.Raise(task.Id);
    }

    [OnMessage]
    private void RspFinishTask(Msg.CSRspGetTaskItemAward rsp)
    {
        if (GetTaskInfoById(rsp.Id) is { } task)
        {
            task.IsGot = true;
            TaskStateChangeCallback.Raise(task.Id);
        }
        foreach (var list in _boxLists.Values)
            list.AddScore(rsp.Score);
        ScoreChangeCallback.Raise();
    }

    [OnMessage]
    private void RspGetBoxAward(Msg.CSRspGetTaskBoxAward rsp)
    {
        if (GetTaskBoxList(rsp.Type)?.BoxList.Find(box => box.Index + 1 == rsp.Index) is not { } box)
            return;
        box.IsGot = true;
        TaskBoxStateChangeCallback.Raise(box.Index);
    }
}
