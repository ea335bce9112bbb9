namespace Skirmish.Backend;

/// <summary>Handles requests about teams, and notifies all members of the changes.</summary>
public static class TeamRequests
{
    // Seconds to answer a request to swap seats.
    private const uint SwapTimeout = 15;

    [RequestHandler(Msg.CSMsgID.ReqTeamGame)]
    public static Msg.CSRspTeamGame Open(Player player, Msg.CSReqTeamGame request)
    {
        RejectIf(!Enum.IsDefined(request.Mode) || request.Mode == Msg.PVPMODE.ModeMax, Msg.RESULT.FunctionNotOpen);
        return new() { TeamId = player.Server.Teams.Create(player, request.Mode).Id, RequestChangeSlotTimeOut = SwapTimeout };
    }

    /// <summary>Creates a team if the player has none.</summary>
    [RequestHandler(Msg.CSMsgID.ReqInviteJoinTeam)]
    public static Msg.CSRspInviteJoinTeam Invite(Player player, Msg.CSReqInviteJoinTeam request)
    {
        var teams = player.Server.Teams;
        RejectIf(!Enum.IsDefined(request.Mode) || request.Mode == Msg.PVPMODE.ModeMax, Msg.RESULT.FunctionNotOpen);
        RejectIf(teams.Of(player.Id) is { } existing && !request.Ids.Any(existing.HasPlaceFor), Msg.RESULT.TeamPlayersFull);
        var team = teams.Of(player.Id) ?? teams.Create(player, request.Mode);
        if (team.Captain == player.Id)
            team.Kicked.ExceptWith(request.Ids);
        foreach (var id in request.Ids.Distinct().Except(team.Members).Except(team.Kicked))
        {
            if (Neighbours.Instance.Find(id) != null)
                teams.InviteNeighbour(team, id);
            else if (player.Server.Find(id) is { } friend && !Relations.Ignores(friend.Login, player.Id))
                friend.Push(new Msg.CSNtfInviteJoinTeam { Id = player.Id, TeamId = team.Id, Mode = team.Mode });
        }
        return new() { TeamId = team.Id, Mode = team.Mode };
    }

    [RequestHandler(Msg.CSMsgID.ReqJoinTeam)]
    public static Msg.CSRspJoinTeam Join(Player player, Msg.CSReqJoinTeam request)
    {
        var teams = player.Server.Teams;
        var team = teams.Find(request.TeamId) ?? throw new RequestRejectedException(Msg.RESULT.TeamDismissed);
        if (!team.Members.Contains(player.Id))
        {
            RejectIf(team.Kicked.Contains(player.Id), Msg.RESULT.TeamDismissed);
            var captain = player.Server.Find(team.Captain);
            RejectIf(captain != null && Relations.Ignores(captain.Login, player.Id), Msg.RESULT.TeamDismissed);

            // The player's own battle is about to start, and would take them away from the new team.
            RejectIf(player.Server.Matchmaking.VoteOf(player.Id) != null, Msg.RESULT.TeamMatching);
            RejectIf(player.Server.Matchmaking.IsSearching(team), Msg.RESULT.TeamMatching);
            RejectIf(teams.IsPlaying(team), Msg.RESULT.TeamPvping);
            teams.MakeRoom(team);
            RejectIf(team.IsFull, Msg.RESULT.TeamPlayersFull);
            teams.Join(team, player.Id);
        }
        return Describe(team, player.Id);
    }

    [RequestHandler(Msg.CSMsgID.ReqLeaveTeam)]
    public static Msg.CSRspLeaveTeam Leave(Player player)
    {
        var team = player.Server.Teams.Of(player.Id)?.Id ?? 0;
        player.Server.Teams.Leave(player);
        return new() { TeamId = team };
    }

    [RequestHandler(Msg.CSMsgID.ReqKickoffTeamPlayer)]
    public static void Kick(Player player, Msg.CSReqKickOffTeamPlayer request)
    {
        var team = GetTeamOfCaptain(player);
        var playerId = request.IsAI ? team.Seats.GetValueOrDefault(request.Slot, "") : request.Id;
        RejectIf(playerId == player.Id || !team.Seats.ContainsValue(playerId), Msg.RESULT.NotFindPlayer);
        RejectIf(RobotId.Is(playerId) != request.IsAI, Msg.RESULT.NotFindPlayer);
        team.Kicked.Add(playerId);
        player.Server.Teams.Kick(team, playerId);
    }

    [RequestHandler(Msg.CSMsgID.ReqTeamMsg)]
    public static void Say(Player player, Msg.CSReqTeamMsg request)
    {
        var text = TextRules.Check(request.Msg, Tables.CommonCfgInfo.ChatMsgMaxLen);
        foreach (var recipient in TeamOf(player).Members.Select(player.Server.Find).OfType<Player>())
        {
            if (!Relations.Ignores(recipient.Login, player.Id))
                recipient.Push(new Msg.CSNtfTeamMsg { Id = player.Id, Msg = text });
        }
    }

