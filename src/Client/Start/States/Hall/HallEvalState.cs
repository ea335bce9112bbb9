namespace Skirmish.Client;

/// <summary>After a battle: what it has brought.</summary>
public sealed class HallEvalState : HallState<HallEvalState>
{
    /// <summary>What the server says of the last battle, until the player has seen it.</summary>
    public static Msg.CSNtfPvpStatus? EvalData { get; set; }

    public override bool CanGoBack => false;

    public override void OnEnterState(object? arg)
    {
        UIHallResults.Open(EvalData!);
        EvalData = null;
    }

    public override void OnLeaveState() => UIHallResults.DestroyInstance();
}
