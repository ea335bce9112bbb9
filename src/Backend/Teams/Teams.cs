using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>All teams of the server. A team is removed when its last human member has left.</summary>
public sealed partial class Teams(GameServer server)
{
    // Short numbers, because players tell their friends which room to join.
    private const int FirstNumber = 1000, LastNumber = 9999;

    // Seconds that a disconnected player keeps their place. During the player's battle there is no limit.
    private const double ReconnectTimeout = 15;

    // An invited neighbour joins after this many seconds, or up to twice as many.
    private const double NeighbourDelay = 1.5;

    private readonly List<Team> _teams = [];
    private readonly Dictionary<string, double> _lastSeen = [];
    private readonly List<(Team Team, string Neighbour, double Arrival)> _invited = [];

    /// <summary>Returns null if the player is in no team.</summary>
    public Team? Of(string id) => _teams.Find(team => team.Members.Contains(id));

    public Team? Find(uint number) => _teams.Find(team => team.Id == number);

    /// <summary>True if a member is in a running battle.</summary>
    public bool IsPlaying(Team team) => team.Members.Exists(id => server.Matchmaking.SeatOf(id) != null);

    internal Team Create(Player captain, Msg.PVPMODE mode)
    {
        Leave(captain);
        uint number;
        do
            number = (uint)Random.Shared.Next(FirstNumber, LastNumber + 1);
        while (Find(number) != null);

        var team = new Team(number, mode);
        team.Add(captain.Id);
        _teams.Add(team);
        return team;
    }

    internal void Join(Team team, string playerId)
    {
        if (server.Find(playerId) is { } player)
            Leave(player);
        var currentMembers = team.Members.ToList();
        var seat = team.Add(playerId);
        server.Notify(currentMembers, new Msg.CSNtfPlayerJoinTeam { TeamId = team.Id, Id = playerId, Slot = seat });
    }

    /// <summary>Removes a bot if the team is full.</summary>
    internal void MakeRoom(Team team)
    {
        if (!team.IsFull || team.Seats.Values.LastOrDefault(id => !Team.IsHuman(id)) is not { } bot)
            return;
        if (RobotId.Is(bot))
            Kick(team, bot);
        else
            Leave(team, bot);
    }

    /// <summary>The neighbour joins after a short delay, and once it has left its other team.</summary>
    internal void InviteNeighbour(Team team, string neighbour)
    {
        if (!_invited.Exists(invited => invited.Team == team && invited.Neighbour == neighbour))
            _invited.Add((team, neighbour, Clock.RealTime + NeighbourDelay * (1 + Random.Shared.NextDouble())));
    }

    internal void Leave(Player player)
    {
        player.Server.Matchmaking.Leave(player.Id);
        if (Of(player.Id) is { } team)
            Leave(team, player.Id);
    }

    internal void Kick(Team team, string playerId)
    {
        var (seat, notified) = (team.SeatOf(playerId), team.Members.ToList());
        Remove(team, playerId);
        server.Notify(notified, new Msg.CSNtfKickOffTeamPlayer
        {
            TeamId = team.Id, KickId = RobotId.Is(playerId) ? "" : playerId, IsAI = RobotId.Is(playerId), Slot = seat,
        });
    }

    internal void SetReady(Team team, string playerId, bool isReady)
    {
        if (isReady)
            team.Ready.Add(playerId);
        else
            team.Ready.Remove(playerId);
        Notify(team, new Msg.CSNtfTeamReady { Id = playerId, IsReady = isReady });
    }

    internal void Notify(Team team, IMessage message) => server.Notify(team.Members, message);

    /// <summary>Sends the player's team, or that there is none.</summary>
    internal void Notify(Player player) =>
        player.Push(Of(player.Id) is { } team ? TeamRequests.Describe(team, player.Id) : new Msg.CSRspLeaveTeam());

    internal void Update()
    {
        _invited.RemoveAll(invitation => !_teams.Contains(invitation.Team));
        foreach (var invited in _invited.Where(invited => invited.Arrival <= Clock.RealTime).ToList())
        {
            if (Of(invited.Neighbour) != null)
                continue;
            _invited.Remove(invited);
            AddNeighbour(invited.Team, invited.Neighbour);
        }

        foreach (var (team, member) in _teams.SelectMany(team => team.Members.Select(member => (team, member))).ToList())
        {
            if (server.Find(member) != null || !Team.IsHuman(member) || server.Matchmaking.SeatOf(member) != null)
                _lastSeen[member] = Clock.RealTime;
            else if (Clock.RealTime - _lastSeen.GetValueOrDefault(member) > ReconnectTimeout)
                Leave(team, member);
        }
    }

    private void AddNeighbour(Team team, string neighbour)
    {
        if (team.IsFull || IsPlaying(team) || server.Matchmaking.IsSearching(team))
            return;
        Join(team, neighbour);
        SetReady(team, neighbour, isReady: true);
    }

    private void Leave(Team team, string playerId)
    {
        var wasCaptain = team.Captain == playerId;
        Remove(team, playerId);
        Notify(team, new Msg.CSNtfPlayerLeaveTeam
        {
            TeamId = team.Id, Id = playerId, Captain = wasCaptain ? team.Members.FirstOrDefault("") : "",
        });
    }

    private void Remove(Team team, string playerId)
    {
        team.Remove(playerId);
        _lastSeen.Remove(playerId);
        if (!team.Members.Exists(Team.IsHuman))
            _teams.Remove(team);
    }
}
