using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>All teams of the server. A team is removed when its last human member has left.</summary>
public sealed partial class Teams(HomeServer home)
{
    // Short numbers, because players tell their friends which room to join.
    private const int FirstNumber = 1000, LastNumber = 9999;

    // Seconds that a disconnected player keeps their place. During the player's battle there is no limit.
    private const double Patience = 15;

    // An invited neighbour joins after this many seconds, or up to twice as many.
    private const double Way = 1.5;

    private readonly List<Team> _teams = [];
    private readonly Dictionary<string, double> _lastSeen = [];
    private readonly List<(Team Team, string Neighbour, double Arrival)> _coming = [];

    /// <summary>Returns null if the player is in no team.</summary>
    public Team? Of(string id) => _teams.Find(team => team.Members.Contains(id));

    public Team? Find(uint number) => _teams.Find(team => team.Id == number);

    /// <summary>True if a member is in a running battle.</summary>
    public bool IsPlaying(Team team) => team.Members.Exists(id => home.Matching.SeatOf(id) != null);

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

    internal void Join(Team team, string who)
    {
        if (home.Find(who) is { } player)
            Leave(player);
        var others = team.Members.ToList();
        var seat = team.Add(who);
        home.Tell(others, new Msg.CSNtfPlayerJoinTeam { TeamId = team.Id, Id = who, Slot = seat });
    }

    /// <summary>Removes a bot if the team is full.</summary>
    internal void MakeRoom(Team team)
    {
        if (!team.IsFull || team.Seats.Values.LastOrDefault(id => !Team.IsPerson(id)) is not { } polite)
            return;
        if (RobotId.Is(polite))
            Dismiss(team, polite);
        else
            Leave(team, polite);
    }

    /// <summary>The neighbour joins after a short delay, and once it has left its other team.</summary>
    internal void Expect(Team team, string neighbour)
    {
        if (!_coming.Exists(guest => guest.Neighbour == neighbour))
            _coming.Add((team, neighbour, Clock.RealTime + Way * (1 + Random.Shared.NextDouble())));
    }

    internal void Leave(Player player)
    {
        player.Home.Matching.Leave(player.Id);
        if (Of(player.Id) is { } team)
            Leave(team, player.Id);
    }

    internal void Dismiss(Team team, string who)
    {
        var (seat, all) = (team.SeatOf(who), team.Members.ToList());
        Remove(team, who);
        home.Tell(all, new Msg.CSNtfKickOffTeamPlayer
        {
            TeamId = team.Id, KickId = RobotId.Is(who) ? "" : who, IsAI = RobotId.Is(who), Slot = seat,
        });
    }

    internal void SetReady(Team team, string who, bool isReady)
    {
        if (isReady)
            team.Ready.Add(who);
        else
            team.Ready.Remove(who);
        Tell(team, new Msg.CSNtfTeamReady { Id = who, IsReady = isReady });
    }

    internal void Tell(Team team, IMessage news) => home.Tell(team.Members, news);

    /// <summary>Sends the player's team, or that there is none.</summary>
    internal void Tell(Player player) =>
        player.Push(Of(player.Id) is { } team ? TeamAnswers.Describe(team, player.Id) : new Msg.CSRspLeaveTeam());

    internal void Update()
    {
        _coming.RemoveAll(guest => !_teams.Contains(guest.Team));
        foreach (var guest in _coming.Where(guest => guest.Arrival <= Clock.RealTime && Of(guest.Neighbour) == null).ToList())
        {
            _coming.Remove(guest);
            Welcome(guest.Team, guest.Neighbour);
        }

        foreach (var (team, member) in _teams.SelectMany(team => team.Members.Select(member => (team, member))).ToList())
        {
            if (home.Find(member) != null || !Team.IsPerson(member) || home.Matching.SeatOf(member) != null)
                _lastSeen[member] = Clock.RealTime;
            else if (Clock.RealTime - _lastSeen.GetValueOrDefault(member) > Patience)
                Leave(team, member);
        }
    }

    private void Welcome(Team team, string neighbour)
    {
        if (team.IsFull || IsPlaying(team) || home.Matching.IsSearching(team))
            return;
        Join(team, neighbour);
        SetReady(team, neighbour, isReady: true);
    }

    private void Leave(Team team, string who)
    {
        var hasLed = team.Captain == who;
        Remove(team, who);
        Tell(team, new Msg.CSNtfPlayerLeaveTeam
        {
            TeamId = team.Id, Id = who, Captain = hasLed ? team.Members.FirstOrDefault("") : "",
        });
    }

    private void Remove(Team team, string who)
    {
        team.Remove(who);
        _lastSeen.Remove(who);
        if (!team.Members.Exists(Team.IsPerson))
            _teams.Remove(team);
    }
}
