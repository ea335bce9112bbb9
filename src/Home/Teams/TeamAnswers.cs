namespace Skirmish.Home;

/// <summary>Handles requests about teams, and notifies all members of the changes.</summary>
public static class TeamAnswers
{
    // Seconds to answer a request to swap seats.
    private const uint ExchangePatience = 15;

    [Answer(Msg.CSMsgID.ReqTeamGame)]
    public static Msg.CSRspTeamGame Open(Player player, Msg.CSReqTeamGame ask)
    {
        Refuse(!Enum.IsDefined(ask.Mode) || ask.Mode == Msg.PVPMODE.ModeMax, Msg.RESULT.FunctionNotOpen);
        return new() { TeamId = player.Home.Teams.Create(player, ask.Mode).Id, RequestChangeSlotTimeOut = ExchangePatience };
    }

    /// <summary>Creates a team if the player has none.</summary>
    [Answer(Msg.CSMsgID.ReqInviteJoinTeam)]
    public static Msg.CSRspInviteJoinTeam Invite(Player player, Msg.CSReqInviteJoinTeam ask)
    {
        var teams = player.Home.Teams;
        Refuse(!Enum.IsDefined(ask.Mode) || ask.Mode == Msg.PVPMODE.ModeMax, Msg.RESULT.FunctionNotOpen);
        Refuse(teams.Of(player.Id) is { } own && !ask.Ids.Any(own.HasPlaceFor), Msg.RESULT.TeamPlayersFull);
        var team = teams.Of(player.Id) ?? teams.Create(player, ask.Mode);
        if (team.Captain == player.Id)
            team.SentAway.ExceptWith(ask.Ids);
        foreach (var id in ask.Ids.Distinct().Except(team.Members).Except(team.SentAway))
        {
            if (Neighbours.Instance.Find(id) != null)
                teams.Expect(team, id);
            else if (player.Home.Find(id) is { } friend && !Relations.Ignores(friend.Login, player.Id))
                friend.Push(new Msg.CSNtfInviteJoinTeam { Id = player.Id, TeamId = team.Id, Mode = team.Mode });
        }
        return new() { TeamId = team.Id, Mode = team.Mode };
    }

    [Answer(Msg.CSMsgID.ReqJoinTeam)]
    public static Msg.CSRspJoinTeam Join(Player player, Msg.CSReqJoinTeam ask)
    {
        var teams = player.Home.Teams;
        var team = teams.Find(ask.TeamId) ?? throw new Refusal(Msg.RESULT.TeamDismissed);
        if (!team.Members.Contains(player.Id))
        {
            Refuse(team.SentAway.Contains(player.Id), Msg.RESULT.TeamDismissed);
            Refuse(player.Home.Find(team.Captain) is { } captain && Relations.Ignores(captain.Login, player.Id), Msg.RESULT.TeamDismissed);

            // The player's own battle is about to start, and would take them away from the new team.
            Refuse(player.Home.Matching.VoteOf(player.Id) != null, Msg.RESULT.TeamMatching);
            Refuse(player.Home.Matching.IsSearching(team), Msg.RESULT.TeamMatching);
            Refuse(teams.IsPlaying(team), Msg.RESULT.TeamPvping);
            teams.MakeRoom(team);
            Refuse(team.IsFull, Msg.RESULT.TeamPlayersFull);
            teams.Join(team, player.Id);
        }
        return Describe(team, player.Id);
    }

    [Answer(Msg.CSMsgID.ReqLeaveTeam)]
    public static Msg.CSRspLeaveTeam Leave(Player player)
    {
        var team = player.Home.Teams.Of(player.Id)?.Id ?? 0;
        player.Home.Teams.Leave(player);
        return new() { TeamId = team };
    }

    [Answer(Msg.CSMsgID.ReqKickoffTeamPlayer)]
    public static void Dismiss(Player player, Msg.CSReqKickOffTeamPlayer ask)
    {
        var team = OwnTeam(player);
        var who = ask.IsAI ? team.Seats.GetValueOrDefault(ask.Slot, "") : ask.Id;
        Refuse(who == player.Id || !team.Seats.ContainsValue(who) || RobotId.Is(who) != ask.IsAI, Msg.RESULT.NotFindPlayer);
        team.SentAway.Add(who);
        player.Home.Teams.Dismiss(team, who);
    }

    [Answer(Msg.CSMsgID.ReqTeamMsg)]
    public static void Say(Player player, Msg.CSReqTeamMsg ask)
    {
        var words = Words.Check(ask.Msg, Tables.CommonCfgInfo.ChatMsgMaxLen);
        player.Home.Teams.Tell(TeamOf(player), new Msg.CSNtfTeamMsg { Id = player.Id, Msg = words });
    }

