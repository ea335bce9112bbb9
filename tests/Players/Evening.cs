using System.Diagnostics;

namespace Skirmish.Players;

/// <summary>
/// People who play one battle after the other over bad lines. At random moments somebody's line is cut, or his program ends and is
/// started again a little later. Whoever is back goes on where he was, or looks for the next battle.
/// </summary>
public sealed class Evening : IDisposable
{
    // Seconds.
    private const double BetweenMishaps = 12;
    private const double LongestAbsence = 20;
    private const double LongestBattle = 1500;

    // Nobody who wants to play should have to wait for so long.
    private const double Patience = 60;
    private const double BetweenAttempts = 5;

    private readonly Random _fate;
    private readonly List<Guest> _guests;
    private readonly List<BattleRelay> _running = [];
    private double _nextMishap;

    public Evening(int seed, params IEnumerable<Line> lines)
    {
        _fate = new(seed);
        _guests = [.. lines.Select((line, i) => new Guest(House.Enter($"player{i}", line), line))];
    }

    public House House { get; } = new();

    /// <summary>The maps to play, in turn; without any, the players' vote counts.</summary>
    public IReadOnlyList<uint> Maps { get; init; } = [];

    public int Battles { get; private set; }
    public int Cuts { get; private set; }
    public int Kills { get; private set; }

    /// <summary>Battles that not all machines have seen alike, in which case their records are kept.</summary>
    public int Diverged { get; private set; }

    /// <summary>How often somebody could not play though he wanted to.</summary>
    public int Stuck { get; private set; }

    /// <summary>Battles that somebody has fought and that his account does not know of.</summary>
    public int ResultsLost => _guests.Sum(guest => guest.Results - KnownBattles(guest.Player.Name));

    /// <summary>The longest way back into a battle in seconds of this machine, and how old that battle was.</summary>
    public (double Took, double At) Rejoin { get; private set; }

    private sealed class Guest(LightPlayer player, Line line)
    {
        public LightPlayer Player => player;
        public Line Line => line;

        /// <summary>When he starts his program again; null while it runs.</summary>
        public double? Return;
        public Stopwatch? Rejoining;
        public double LastAttempt;
        public double LastPlayed = Clock.RealTime;
        public int Results;
    }

    // Whoever isn't here is told of it later.
    private int KnownBattles(string name)
    {
        var account = House.Home.Store.Get<Account>(name);
        return (int)account.Login.Stat.CompetitionCnt + account.Battles.Count;
    }

    public void Play(int battles)
    {
        var end = Battles + battles;
        _nextMishap = Clock.RealTime + BetweenMishaps;
        House.Run(() =>
        {
            Follow();
            if (Battles >= end)
                return true;
            if (Clock.RealTime > _nextMishap)
                StrikeSomebody();
            _guests.ForEach(LiveOn);
            return false;
        }, battles * LongestBattle);
    }

    public void Dispose() => House.Dispose();

    private void StrikeSomebody()
    {
        _nextMishap = Clock.RealTime + 2 * BetweenMishaps * _fate.NextDouble();
        var guest = _guests[_fate.Next(_guests.Count)];
        if (guest.Return != null)
            return;
        if (_fate.Next(2) == 0)
        {
            Cuts++;
            guest.Line.Cut();
            return;
        }
        Kills++;
        guest.Player.Leave();
        guest.Return = Clock.RealTime + LongestAbsence * _fate.NextDouble();
    }

    private void LiveOn(Guest guest)
    {
        var (player, now) = (guest.Player, Clock.RealTime);
        if (now < guest.Return)
            return;
        if (guest.Return != null)
        {
            player.SignIn(House.Home);
            (guest.Return, guest.LastPlayed, guest.Rejoining) = (null, now, Stopwatch.StartNew());
        }

        if (player.Battle == null)
            LookForBattle(guest);
        else
            guest.LastPlayed = now;
        if (player.IsUpToDate && guest.Rejoining is { } rejoining)
        {
            var age = player.Battle!.FrameSynchr.CurrentFrame * player.Battle.FrameSynchr.MsPerFrame / 1000.0;
            if (rejoining.Elapsed.TotalSeconds > Rejoin.Took)
                Rejoin = (rejoining.Elapsed.TotalSeconds, age);
            guest.Rejoining = null;
        }
    }

    private void LookForBattle(Guest guest)
    {
        var now = Clock.RealTime;
        if (now - guest.LastPlayed > Patience)
        {
            Stuck++;
            guest.LastPlayed = now;
        }
        if (guest.Player.Account == null || now - guest.LastAttempt < BetweenAttempts)
            return;
        guest.LastAttempt = now;
        guest.Player.Play(Msg.PVPMODE.Normal);
    }

    private void Follow()
    {
        foreach (var battle in House.Home.Battles.Except(_running).ToList())
        {
            _running.Add(battle);
            if (Maps.Count > 0)
                House.Home.Matching.ForcedMap = Maps[(Battles + _running.Count) % Maps.Count];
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
        foreach (var guest in _guests.Where(guest => battle.Seats.Any(seat => seat.Data.Id == guest.Player.Name)))
            guest.Results++;
        Diverged += IsSameForAll(battle) ? 0 : 1;
    }

    // Once more from its record. Somebody may have come back too late to see the end.
    private bool IsSameForAll(BattleRelay battle)
    {
        List<ulong> states = [];
        var record = House.Home.Replays.FolderOf(battle);
        var isSameAgain = RecordedBattle.EndsAsBefore(record, states);
        var witnesses = _guests.Select(guest => guest.Player).Where(player => player.LastBattle == battle.Id);
        if (isSameAgain && battle.Divergences == 0 && witnesses.All(player => states.Take(player.Hashes.Count).SequenceEqual(player.Hashes)))
            return true;

        var kept = Path.Combine(Path.GetTempPath(), $"battle-{battle.Id}");
        Directory.Move(record, kept);
        Console.WriteLine($"Battle on map {battle.Setup.MapId} ended differently, see {kept}");
        return false;
    }
}
