namespace Skirmish.Client;

/// <summary>Marks the state of a team room.</summary>
public interface IRoomState : IGuardedState;

/// <summary>
/// The state in which a team prepares for one game mode. The player stays in it as long as they have a team, and leaves it by leaving the
/// team.
/// </summary>
public abstract class HallRoomState<T, TScreen> : HallScreenState<T, TScreen>, IRoomState
    where T : HallRoomState<T, TScreen>, new()
    where TScreen : RoomScreen<TScreen>
{
    // The team for which the player was last reported as ready.
    private uint _reportedTeamId;

    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <summary>The mode of this room.</summary>
    protected virtual RoomKind Kind => RoomKind.All.First(kind => kind.State == StateName);

    public virtual bool TryEnter(object? arg)
    {
        var kind = Kind;
        if (kind.EntryError is { } error)
        {
            UIPopupTips.Show(error);
            return false;
        }
        if (Team.IsValid && Team.Mode != kind.Mode)
        {
            // The mode of a team cannot change. If the new mode allows a team, the captain can create a new one and invite the members. All
            // others leave alone.
            if (Team.HasOtherMembers && Team.CaptainId == SelfPlayerInfo.Instance.UserId && kind.Mode.PlaceCount > 1)
                UIPopupDialog.Confirm(kind.Title, Texts.Get("Room_MoveOn"), () => Team.LeaveWithTeam(() => TryEnter(arg)));
            else
                TeamRoom.ConfirmLeaving(
                    () => Team.Leave(() => TryEnter(arg)), kind.Mode.PlaceCount > 1 ? "ConfirmLeaveTeam" : "Room_Alone");
            return false;
        }

        // In a room with seats for both sides, the server assigns the seats. So the room must exist on the server before it is shown.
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
        _reportedTeamId = 0;
        Scheduler.Instance.AddFrameTask(CheckTeam);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(CheckTeam);
        base.OnLeaveState();
    }

    private void CheckTeam()
    {
        if (Team.TeamId != _reportedTeamId)
        {
            _reportedTeamId = Team.TeamId;
            Team.ReportReady();
        }
        if (Team.PlayerIdList.Count == 0)
            HallState.Fsm.EnterState(HallMainState.Name);
    }
}
