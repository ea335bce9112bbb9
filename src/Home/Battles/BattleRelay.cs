using System.Security.Cryptography;
using Google.Protobuf;

namespace Skirmish.Home;

/// <summary>
/// A battle as the server sees it: who takes part, and what each says that he does. Once in each frame of the battle
/// everybody hears what all have said since. Every machine makes the same battle of that, and so does the house, whose word counts.
/// </summary>
public sealed partial class BattleRelay : IDisposable
{
    // Seconds.
    private const double LongestStall = 1;
    private const double LongestLoading = 60;
    private const double LongestIntroduction = 15;
    private const double LongestAbsence = 60;

    // When nobody comes back, the computer plays the rest for all, so many seconds in each frame of the house.
    private const double Flight = 1;

    // Some maps know no limit, and some people never win.
    private const uint LongestFight = 1200;

    private readonly HomeServer _home;
    private readonly List<Seat> _seats = [];
    private Judge? _judge;
    private Phase _phase;

    // Seconds that have passed for those in it, and when each of these was.
    private double _time, _phaseStart, _lastVisit, _endTime;
    private double _lastUpdate = Clock.RealTime;

    internal BattleRelay(HomeServer home, Msg.PVPMODE mode, uint mapId, IEnumerable<Msg.PvpPlayerData> players)
        : this(home, new Msg.CSRspPvpLogin
        {
            PvpId = BitConverter.ToUInt32(RandomNumberGenerator.GetBytes(sizeof(uint))) | 1,
            MapId = mapId,
            Mode = mode,
            SeqUpdate = (uint)GameCommon.GetMsPerFrame(ResMetaManager<MapConfig>.Instance.GetRes(mapId)!.Mode),
            MaxGameSecs = LongestFight,
            CreateTime = home.Now,
            Players = { players },
            LimitTimeRoles = { Roles.FreeIn(home.Calendar.WeekIndex) },
        })
    {
        foreach (var seat in _seats)
            if (home.Store.Find<Account>(seat.Data.Id) is { } account)
                Kit.Pack(seat.Data, account.Login, mode, home.Now);
        Keep();
    }

    private BattleRelay(HomeServer home, Msg.CSRspPvpLogin setup)
    {
        (_home, Setup) = (home, setup);
        _seats.AddRange(Setup.Players.Where(player => !player.IsRobot).Select(player => new Seat(this, player)));
    }

    private enum Phase { Loading, Introduction, Fight, Over }

    /// <summary>Also the seed of its random numbers.</summary>
    public uint Id => Setup.PvpId;

    /// <summary>All that a machine needs to make the battle.</summary>
    public Msg.CSRspPvpLogin Setup { get; }
    public IReadOnlyList<Seat> Seats => _seats;
    public bool IsOver => _phase == Phase.Over;

    /// <summary>Whoever dawdles is not waited for for ever.</summary>
    internal void Update()
    {
        PassTime();
        var time = _time - _phaseStart;
        switch (_phase)
        {
            // It had hardly begun when the house closed, and nobody waits for it any more.
            case Phase.Loading when _home.Now - Setup.CreateTime > Unnoticed:
                Abandon();
                break;

            case Phase.Loading when _seats.TrueForAll(seat => seat.Loaded || HasLeft(seat)) || time > LongestLoading:
                Enter(Phase.Introduction);
                Tell(new Msg.CSNtfPvpBegin { PvpId = Id });

                // It takes a moment to make the battle, and now nobody sees it.
                _judge = MakeJudge();
                break;

            case Phase.Introduction when _seats.TrueForAll(seat => seat.Ready || HasLeft(seat)) || time > LongestIntroduction:
                Enter(Phase.Fight);
                break;

            // The rules themselves have failed.
            case Phase.Fight when time > LongestFight + LongestAbsence:
                Abandon();
                break;

            case Phase.Fight:
                if (_judge == null)
                {
                    // The house has just opened again.
                    NoteClosing();
                    _judge = MakeJudge();
                }
                CloseSequences(until: time);
                _judge.Follow(_sequences);
                SettleLeavers();
                SettleWhenSeen();
                break;
        }
    }

    /// <summary>
    /// It ends without result, and costs nothing. Whoever is still there comes to the door again, and hears that it is over. Teams are
    /// as ready for the next one as they were for this.
    /// </summary>
    public void Abandon()
    {
        Enter(Phase.Over);
        GiveBackTickets();
        foreach (var seat in _seats.Where(seat => !seat.IsSettled))
            if (_home.Teams.Of(seat.Data.Id) is { } team)
                _home.Teams.SetReady(team, seat.Data.Id, isReady: true);
        Forget();
        foreach (var seat in _seats)
            seat.Peer?.Close();
    }

    public void Dispose() => _judge?.Dispose();

    /// <summary>He comes in, for the first time or again.</summary>
    internal Msg.CSRspPvpLogin Admit(Seat seat, Peer peer)
    {
        seat.Take(peer);
        var reply = Setup.Clone();
        reply.TcpKey = ByteString.CopyFrom(RandomNumberGenerator.GetBytes(CsMsgCryptor.BlockSize));
        reply.UdpKey = ByteString.CopyFrom(seat.Cryptor.CryptKey);
        reply.CurSeq = (uint)Sequences.Count;
        reply.LoadingUILeftTime = _phase == Phase.Loading ? (uint)LongestLoading : 0;
        reply.ReadyPlayers.AddRange(_seats.Where(other => other.Loaded).Select(other => other.Data.Id));
        return reply;
    }

    internal void SetLoaded(Seat seat)
    {
        seat.Loaded = true;
        Tell(new Msg.CSNtfPvpPlayerReady { Id = seat.Data.Id });
    }

    // When the house stood still, its battles did. What is made good is time in which nobody could act.
    private void PassTime()
    {
        var now = Clock.RealTime;
        _time += Math.Min(now - _lastUpdate, LongestStall);
        _lastUpdate = now;
        if (_seats.Exists(seat => seat.IsHere))
            _lastVisit = _time;
        else if (_time - _lastVisit > LongestAbsence)
            _time += Flight;
    }

    private Judge MakeJudge()
    {
        var judge = new Judge(Setup);
        judge.PlayerOut += TakeFinish;
        return judge;
    }

    // He isn't on his way from the lobby either.
    private bool HasLeft(Seat seat) => !seat.IsHere && _home.Find(seat.Data.Id) == null;

    private void Enter(Phase phase) => (_phase, _phaseStart) = (phase, _time);

    private void Tell(IMessage news)
    {
        foreach (var seat in _seats.Where(seat => seat.IsHere))
            _home.Pushes.Enqueue((seat.Peer!, Envelope.Put(news)));
    }
}
