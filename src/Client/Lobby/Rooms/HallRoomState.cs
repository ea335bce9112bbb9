namespace Skirmish.Client;

/// <summary>A state in which a team gathers for a mode.</summary>
public interface IRoomState : IGuardedState;

/// <summary>The player gathers a team for one way to play. He is here as long as he has a team: leaving it is the way out.</summary>
public abstract class HallRoomState<T, TScreen> : HallScreenState<T, TScreen>, IRoomState
    where T : HallRoomState<T, TScreen>, new()
    where TScreen : RoomScreen<TScreen>
{
    // In which he has said that he is ready.
    private uint _team;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <summary>The way to play whose room this is.</summary>
    protected virtual RoomKind Kind => RoomKind.All.First(kind => kind.State == StateName);

    public bool TryEnter(object? arg)
    {
        var kind = Kind;
        if (kind.Refusal is { } refusal)
        {
            UIPopupTips.Show(refusal);
            return false;
        }
        if (Team.IsValid && Team.Mode != kind.Mode)
        {
            // A team stays with what it plays. Who leads it calls the others after him, if they can play together there. Anybody
            // else goes alone.
            if (Team.HasOtherMembers && Team.CaptainId == SelfPlayerInfo.Instance.UserId && kind.Mode.PlaceCount > 1)
                UIPopupDialog.Confirm(kind.Title, Texts.Get("Room_MoveOn"), () => Team.LeaveWithTeam(() => TryEnter(arg)));
            else
                TeamRoom.AskBefore(
                    () => Team.Leave(() => TryEnter(arg)), kind.Mode.PlaceCount > 1 ? "ConfirmLeaveTeam" : "Room_Alone");
            return false;
        }

        // Both sides sit in such a room, so the server has it from the beginning.
        if (kind.HasSeats && !Team.IsValid)
            Team.ReqCreateRoom(kind.Mode);
        else
            HallState.Fsm.EnterState(StateName);
        return true;
    }

    public override void OnEnterState(object? arg)
    {
        if (!Team.IsValid && !Kind.HasSeats)
            Team.CreateLocalTeam(Kind.Mode);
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
            Team.ReportReady();
        }
        if (Team.PlayerIdList.Count == 0)
            HallState.Fsm.EnterState(HallMainState.Name);
    }
}
