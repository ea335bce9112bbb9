using System.Diagnostics;

namespace Skirmish.Players;

/// <summary>
/// A soak test: players fight one battle after the other over bad connections. At random moments a connection is cut, or a client crashes
/// and is restarted a little later. Each player rejoins the running battle, or looks for the next one.
/// </summary>
public sealed class SoakTest : IDisposable
{
    // Seconds.
    private const double FailureInterval = 12;
    private const double MaxDowntime = 20;
    private const double MaxBattleSeconds = 1500;

    // A player who finds no battle within this time counts as stuck.
    private const double MatchTimeout = 60;
    private const double MatchInterval = 5;

    private readonly Random _random;
    private readonly List<Client> _clients;
    private readonly List<BattleRelay> _running = [];
    private double _nextFailure;

    public SoakTest(int seed, params IEnumerable<FaultyNetwork> networks)
    {
        _random = new(seed);
        _clients = [.. networks.Select((network, i) => new Client(Host.LogIn($"player{i}", network), network))];
    }

    public TestHost Host { get; } = new();

    /// <summary>The maps to play in turn. If empty, the players' vote counts.</summary>
    public IReadOnlyList<uint> Maps { get; init; } = [];

    public int Battles { get; private set; }
    public int Cuts { get; private set; }
    public int Kills { get; private set; }

    /// <summary>
    /// The number of battles that did not end in the same state on all clients. Their records are kept in the temporary folder.
    /// </summary>
    public int Diverged { get; private set; }

    /// <summary>How often a player could not find a battle.</summary>
    public int Stuck { get; private set; }

    /// <summary>The number of battles that are missing in the account of one of their players.</summary>
    public int ResultsLost => _clients.Sum(client => client.Results - KnownBattles(client.Player.Name));

    /// <summary>The longest time that it took to rejoin a battle, in seconds of real time, and the age of that battle.</summary>
    public (double Took, double At) Rejoin { get; private set; }

    private sealed class Client(HeadlessPlayer player, FaultyNetwork network)
    {
        public HeadlessPlayer Player => player;
        public FaultyNetwork Network => network;

        /// <summary>When the crashed client is restarted. Null while it runs.</summary>
        public double? Return;
        public Stopwatch? Rejoining;
        public double LastAttempt;
        public double LastPlayed = Clock.RealTime;
        public int Results;
    }

    // Results that the player has not received yet are stored separately.
    private int KnownBattles(string name)
    {
        var account = Host.Server.Store.Get<Account>(name);
        return (int)account.Login.Stat.CompetitionCnt + account.Battles.Count;
    }

    public void Play(int battles)
    {
        var end = Battles + battles;
        _nextFailure = Clock.RealTime + FailureInterval;
        Host.Run(() =>
        {
            UpdateBattles();
            if (Battles >= end)
                return true;
            if (Clock.RealTime > _nextFailure)
                CauseFailure();
            _clients.ForEach(UpdatePlayer);
            return false;
        }, battles * MaxBattleSeconds);
    }

    public void Dispose() => Host.Dispose();

    private void CauseFailure()
    {
        _nextFailure = Clock.RealTime + 2 * FailureInterval * _random.NextDouble();
        var client = _clients[_random.Next(_clients.Count)];
        if (client.Return != null)
            return;
        if (_random.Next(2) == 0)
        {
            Cuts++;
            client.Network.Cut();
            return;
        }
        Kills++;
        client.Player.Leave();
        client.Return = Clock.RealTime + MaxDowntime * _random.NextDouble();
    }

    private void UpdatePlayer(Client client)
    {
        var (player, now) = (client.Player, Clock.RealTime);
        if (now < client.Return)
            return;
        if (client.Return != null)
        {
            player.LogIn(Host.Server);
            (client.Return, client.LastPlayed, client.Rejoining) = (null, now, Stopwatch.StartNew());
        }

        if (player.Battle == null)
            FindBattle(client);
        else
            client.LastPlayed = now;
        if (player.IsUpToDate && client.Rejoining is { } rejoining)
        {
            var age = player.Battle!.FrameSynchr.CurrentFrame * player.Battle.FrameSynchr.MsPerFrame / 1000.0;
            if (rejoining.Elapsed.TotalSeconds > Rejoin.Took)
                Rejoin = (rejoining.Elapsed.TotalSeconds, age);
            client.Rejoining = null;
        }
    }

    private void FindBattle(Client client)
    {
        var now = Clock.RealTime;
        if (now - client.LastPlayed > MatchTimeout)
        {
            Stuck++;
            client.LastPlayed = now;
        }
        if (client.Player.Account == null || now - client.LastAttempt < MatchInterval)
            return;
        client.LastAttempt = now;
        client.Player.Play(Msg.PVPMODE.Normal);
    }

    private void UpdateBattles()
    {
        foreach (var battle in Host.Server.Battles.Except(_running).ToList())
        {
            _running.Add(battle);
            if (Maps.Count > 0)
                Host.Server.Matchmaking.ForcedMap = Maps[(Battles + _running.Count) % Maps.Count];
        }
        foreach (var battle in _running.Where(battle => battle.IsOver).ToList())
        {
            _running.Remove(battle);
            if (battle.Result != null)
                Count(battle);
        }
    }

    private void Count(BattleRelay battle)
    {
        Battles++;
        foreach (var client in _clients.Where(client => battle.Seats.Any(seat => seat.Data.Id == client.Player.Name)))
            client.Results++;
        Diverged += IsSameOnAllClients(battle) ? 0 : 1;
    }

    // Also replays the record. A player who has rejoined too late may not have seen the end.
    private bool IsSameOnAllClients(BattleRelay battle)
    {
        List<ulong> states = [];
        var record = Host.Server.Replays.FolderOf(battle);
        var isReplaySame = RecordedBattle.HasSameResult(record, states);
        var participants = _clients.Select(client => client.Player).Where(player => player.LastBattle == battle.Id);
        if (isReplaySame && battle.Divergences == 0
            && participants.All(player => states.Take(player.Hashes.Count).SequenceEqual(player.Hashes)))
            return true;

        var savedRecord = Path.Combine(Path.GetTempPath(), $"battle-{battle.Id}");
        Directory.Move(record, savedRecord);
        Console.WriteLine($"Battle on map {battle.Setup.MapId} ended differently, see {savedRecord}");
        return false;
    }
}
