namespace Skirmish.Lobby;

/// <summary>A chest that can be opened when enough tasks have been completed in a day or a week.</summary>
public sealed class TaskBoxInfo(TaskBoxListInfo list, uint index, Msg.TaskBox row)
{
    public TaskBoxListInfo List => list;
    public Msg.TASKBOXTYPE Type => list.Type;

    /// <summary>Counted from 0.</summary>
    public uint Index => index;
    public Msg.TaskBox Data => row;
    public bool IsGot { get; internal set; }

    /// <summary>The required score.</summary>
    public uint Score => row.Score;
    public uint CurrentScore => list.Score;
    public bool IsFinish => CurrentScore >= Score;
    public bool CanGet => IsFinish && !IsGot;
    public uint NeedMoreScore => IsFinish ? 0 : Score - CurrentScore;
    public float Progress => IsFinish ? 1 : (float)CurrentScore / Score;
    public string ProgressText => $"{CurrentScore}/{Score}";
}
