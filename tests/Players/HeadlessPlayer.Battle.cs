using Google.Protobuf;

namespace Skirmish.Players;

/// <content>The player in a battle.</content>
public sealed partial class HeadlessPlayer : IBattleLink, IBattleSetup
{
    // The interval at which the battle's state is hashed.
    private const int FramesPerHash = 250;
    private const int MaxLag = 5;

    // Seconds without a new frame until a player would notice.
    private const double StallSeconds = 0.15;

    private readonly TcpNetwork _session = new() { HeartbeatInterval = 10 };
    private readonly UdpNetwork _stream = new();
    private readonly FastRandom _random = new();
    private uint _ticket;
    private Msg.CSReqPvpEnd? _report;
    private double _stalledSeconds;
    private UrlPort _sessionAddress, _streamAddress;

    /// <summary>Null if the player is in no battle.</summary>
    public GameContext? Battle { get; private set; }

    /// <summary>The id of the current or last battle.</summary>
    public uint LastBattle { get; private set; }

    /// <summary>The state hashes of that battle, one for every ten seconds and one at its end.</summary>
    public List<ulong> Hashes { get; } = [];

    /// <summary>All received voice messages.</summary>
    public List<Msg.UdpPvpVoiceNtf> VoiceMessages { get; } = [];

    /// <summary>The address to which the player sends datagrams.</summary>
    public UrlPort StreamAddress => _streamAddress;

    public int BattlesPlayed { get; private set; }
    public long Frames { get; private set; }

    /// <summary>Seconds connected to a battle, and the number of noticeable interruptions.</summary>
    public double ConnectedSeconds { get; private set; }
    public int Stalls { get; private set; }

    /// <summary>The player is away from the keyboard, and their client hands the fighter over to the computer.</summary>
    public bool IsIdle
    {
        get;
        set
        {
            field = value;
            if (value)
                Battle?.FrameSynchr.SendCommand(new CommandHook { PlayerID = Battle.CreateInfo.HostPlayerId });
        }
    }

    /// <summary>The client has simulated all frames that it has received.</summary>
    public bool IsUpToDate => Battle is { Started: true } battle && _stream.Logined
        && battle.FrameSynchr is NetworkFrameSynchr { CompleteSequeceCount: > 0, FrameLeft: < MaxLag };

    public Action<Msg.UdpPvpActionsNtf>? SequenceReceived { get; set; }
    string IBattleSetup.UserId => name;
    string IBattleSetup.UserName => name;
    int IBattleSetup.Setting(Msg.SETTYPE type) => 0;
    string IBattleSetup.RandomName() => "";

    /// <summary>Sends a message to the battle's server.</summary>
    public void SendToBattle(IMessage request, CSTcpMsg.Callback? callback = null) => _session.Send(Envelope.Wrap(request), callback);

    public void Play(Msg.PVPMODE mode) => Request(new Msg.CSReqPvp { Mode = mode });

    bool IBattleLink.Send(Msg.ClientUdpBody message)
    {
        if (!_session.Logined || !_stream.Logined)
            return false;
        _stream.Send(message);
        return true;
    }

    private void UpdateBattle(float seconds)
    {
        _session.Update();
        if (_session.State == NetworkState.Disconnected && Battle != null)
            EnterBattle();
        _stream.Update();
        if (Battle is not { Started: true, Finished: false } battle)
            return;

        if (!IsIdle)
            SendRandomCommand(battle);
        var before = battle.FrameSynchr.CurrentFrame;
        Advance(battle, seconds);
        Frames += battle.FrameSynchr.CurrentFrame - before;
        CountStalls(seconds, hasMoved: battle.FrameSynchr.CurrentFrame > before);
    }

    private void CountStalls(float seconds, bool hasMoved)
    {
        if (!_session.Logined || !_stream.Logined || hasMoved)
            _stalledSeconds = 0;
        else if (_stalledSeconds < StallSeconds && (_stalledSeconds += seconds) >= StallSeconds)
            Stalls++;
        ConnectedSeconds += _stream.Logined ? seconds : 0;
    }

    /// <summary>An exception is logged and the next frame is simulated, as in the game.</summary>
    public static void Advance(GameContext battle, float seconds)
    {
        try
        {
            battle.UpdateLogic(seconds);
        }
        catch (Exception e)
        {
            Log.Exception(e, $"Battle {battle.BattleId}, frame {battle.FrameSynchr.CurrentFrame}");
        }
    }

