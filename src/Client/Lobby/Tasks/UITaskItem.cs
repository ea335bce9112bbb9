namespace Skirmish.Client;

/// <summary>A daily task.</summary>
[ResourceConfig("Widgets/GoalRow")]
public sealed class UITaskItem : GoalRow
{
    public TaskInfo? Data { get; private set; }

    public void Init(TaskInfo data)
    {
        Data = data;
        Show(data, data.BaseData.Awards);
        ShowBadge(data.BaseData.Icon);
        UIUtility.SetText(Score, $"{data.Score}");
        UIUtility.SetActive(Score, true);
    }

    protected override void ClaimAwards() => TaskMgr.Instance.ReqFinishTask(Data!.Id);
}
