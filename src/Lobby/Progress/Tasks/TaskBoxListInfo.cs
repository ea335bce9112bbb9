namespace Skirmish.Lobby;

/// <summary>The chests of a day or a week, and the score that opens them.</summary>
public sealed class TaskBoxListInfo
{
    internal TaskBoxListInfo(Msg.TASKBOXTYPE type, Msg.CSDTTaskBoxList data)
    {
        (Type, Score) = (type, data.Score);
        for (var i = 0; i < data.Boxes.Count; i++)
        {
            if (TaskMgr.GetTaskBoxData(type, i) is { } row)
                BoxList.Add(new(this, (uint)i, row) { IsGot = data.Boxes[i].IsGetAward });
        }
    }

    public Msg.TASKBOXTYPE Type { get; }
    public uint Score { get; private set; }
    public List<TaskBoxInfo> BoxList { get; } = [];

    public uint MaxSocre => BoxList.Count > 0 ? BoxList.Max(box => box.Score) : 0;

    internal void AddScore(uint score)
    {
        var before = Score;
        Score += score;
        foreach (var box in BoxList.Where(box => box.Score > before && box.IsFinish))
            TaskMgr.Instance.TaskBoxStateChangeCallback.Raise(box.Index);
    }
}
