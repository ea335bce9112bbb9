namespace Skirmish.Client;

/// <summary>Plays the replay attached to a post, and then returns to the post.</summary>
public static class MomentsReplay
{
    /// <summary>Asks for confirmation first, because a player in a room has to leave it.</summary>
    public static void ConfirmAndPlay(MomentsDataCell state)
    {
        if (!state.CanReplay)
            return;
        // A player can leave the room's screen, but stay in the team.
        var leavesTeam = HallState.IsInGameRoom || SelfPlayerInfo.Instance.TeamInfo.HasOtherMembers;
        var question = leavesTeam ? "Mom_60" : "Mom_51";
        UIPopupDialog.Confirm(null, Texts.Get(question), () => LeaveTeamAndWatch(state), Texts.Get("Yes"), Texts.Get("Cancel"));
    }

    private static void LeaveTeamAndWatch(MomentsDataCell state)
    {
        // Must be called first, because leaving the room closes the open screens.
        var goBack = CreateReturnAction(state.Number);
        SelfPlayerInfo.Instance.TeamInfo.Leave(() => BattleState.CreateReplay(state.BattleUri, state.Owner, goBack));
    }

    /// <summary>
    /// Returns an action that reopens the player's profile or the noticeboard page with the post. If the profile was opened above the
    /// noticeboard, both are restored.
    /// </summary>
    private static Action CreateReturnAction(ulong stateNum)
    {
        var player = UIHallPlayerInfo.PlayerInfo;
        var isInProfile = player.UserId != "";
        var board = UIHallMoments.HasInstance ? UIHallMoments.Instance.Target : null;
        return () =>
        {
            // Do not close the results of a battle that has ended in the meantime.
            if (HallEvalState.IsInstanceActive)
                return;
            HallMainState.DontShowPopups = true;
            if (board != null)
                HallState.Go(HallMomentsState.Name, isInProfile ? board : board with { StateNum = stateNum });
            else if (isInProfile)
                HallState.Go(HallPlayerInfoState.Name, player);
            if (isInProfile)
                UIHallPlayerInfo.Show(player, ePlayerInfoShowType.States, stateNum);
        };
    }
}