    /// <summary>Empty seats and those of bots are taken at once. Human players are asked.</summary>
    [Answer(Msg.CSMsgID.ReqChangeSlot)]
    public static void ChangeSeat(Player player, Msg.CSReqChangeTeamSlot ask)
    {
        var team = TeamOf(player);
        Refuse(!team.IsRoom || ask.Slot == 0 || ask.Slot > team.Size, Msg.RESULT.Fail);
        var holder = team.Seats.GetValueOrDefault(ask.Slot);
        if (holder == player.Id)
            return;
        if (holder == null || !Team.IsPerson(holder))
            Swap(player.Home, team, team.SeatOf(player.Id), ask.Slot);
        else
            AskForSeat(player, team, holder);
    }

    [Answer(Msg.CSMsgID.ReqAgreeChangeSlot)]
    public static void Answer(Player player, Msg.CSReqAgreeChangeSlot ask)
    {
        var team = TeamOf(player);
        var request = team.Requests.FirstOrDefault(request => request.Approver == player.Id) ?? throw new Refusal(Msg.RESULT.Timeout);
        var isLate = player.Home.Now - request.Ts > ExchangePatience;
        if (ask.IsAgree && !isLate)
        {
            Swap(player.Home, team, team.SeatOf(request.Requester), team.SeatOf(player.Id));
            return;
        }
        team.Forget(player.Id);
        player.Home.Teams.Tell(team, new Msg.CSNtfRejectChangeSlot { Id = player.Id });
    }

    [Answer(Msg.CSMsgID.ReqSetMapMode)]
    public static void ChooseMap(Player player, Msg.CSReqSetTeamMapMode ask)
    {
        var team = OwnTeam(player);
        Refuse(ask.Type != Msg.MAPTYPE.Null && !Maps.Of(team.Mode).Any(map => map.Type == ask.Type), Msg.RESULT.FunctionNotOpen);
        team.MapType = ask.Type;
        player.Home.Teams.Tell(team, new Msg.CSNtfSetMapMode { TeamId = team.Id, Type = ask.Type });
    }

    [Answer(Msg.CSMsgID.ReqAddAiToTeam)]
    public static void AddRobot(Player player, Msg.CSReqAddTeamAI ask)
    {
        var team = OwnTeam(player);
        Refuse(!team.IsRoom, Msg.RESULT.Fail);
        var seat = team.AddRobot(ask.Dir);
        Refuse(seat == 0, Msg.RESULT.TeamPlayersFull);
        player.Home.Teams.Tell(team, new Msg.CSNtfPlayerJoinTeam { TeamId = team.Id, IsAI = true, Slot = seat });
    }

    [Answer(Msg.CSMsgID.ReqTeamReady)]
    public static void SetReady(Player player, Msg.CSReqTeamReady ask)
    {
        var team = TeamOf(player);
        Refuse(player.Home.Matching.IsSearching(team), Msg.RESULT.TeamMatching);

        // Players who return to a running battle pass through the room. They confirm again after the battle.
        if (player.Home.Matching.SeatOf(player.Id) == null)
            player.Home.Teams.SetReady(team, player.Id, ask.IsReady);
    }

    internal static Msg.CSRspJoinTeam Describe(Team team, string member) => new()
    {
        TeamId = team.Id,
        Mode = team.Mode,
        Captain = team.Captain,
        Ids = { team.Members },
        SelfSlot = team.SeatOf(member),
        Slots = { team.Seats },
        ReadyIds = { team.Ready },
        Requests = { team.Requests },
        RequestChangeSlotTimeOut = ExchangePatience,
        MapType = team.MapType,
    };

    private static void AskForSeat(Player player, Team team, string holder)
    {
        team.Forget(player.Id);
        team.Forget(holder);
        var request = new Msg.CSDTRequestChangeSlot { Requester = player.Id, Approver = holder, Ts = player.Home.Now };
        team.Requests.Add(request);
        player.Home.Teams.Tell(team, new Msg.CSNtfRequestChangeSlot { Requester = player.Id, Approver = holder, Ts = request.Ts });
    }

    private static void Swap(HomeServer home, Team team, uint from, uint to)
    {
        team.Swap(from, to);
        home.Teams.Tell(team, new Msg.CSNtfChangeSlot { FromSlot = from, ToSlot = to });
    }

    private static Team TeamOf(Player player) => player.Home.Teams.Of(player.Id) ?? throw new Refusal(Msg.RESULT.TeamDismissed);

    private static Team OwnTeam(Player player)
    {
        var team = TeamOf(player);
        Refuse(team.Captain != player.Id || player.Home.Matching.IsSearching(team), Msg.RESULT.PlyerStatusErr);
        return team;
    }

    private static void Refuse(bool isSo, Msg.RESULT result)
    {
        if (isSo)
            throw new Refusal(result);
    }
}