    private void LeaveBattle()
    {
        _session.UnregisterMsgCallback(this);
        _stream.UnregisterMsgCallback(this);
        _session.Disconnect();
        _stream.Disconnect();
        Battle?.Stop();
        Battle?.Uninitialize();
        Battle = null;
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvp)]
    private void OnMatched(CSTcpMsg msg) => EnterBattle(msg.Ntf.Pvp.PvpId, msg.Ntf.Pvp.PvpTCPSvrAddr, msg.Ntf.Pvp.PvpUDPSvrAddr);

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpStatus)]
    private void OnStatus(CSTcpMsg msg)
    {
        if (msg.Ntf.PvpStatus is { Status: 0 } running)
        {
            if (Battle == null && _session.State == NetworkState.Disconnected)
                EnterBattle(running.PvpId, running.PvpTCPSvrAddr, running.PvpUDPSvrAddr);
        }
        else
        {
            Purse.Give(Account!, msg.Ntf.PvpStatus.Award);
            Account!.Stat = msg.Ntf.PvpStatus.Stat;
        }
    }

    private void EnterBattle(uint ticket, UrlPort session, UrlPort stream)
    {
        _ticket = ticket;
        (_sessionAddress, _streamAddress) = network?.Forward(session, stream) ?? (session, stream);
        _session.RegisterMsgCallback(this);
        _stream.RegisterMsgCallback(this);
        EnterBattle();
    }

    private void EnterBattle() => _session.Connect(_sessionAddress, connected =>
    {
        if (connected)
            _session.SendNow(Envelope.Wrap(new Msg.CSReqPvpLogin { PvpId = _ticket, Id = name }), null);
    });

    [CsTcpMsgCallback(Msg.CSMsgID.RspPvpLogin)]
    private void OnEntered(CSTcpMsg msg)
    {
        if (msg.Rsp.PvpLogin is not { } setup)
        {
            LeaveBattle();
            return;
        }

        _session.CryptKey = setup.TcpKey.ToByteArray();
        _session.Logined = true;
        var index = setup.Players.First(player => player.Id == name).Index;
        _stream.Login(_streamAddress, setup.PvpId, index, setup.UdpKey.ToByteArray(), name);
        if (Battle == null)
            Load(setup);
        SendToBattle(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpPlayerReady });
        if (_report != null)
            SendToBattle(_report);
        if (setup.CurSeq > 0)
            CatchUp((int)setup.CurSeq);
    }

    private void Load(Msg.CSRspPvpLogin setup)
    {
        (BattleHost.Setup, BattleHost.Link) = (this, this);
        var info = GameCreateInfo.Create(setup);
        var battle = Battle = GameContext.Create(info.MapConfig.Mode);
        Warmupper.WarmupAtOnce(battle, info);
        battle.Initialize(info);
        _random.InitSeed(info.HostPlayerId);
        (_report, LastBattle) = (null, info.BattleId);
        Hashes.Clear();
        RecordHashes(battle, Hashes);
        battle.FinishCallback += () =>
        {
            _report = BattleReport.Of(battle, battle.CollectResultData());
            SendToBattle(_report);
        };
    }

    /// <summary>Adds a hash of the battle's state every ten seconds and at its end.</summary>
    public static List<ulong> RecordHashes(GameContext battle, List<ulong> hashes)
    {
        battle.FrameActionCallback += () =>
        {
            // A client that catches up may simulate some frames after the end.
            if (!battle.Finished && battle.FrameSynchr.CurrentFrame % FramesPerHash == 0)
                hashes.Add(StateHash.Of(battle));
        };
        battle.FinishCallback += () => hashes.Add(StateHash.Of(battle));
        return hashes;
    }

    // Requests the missed frames of a running battle.
    private void CatchUp(int count)
    {
        Battle!.Start();
        RequestSequences((NetworkFrameSynchr)Battle.FrameSynchr, count);
        SendToBattle(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpClientReady });
    }

    private void RequestSequences(NetworkFrameSynchr synchr, int count)
    {
        SendToBattle(new Msg.CSReqPvpSeqs { BeginSeqIndex = (uint)synchr.CompleteSequeceCount }, msg =>
        {
            if (msg?.Rsp.PvpSeqs is not { Seqs.Count: > 0 } reply)
                return;
            var first = (int)reply.BeginSeqIndex;
            foreach (var sequence in reply.Seqs)
                synchr.AddSequence(first++, sequence.PlayerSeq, 0);
            if (synchr.CompleteSequeceCount < count)
                RequestSequences(synchr, count);
        });
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpBegin)]
    private void OnBegin(CSTcpMsg msg)
    {
        SendToBattle(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpClientReady });
        Battle?.Start();
    }

    [CsTcpMsgCallback(Msg.CSMsgID.NtfPvpEnd)]
    private void OnEnd(CSTcpMsg msg)
    {
        BattlesPlayed++;
        LeaveBattle();
    }

    [CSUdpMsgCallback(Msg.UDPMsgType.ActionsNtf)]
    private void OnActions(Msg.ServerUdpBody msg) => SequenceReceived?.Invoke(msg.PvpActionsNtf);

    [CSUdpMsgCallback(Msg.UDPMsgType.VoiceNtf)]
    private void OnSpeech(Msg.ServerUdpBody msg) => VoiceMessages.Add(msg.PvpVoiceNtf);

    // Sends a random command every few frames.
    private void SendRandomCommand(GameContext battle)
    {
        if (_random.NextInt(12) != 0)
            return;

        var playerId = battle.CreateInfo.HostPlayerId;
        var direction = Vector2d.CreateRotation(_random.NextLong(FixedMath.TwoPi));
        battle.FrameSynchr.SendCommand(_random.NextInt(4) switch
        {
            0 => new CommandAttack { PlayerID = playerId, Active = _random.NextInt(3) > 0, Direction = direction },
            1 => new CommandSkillInput
            {
                PlayerID = playerId, Index = _random.NextInt(4), InputType = (SkillInputType)_random.NextInt(4),
            },
            _ => new CommandMove { PlayerID = playerId, Dir = direction },
        });
    }
}
