namespace Skirmish.Lobby;

/// <summary>One of today's tasks.</summary>
public sealed class TaskInfo(Msg.TaskData row) : Goal(row.Id, row.Desc, row.Unit, row.Cond)
{
    public Msg.TaskData BaseData => row;
    public uint Score => row.Score;

    // The server never counts further than that.
    public override bool IsFinish => CurProg == TargetProg;
}