    /// <summary>Empty seats and those of bots are taken at once. Human players are asked.</summary>
    [RequestHandler(Msg.CSMsgID.ReqChangeSlot)]
    public static void ChangeSeat(Player player, Msg.CSReqChangeTeamSlot request)
    {
        var team = TeamOf(player);
        RejectIf(!team.IsRoom || request.Slot == 0 || request.Slot > team.Size, Msg.RESULT.Fail);
        var currentPlayer = team.Seats.GetValueOrDefault(request.Slot);
        if (currentPlayer == player.Id)
            return;
        if (currentPlayer == null || !Team.IsHuman(currentPlayer))
            Swap(player.Server, team, team.SeatOf(player.Id), request.Slot);
        else
            RequestSwap(player, team, currentPlayer);
    }

    [RequestHandler(Msg.CSMsgID.ReqAgreeChangeSlot)]
    public static void Answer(Player player, Msg.CSReqAgreeChangeSlot request)
    {
        var team = TeamOf(player);
        var swap = team.Requests.FirstOrDefault(swap => swap.Approver == player.Id)
            ?? throw new RequestRejectedException(Msg.RESULT.Timeout);
        var isLate = player.Server.Now - swap.Ts > SwapTimeout;
        if (request.IsAgree && !isLate)
        {
            Swap(player.Server, team, team.SeatOf(swap.Requester), team.SeatOf(player.Id));
            return;
        }
        team.RemoveRequests(player.Id);
        player.Server.Teams.Notify(team, new Msg.CSNtfRejectChangeSlot { Id = player.Id });
    }

    [RequestHandler(Msg.CSMsgID.ReqSetMapMode)]
    public static void ChooseMap(Player player, Msg.CSReqSetTeamMapMode request)
    {
        var team = GetTeamOfCaptain(player);
        RejectIf(request.Type != Msg.MAPTYPE.Null && !Maps.Of(team.Mode).Any(map => map.Type == request.Type), Msg.RESULT.FunctionNotOpen);
        team.MapType = request.Type;
        player.Server.Teams.Notify(team, new Msg.CSNtfSetMapMode { TeamId = team.Id, Type = request.Type });
    }

    [RequestHandler(Msg.CSMsgID.ReqAddAiToTeam)]
    public static void AddRobot(Player player, Msg.CSReqAddTeamAI request)
    {
        var team = GetTeamOfCaptain(player);
        RejectIf(!team.IsRoom, Msg.RESULT.Fail);
        var seat = team.AddRobot(request.Dir);
        RejectIf(seat == 0, Msg.RESULT.TeamPlayersFull);
        player.Server.Teams.Notify(team, new Msg.CSNtfPlayerJoinTeam { TeamId = team.Id, IsAI = true, Slot = seat });
    }

    [RequestHandler(Msg.CSMsgID.ReqTeamReady)]
    public static void SetReady(Player player, Msg.CSReqTeamReady request)
    {
        var team = TeamOf(player);
        RejectIf(player.Server.Matchmaking.IsSearching(team), Msg.RESULT.TeamMatching);

        // Players who return to a running battle pass through the room. They confirm again after the battle.
        if (player.Server.Matchmaking.SeatOf(player.Id) == null)
            player.Server.Teams.SetReady(team, player.Id, request.IsReady);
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
        RequestChangeSlotTimeOut = SwapTimeout,
        MapType = team.MapType,
    };

    private static void RequestSwap(Player player, Team team, string approverId)
    {
        team.RemoveRequests(player.Id);
        team.RemoveRequests(approverId);
        var swap = new Msg.CSDTRequestChangeSlot { Requester = player.Id, Approver = approverId, Ts = player.Server.Now };
        team.Requests.Add(swap);
        player.Server.Teams.Notify(team, new Msg.CSNtfRequestChangeSlot { Requester = player.Id, Approver = approverId, Ts = swap.Ts });
    }

    private static void Swap(GameServer server, Team team, uint from, uint to)
    {
        team.Swap(from, to);
        server.Teams.Notify(team, new Msg.CSNtfChangeSlot { FromSlot = from, ToSlot = to });
    }

    private static Team TeamOf(Player player) =>
        player.Server.Teams.Of(player.Id) ?? throw new RequestRejectedException(Msg.RESULT.TeamDismissed);

    private static Team GetTeamOfCaptain(Player player)
    {
        var team = TeamOf(player);
        RejectIf(team.Captain != player.Id || player.Server.Matchmaking.IsSearching(team), Msg.RESULT.PlyerStatusErr);
        return team;
    }

    private static void RejectIf(bool condition, Msg.RESULT result)
    {
        if (condition)
            throw new RequestRejectedException(result);
    }
}
