namespace Skirmish.Client;

/// <summary>The hall itself, from which all other places are reached. Whoever has a team is taken back to its room.</summary>
public sealed class HallMainState : HallScreenState<HallMainState, UIHallMain>
{
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    public override void OnEnterState(object? arg)
    {
        base.OnEnterState(arg);
        Scheduler.Instance.AddLoopTask(FollowTeam, loopCount: -1, interval: 0, delay: 0);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(FollowTeam);
        base.OnLeaveState();
    }

    private static void FollowTeam()
    {
        if (Team.IsValid)
            Team.EnterHallModeState();
    }
}
