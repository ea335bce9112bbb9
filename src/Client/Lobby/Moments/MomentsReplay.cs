namespace Skirmish.Client;

/// <summary>A battle is watched from the noticeboard, and afterwards the player is where he was.</summary>
public static class MomentsReplay
{
    private static HallTeamInfo Team => SelfPlayerInfo.Instance.TeamInfo;

    /// <summary>Whoever is in a room has to leave it for that.</summary>
    public static void Ask(MomentsDataCell state)
    {
        if (!state.CanReplay)
            return;
        var question = HallState.IsInGameRoom ? "Mom_60" : "Mom_51";
        UIPopupDialog.Open2(null, Texts.Get(question), Texts.Get("Yes"), Texts.Get("Cancel"), answer =>
        {
            if (answer == UIPopupDialog.ButtonType.Yes)
                LeaveTeamAndWatch(state);
        });
    }

    private static void LeaveTeamAndWatch(MomentsDataCell state)
    {
        if (!Team.IsValid)
            Watch(state);
        else
            Team.ReqLeaveTeam(hasLeft =>
            {
                if (hasLeft)
                    Watch(state);
            });
    }

    private static void Watch(MomentsDataCell state) =>
        BattleState.CreateReplay(state.BattleUri, state.Owner, FindWayBack(state));

    /// <summary>To the page and the card that are open now, with the notice on them.</summary>
    private static Action FindWayBack(MomentsDataCell state)
    {
        var page = UIHallMoments.HasInstance ? UIHallMoments.Instance.Page : (eMomentsShowType?)null;
        var player = UIHallPlayerInfo.PlayerInfo;
        return () =>
        {
            HallMainState.DontShowPopups = true;
            if (page is { } last)
                HallState.Go(HallMomentsState.Name, new MomentsSpot(last, state.Number));
            if (player.UserId == "")
                return;
            if (page == null)
                HallState.Go(HallPlayerInfoState.Name, player);
            UIHallPlayerInfo.Show(player, ePlayerInfoShowType.States);
        };
    }
}
