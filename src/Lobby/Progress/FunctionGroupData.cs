namespace Skirmish.Lobby;

/// <summary>New features of the game that players can vote for during a limited time.</summary>
public sealed class FunctionGroupData(Msg.CSRspGetNewFunction group)
{
    public uint GroupId => group.GroupId;

    // In server time.
    public long BeginTime => group.BeginTime;
    public long FailureTime => group.EndTime;

    public List<Msg.CSDTFunction> FunctionList { get; } = [.. group.Functions.Values];

    public bool IsShow => BeginTime != 0 && BeginTime < Now && Now < FailureTime;

    private static long Now => ServerClock.Instance.GetSvrTime();
}
