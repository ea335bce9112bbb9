namespace Skirmish.Client;

/// <summary>Plays the battle that a notice tells of, and then returns to the noticeboard.</summary>
public static class MomentsReplay
{
    /// <summary>Asks whether to watch the battle: a player in a room has to leave it.</summary>
    public static void Ask(MomentsDataCell state)
    {
        if (!state.CanReplay)
            return;
        var question = HallState.IsInGameRoom ? "Mom_60" : "Mom_51";
        UIPopupDialog.Confirm(null, Texts.Get(question), () => LeaveTeamAndWatch(state), Texts.Get("Yes"), Texts.Get("Cancel"));
    }

    private static void LeaveTeamAndWatch(MomentsDataCell state)
    {
        // Whatever is open now closes with the room.
        var wayBack = FindWayBack(state.Number);
        SelfPlayerInfo.Instance.TeamInfo.Leave(() => BattleState.CreateReplay(state.BattleUri, state.Owner, wayBack));
    }

    /// <summary>To the card or the page on which the notice is. Behind a card the board is as it was, too.</summary>
    private static Action FindWayBack(ulong stateNum)
    {
        var player = UIHallPlayerInfo.PlayerInfo;
        var isOnCard = player.UserId != "";
        var board = UIHallMoments.HasInstance ? UIHallMoments.Instance.Spot : null;
        return () =>
        {
            HallMainState.DontShowPopups = true;
            if (board != null)
                HallState.Go(HallMomentsState.Name, isOnCard ? board : board with { StateNum = stateNum });
            else if (isOnCard)
                HallState.Go(HallPlayerInfoState.Name, player);
            if (isOnCard)
                UIHallPlayerInfo.Show(player, ePlayerInfoShowType.States, stateNum);
        };
    }
}
