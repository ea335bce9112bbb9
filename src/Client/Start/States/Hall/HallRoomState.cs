namespace Skirmish.Client;

/// <summary>A state in which a team gathers for a mode.</summary>
public interface IRoomState : IDoor;

/// <summary>The player gathers a team for one mode. He is here as long as he has a team: leaving it is the way out.</summary>
public abstract class HallRoomState<T, TScreen>(Msg.PVPMODE mode) : HallScreenState<T, TScreen>, IRoomState
    where T : HallRoomState<T, TScreen>, new()
    where TScreen : UIMenu<TScreen>
{
    // In which he has said that he is ready.
    private uint _team;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    protected virtual Msg.PVPMODE Mode => mode;

    public bool TryEnter(object? arg)
    {
        var kind = RoomKind.Of(Mode);
        if (kind.Refusal is { } refusal)
        {
            UIPopupTips.Show(refusal);
            return false;
        }

        // Both sides sit in such a room, so the server has it from the beginning.
        if (kind.HasSeats && !Team.IsValid)
            Team.ReqCreateRoom(Mode);
        else
            HallState.Fsm.EnterState(StateName);
        return true;
    }

    public override void OnEnterState(object? arg)
    {
        if (!Team.IsValid && !RoomKind.Of(Mode).HasSeats)
            Team.CreateLocalTeam(Mode);
        base.OnEnterState(arg);
        _team = 0;
        Scheduler.Instance.AddFrameTask(FollowTeam);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(FollowTeam);
        base.OnLeaveState();
    }

    private void FollowTeam()
    {
        if (Team.TeamId != _team)
        {
            _team = Team.TeamId;
            Team.SayReady();
        }
        if (Team.PlayerIdList.Count == 0 && !Team.IsRejoining)
            HallState.Fsm.EnterState(HallMainState.Name);
    }
}
