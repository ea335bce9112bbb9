namespace Skirmish.Lobby;

/// <summary>New functions of the game that the players may vote on for a while.</summary>
public sealed class FunctionGroupData(Msg.CSRspGetNewFunction group)
{
    public uint GroupId => group.GroupId;

    // In server seconds.
    public long BeginTime => group.BeginTime;
    public long FailureTime => group.EndTime;

    public List<Msg.CSDTFunction> FunctionList { get; } = [.. group.Functions.Values];

    public bool IsShow => BeginTime != 0 && BeginTime < Now && Now < FailureTime;

    private static long Now => ServerClock.Instance.GetSvrTime();
}
