using System.Collections;

namespace Skirmish.Client;

/// <summary>The daily tasks, and the daily and weekly chests for their points.</summary>
[ResourceConfig("UI/Hall/UITask")]
public sealed class UITask : HallScreen<UITask>
{
    public RowList Rows;

    /// <summary>The progress bar for the points of the day.</summary>
    public SceneNode DailyScoreBar;
    public Label DailyScoreTxt;
    public Label WeeklyScoreTxt;
    public UITaskBoxItem[] DailyBoxes;
    public UITaskBoxItem[] WeeklyBoxes;
    public Countdown UntilTomorrow;
    public IconFlight Flight;
    public Sprite? ScoreIcon;
    public string ScoreAddAudio = "AbRes/Audio/UI/ui_collect_num1";

    // Points whose animation has not ended yet. They are not shown yet.
    private uint _toAddScore;

    private static TaskMgr Tasks => TaskMgr.Instance;

    protected override void Initialize()
    {
        this.Listen(Tasks.TaskStateChangeCallback, OnTaskStateChange);
        this.Watch(RefreshTaskList, Tasks.DataChangeCallback, Tasks.TaskStateChangeCallback);
        this.Watch(RefreshTaskBox, Tasks.DataChangeCallback, Tasks.ScoreChangeCallback, Tasks.TaskBoxStateChangeCallback);
    }

    private void RefreshTaskList()
    {
        Rows.Fill(Tasks.TaskList.OrderBy(task => task.SortVal), (UITaskItem row, TaskInfo task) => row.Init(task));
        var now = ServerClock.Instance.GetSvrDateTime();
        UntilTomorrow.Begin((now.Date.AddDays(1) - now).TotalSeconds);
    }

    private void RefreshTaskBox()
    {
        if (Tasks.GetTaskBoxList(Msg.TASKBOXTYPE.Day) is { MaxSocre: > 0 } day)
            ShowDay(day);
        if (Tasks.GetTaskBoxList(Msg.TASKBOXTYPE.Week) is { } week)
        {
            WeeklyScoreTxt.Text = Texts.Get("Task_Week", week.Score);
            Fill(WeeklyBoxes, week);
        }
    }

    /// <summary>Positions each chest on the bar according to its score.</summary>
    private void ShowDay(TaskBoxListInfo day)
    {
        var shown = day.Score - Math.Min(day.Score, _toAddScore);
        DailyScoreTxt.Text = Texts.Get("Task_Today", shown);
        DailyScoreBar.Rectangle!.AnchorMax = new(Math.Min(1f, (float)shown / day.MaxSocre), 1);
        Fill(DailyBoxes, day);
        foreach (var box in DailyBoxes.Where(box => box.Data != null))
            box.SceneNode.Rectangle!.AnchorAt(new((float)box.Data!.Score / day.MaxSocre, 0.5f));
    }

    private void OnTaskStateChange(uint taskId)
    {
        var row = Rows.SceneNode.GetAllBelow<UITaskItem>()
            .FirstOrDefault(row => row.Data is { IsGot: true } task && task.Id == taskId);
        if (row == null)
            return;
        _toAddScore += row.Data!.Score;
        UIPopupManager.Instance.WaitAllPopupClose(this, FlyScore(row.SceneNode.Position, row.Data.Score));
    }

    private IEnumerator FlyScore(Vector3 from, uint score)
    {
        yield return Flight.Fly(
            ScoreIcon, Flight.MaxIcons, from, DailyScoreTxt.SceneNode, _ => AudioManager.Instance.PlaySound(ScoreAddAudio));
        _toAddScore -= score;
        RefreshTaskBox();
    }

    private void Fill(UITaskBoxItem[] boxes, TaskBoxListInfo list)
    {
        for (var i = 0; i < boxes.Length; i++)
        {
            boxes[i].SceneNode.SetActive(i < list.BoxList.Count);
            if (i < list.BoxList.Count)
                boxes[i].Init(list.BoxList[i], list.Type == Msg.TASKBOXTYPE.Day ? _toAddScore : 0);
        }
    }

    [Control]
    private void Go([TypeSelector(typeof(HallStateAttribute))] string state) => HallState.Go(state);
}

public sealed class HallTaskState : HallScreenState<HallTaskState, UITask>;
