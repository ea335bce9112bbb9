using System.Diagnostics;

namespace Skirmish.Home;

/// <summary>A connection from somebody's game. Whose it is shows when he signs in or takes his seat in a battle.</summary>
public sealed class Peer
{
    // Requests at once, and in each second after that. A long one counts as several, and so does one that takes milliseconds.
    private const double Burst = 60;
    private const double Rate = 30;
    private const double UsualLength = 1024;

    // Milliseconds that count. What a request takes beyond them is not its sender's fault.
    private const double MostTime = 10;

    private const int LongestRequest = 65_536;

    // Whoever lets so much wait has stopped listening.
    private const int MostUnsent = 8 << 20;

    /// <summary>Seconds after which a game says that it is there, if it has nothing else to say.</summary>
    internal const double LongestPause = 20;

    // Seconds of silence. A stranger's first word comes sooner, and in a battle the computer has to take over.
    private const double Patience = 45;
    private const double PatienceInBattle = 20;
    private const double PatienceWithStrangers = 10;

    private readonly string _host;
    private readonly TcpSocket _socket;
    private readonly CSTcpMsgProcessor _processor;
    private readonly Allowance _requests = new(Burst, Rate);

    internal Peer(HomeServer home, TcpSocket socket)
    {
        (Home, _socket, _host) = (home, socket, $"{socket.LocalAddress}");
        _processor = new(_socket) { LongestBody = LongestRequest };
        _processor.Cryptor.CryptKey = home.Key;
    }

    public HomeServer Home { get; }

    internal TcpSocket Socket => _socket;

    internal double LastHeard { get; private set; } = Clock.RealTime;

    /// <summary>When the house had time for him.</summary>
    internal double LastServed { get; private set; }

    /// <summary>Closes the datagrams of his battle; null when they stay on this machine.</summary>
    internal DgramSeal? Seal { get; private set; }

    /// <summary>The lobby and the battles, by the name under which this machine was found.</summary>
    public string Address => $"{_host}:{Home.Port}";
    public string DatagramAddress => $"{_host}:{Home.DatagramPort}";
    public string FileAddress => $"{(_socket.IsSafe ? "https" : "http")}://{_host}:{Home.Files.Port}";

    /// <summary>Null until he has signed in.</summary>
    public Player? Player { get; set; }

    /// <summary>Null on every connection that isn't a battle's.</summary>
    public Seat? Seat { get; set; }

    /// <summary>He has not said yet who he is.</summary>
    public bool IsStranger => Player == null && Seat == null && !Home.Gate.Has(this);

    public bool IsOpen => _socket.State == SocketState.Connected;

    public void Close() => _socket.Close(0);

    /// <summary>Tells him why, so that his game doesn't come back by itself where it shouldn't.</summary>
    public void Dismiss(Msg.REASON reason)
    {
        Send(Envelope.Put(new Msg.CSNtfKickOff { Reason = reason }));
        Close();
    }

    internal void Update()
    {
        var now = Clock.RealTime;
        _socket.Update();
        if (Home.HasTimeFor(this))
            LastServed = now;
        while (_requests.IsLeft && IsOpen && Home.HasTimeFor(this) && _processor.Read() is { } request)
        {
            var start = Stopwatch.GetTimestamp();
            LastHeard = now;
            if (request.MessageType == CSTcpMsgType.Request)
                Reply(request);
            else
                Close();
            _requests.Take(1 + request.Req.CalculateSize() / UsualLength);
            if (!_socket.IsLocal)
                _requests.Take(Math.Min(MostTime, Stopwatch.GetElapsedTime(start).TotalMilliseconds));
        }

        // Whoever queues has nothing to say.
        if (Home.Gate.Has(this))
            LastHeard = now;
        else if (now - LastHeard > (IsStranger ? PatienceWithStrangers : Seat != null ? PatienceInBattle : Patience))
            Close();
    }

    internal void Send(CSTcpMsg msg)
    {
        using var frame = new ByteBuffer(msg.LargestFrame);
        _socket.WriteLater(frame, 0, msg.Pack(frame, _processor.Cryptor));
        if (_socket.Unsent > MostUnsent)
            Close();
    }

    // What was done is on the disk before anybody hears of it, and what was refused has never happened.
    internal void Reply(CSTcpMsg request)
    {
        var (reply, player) = (new CSTcpMsg(), Player);
        try
        {
            var answer = Answer.To(request.Head.MsgId) ?? throw new Refusal(Msg.RESULT.FunctionNotOpen);
            answer.Give(this, request.Req, reply.Rsp);
            if (Player != null)
                Deeds.CountWish(Player, request.Head.MsgId);
            Home.Store.Commit();
        }
        catch (Exception e)
        {
            if (e is not Refusal)
                Log.Exception(e, $"{request.Head.MsgId}");
            Home.Store.Undo();
            Home.Pushes.Clear();
            (reply, Player) = (new(), player);
            if (e is Refusal { MayWait: true } && Home.Gate.TryJoin(this, request))
                return;
            reply.Rsp.ErrCode = (e as Refusal)?.Result ?? Msg.RESULT.Fail;
            if (e is Refusal { Notice: { } notice })
                reply.Rsp.Login = new() { Notice = new() { Data = { notice } } };
        }

        (reply.Head.MsgId, reply.Head.Seq) = (CSTcpMsg.ReplyTo(request.Head.MsgId), request.Head.Seq);
        if (Enum.IsDefined(reply.Head.MsgId))
            Send(reply);

        // The reply that brings a key is the last message without it.
        if ((reply.Rsp.Login?.Key ?? reply.Rsp.PvpLogin?.TcpKey) is { } key)
            _processor.Cryptor.CryptKey = key.ToByteArray();
        if (_socket.IsSafe && reply.Rsp.PvpLogin is { } battle)
            Seal = new(battle.UdpKey.ToByteArray(), isServer: true);
        Home.SendPushes();
    }
}
