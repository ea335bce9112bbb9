namespace Skirmish.Client;

/// <summary>The state that shows a player's profile in front of the hall: the player's own, unless another one is passed.</summary>
public sealed class HallPlayerInfoState : HallState<HallPlayerInfoState>
{
    public override void OnEnterState(object? arg)
    {
        UIHallMain.IsVisable = true;
        UIHallPlayerInfo.Show(arg as PlayerInfo ?? SelfPlayerInfo.Instance.PlayerInfo);
        Scheduler.Instance.AddFrameTask(GoBackIfClosed);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(GoBackIfClosed);
        HallState.ClosePopups();
        UIHallMain.IsVisable = false;
    }

    private static void GoBackIfClosed()
    {
        if (!UIHallPlayerInfo.HasInstance)
            HallState.GoBack();
    }
}
