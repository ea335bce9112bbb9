namespace Skirmish.Lobby;

/// <summary>A daily task.</summary>
public sealed class TaskInfo(Msg.TaskData row) : Goal(row.Id, row.Desc, row.Unit, row.Cond)
{
    public Msg.TaskData BaseData => row;
    public uint Score => row.Score;
}
