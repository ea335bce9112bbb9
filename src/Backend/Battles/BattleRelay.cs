using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Backend;

/// <summary>
/// A battle on the server. It collects the commands of the players, and sends all of them to every player once per frame (lock-step). The
/// clients and the server run the same deterministic simulation. The server's result counts.
/// </summary>
public sealed partial class BattleRelay : IDisposable
{
    // Seconds. If the server was suspended for longer, the rest does not count as battle time.
    private const double MaxPause = 1;
    private const double LoadingTimeout = 60;
    private const double IntroductionTimeout = 15;
    private const double AbsenceTimeout = 60;

    // If all players are gone, the rest is fast-forwarded by this many seconds in each frame of the server.
    private const double FastForwardStep = 1;

    // Seconds. Some maps have no time limit of their own.
    private const uint MaxBattleSeconds = 1200;

    private readonly GameServer _server;
    private readonly List<Seat> _seats = [];
    private BattleSimulation? _simulation;
    private Phase _phase;

    // Battle time in seconds, and the times of the latest events.
    private double _time, _phaseStart, _lastPlayerTime, _endTime;
    private double _lastUpdate = Clock.RealTime;

    internal BattleRelay(GameServer server, Msg.PVPMODE mode, uint mapId, IEnumerable<Msg.PvpPlayerData> players)
        : this(server, new Msg.CSRspPvpLogin
        {
            PvpId = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint))) | 1,
            MapId = mapId,
            Mode = mode,
            SeqUpdate = (uint)GameCommon.GetMsPerFrame(ResMetaManager<MapConfig>.Instance.GetRes(mapId)!.Mode),
            MaxGameSecs = MaxBattleSeconds,
            CreateTime = server.Now,
            LocalDistanceToUTC = (int)server.Calendar.UtcOffset.TotalSeconds,
            Players = { players },
            LimitTimeRoles = { Roles.FreeIn(server.Calendar.WeekIndex) },
        })
    {
        foreach (var seat in _seats)
            if (server.Store.Find<Account>(seat.Data.Id) is { } account)
                Loadout.Fill(seat.Data, account.Login, mode, server.Now);
        Save();
    }

    private BattleRelay(GameServer server, Msg.CSRspPvpLogin setup)
    {
        (_server, Setup) = (server, setup);
        _seats.AddRange(Setup.Players.Where(player => !player.IsRobot).Select(player => new Seat(this, player)));
    }

    private enum Phase { Loading, Introduction, Running, Over }

    /// <summary>Also the seed of the battle's random numbers.</summary>
    public uint Id => Setup.PvpId;

    /// <summary>Everything that a client needs to create the battle.</summary>
    public Msg.CSRspPvpLogin Setup { get; }
    public IReadOnlyList<Seat> Seats => _seats;
    public bool IsOver => _phase == Phase.Over;

    /// <summary>Called once per frame. Loading and introduction have a timeout, so that one player cannot hold up the others.</summary>
    internal void Update()
    {
        UpdateTime();
        var time = _time - _phaseStart;
        switch (_phase)
        {
            // The server was down for long before the battle started, and the clients have given up.
            case Phase.Loading when _server.Now - Setup.CreateTime > LongDowntime:
                Abandon();
                break;

            case Phase.Loading when _seats.TrueForAll(seat => seat.Loaded || HasLeft(seat)) || time > LoadingTimeout:
                SetPhase(Phase.Introduction);
                NotifyAll(new Msg.CSNtfPvpBegin { PvpId = Id });

                // Creating the simulation takes a moment, which players do not notice during the introduction.
                _simulation = CreateSimulation();
                break;

            case Phase.Introduction when _seats.TrueForAll(seat => seat.Ready || HasLeft(seat)) || time > IntroductionTimeout:
                SetPhase(Phase.Running);
                break;

            // The simulation should have ended by now, so it has failed.
            case Phase.Running when time > MaxBattleSeconds + AbsenceTimeout:
                Abandon();
                break;

            case Phase.Running:
                if (_simulation == null)
                {
                    // The battle was restored after a restart of the server.
                    DetectLongDowntime();
                    _simulation = CreateSimulation();
                }
                CompleteSequences(until: time);
                _simulation.Simulate(_sequences);
                SettleLeavers();
                SettleWhenReported();
                break;
        }
    }

    /// <summary>
    /// Ends the battle without a result, and refunds its tickets. The players are disconnected, and learn that it is over when they try to
    /// reconnect. Their teams are ready for the next battle again.
    /// </summary>
    public void Abandon()
    {
        SetPhase(Phase.Over);
        RefundTickets();
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            if (_server.Teams.Of(seat.Data.Id) is { } team)
                _server.Teams.SetReady(team, seat.Data.Id, isReady: true);
        DeleteSaved();
        foreach (var seat in _seats)
            seat.Peer?.Close();
    }

    public void Dispose() => _simulation?.Dispose();

    /// <summary>Called when a player joins or rejoins.</summary>
    internal Msg.CSRspPvpLogin Admit(Seat seat, Peer peer)
    {
        seat.Connect(peer);
        seat.Ignored = [.. _server.Store.Find<Account>(seat.Data.Id)?.Login.DefriendList?.Ids ?? []];
        var reply = Setup.Clone();
        reply.TcpKey = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize));
        reply.UdpKey = ByteString.CopyFrom(seat.Cryptor.CryptKey);
        reply.CurSeq = (uint)Sequences.Count;
        reply.LoadingUILeftTime = _phase == Phase.Loading ? (uint)LoadingTimeout : 0;
        reply.ReadyPlayers.AddRange(_seats.Where(other => other.Loaded).Select(other => other.Data.Id));
        return reply;
    }

    internal void SetLoaded(Seat seat)
    {
        seat.Loaded = true;
        NotifyAll(new Msg.CSNtfPvpPlayerReady { Id = seat.Data.Id });
    }

    // Counts at most one second if the server was suspended, because players could not act in the meantime.
    private void UpdateTime()
    {
        var now = Clock.RealTime;
        _time += Math.Min(now - _lastUpdate, MaxPause);
        _lastUpdate = now;
        if (_seats.Exists(seat => seat.IsConnected))
            _lastPlayerTime = _time;
        else if (_time - _lastPlayerTime > AbsenceTimeout)
            _time += FastForwardStep;
    }

    private BattleSimulation CreateSimulation()
    {
        var simulation = new BattleSimulation(Setup);
        simulation.PlayerOut += OnPlayerOut;
        return simulation;
    }

    // Players who are still in the lobby may be about to join.
    private bool HasLeft(Seat seat) => !seat.IsConnected && _server.Find(seat.Data.Id) == null;

    private void SetPhase(Phase phase) => (_phase, _phaseStart) = (phase, _time);

    private void NotifyAll(IMessage notification)
    {
        foreach (var seat in _seats.Where(seat => seat.IsConnected))
            _server.Pushes.Enqueue((seat.Peer!, Envelope.Wrap(notification)));
    }
}
