namespace Skirmish.Client;

/// <summary>The player looks at a card, his own if no other is named. The hall stays behind it.</summary>
public sealed class HallPlayerInfoState : HallState<HallPlayerInfoState>
{
    public override void OnEnterState(object? arg)
    {
        UIHallMain.IsVisable = true;
        UIHallPlayerInfo.Show(arg as PlayerInfo ?? SelfPlayerInfo.Instance.PlayerInfo);
        Scheduler.Instance.AddFrameTask(LeaveWithCard);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(LeaveWithCard);
        HallState.ClosePopups();
        UIHallMain.IsVisable = false;
    }

    private static void LeaveWithCard()
    {
        if (!UIHallPlayerInfo.HasInstance)
            HallState.GoBack();
    }
}
