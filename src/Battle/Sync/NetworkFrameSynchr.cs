namespace Skirmish.Battle;

/// <summary>
/// A lock-step battle: the server sends the commands of all players in numbered sequences. The battle pauses while the next frame needs a
/// sequence that has not arrived, and adjusts its speed so that this happens rarely.
/// </summary>
public sealed class NetworkFrameSynchr : SequenceFrameSynchr
{
    private const float SeqDelayRequestInterval = 0.3f;
    private const float CatchUpScale = 100;

    // Sequences further ahead are invalid and are dropped.
    private const int MaxAheadMs = 3_600_000;

    private static readonly FastList<IFrameCommand> NoCommands = [];

    /// <summary>The sequences that have been received but not run, by their index.</summary>
    private readonly Dictionary<int, FastList<IFrameCommand>> _sequences = [];

    private SequenceTiming _timing = new(100);
    private bool _hasReceived;
    private double _loadTime;
    private int _lastSequence;
    private int _requestedSequence;
    private float _requestTime;
    private int _sendCommandSeq;
    private IBattleLink? _link;

    /// <summary>The number of sequences received without a gap, which is also the index of the first missing one.</summary>
    public int CompleteSequeceCount { get; private set; }

    /// <summary>The number of frames that can run before the first missing sequence is needed.</summary>
    public override int FrameLeft => SeqToFrame(CompleteSequeceCount) - CurrentFrame - 1;

    public override bool CanStart => _hasReceived || CompleteSequeceCount > 0;

    public int SequenceLeft => CompleteSequeceCount - SequencesUntil(CurrentFrame) + 1;

    private float Now => (float)(Clock.RealTime - _loadTime);

    /// <summary>
    /// Adds a sequence, and as many empty ones directly before it, which the server did not send. Does not replace sequences before
    /// the first missing one.
    /// </summary>
    public void AddSequence(int sequence, IEnumerable<Msg.PlayerSeq> players, int frontEmptySeqCount)
    {
        for (var i = Math.Max(sequence - frontEmptySeqCount, CompleteSequeceCount); i <= sequence; i++)
            Store(i, i == sequence ? players : []);
        while (_sequences.ContainsKey(CompleteSequeceCount))
            CompleteSequeceCount++;
    }

    public void OnReceiveCommandMsg(Msg.UdpPvpActionsNtf actions)
    {
        var max = CompleteSequeceCount + MaxAheadMs / MsPerSequence;
        if (actions.Seq < CompleteSequeceCount || actions.Seq > max)
            return;

        var sequence = (int)actions.Seq;
        var frontEmpty = (int)Math.Min(actions.FrontEmptyPkg, actions.Seq);

        // Each datagram repeats the last non-empty sequence, so that a single lost datagram does not pause the battle.
        if (sequence - frontEmpty - 1 is var lastNonEmpty && lastNonEmpty >= CompleteSequeceCount && actions.LastPlayerSeq.Count > 0)
            AddSequence(lastNonEmpty, actions.LastPlayerSeq, 0);
        AddSequence(sequence, actions.CurPlayerSeq, frontEmpty);
        _hasReceived = true;

        // Sequences that were sent again do not count for the timing.
        if (!actions.Repeated)
            _timing.Add(sequence, Now);
    }

    /// <summary>Sends the command to the server. It runs when it comes back in a sequence, in the same frame on all clients.</summary>
    public override bool SendCommand(IFrameCommand command)
    {
        _sendCommandSeq++;
        var data = new Msg.SeqData { Type = command.SeqType };
        command.Pack(data);
        return Send(new()
        {
            Type = Msg.UDPMsgType.ActionRep,
            PvpActionRep = new() { ClientSeq = (uint)_sendCommandSeq, Data = data },
        });
    }

    public override void ExecFrameCommands()
    {
        for (var i = FrameFirstSeq(CurrentFrame); i <= FrameLastSeq(CurrentFrame); i++)
        {
            if (!_sequences.Remove(i, out var commands))
                continue;

            foreach (var command in commands)
                command.Exec(Context);
            Recycle(commands);
        }
    }

    protected override void OnInitialize()
    {
        base.OnInitialize();
        Reset();
        _timing = new(MsPerSequence);
        _loadTime = Clock.RealTime;
        _link = BattleHost.Link;
        _link?.SequenceReceived += OnReceiveCommandMsg;
    }

    protected override void OnUninitialize()
    {
        _link?.SequenceReceived -= OnReceiveCommandMsg;
        _link = null;
        Reset();
    }

    protected override void PreStep(float t)
    {
        RequestDelayFrames();
        base.PreStep(t);
    }

    protected override bool Step()
    {
        FrameScale = CalcFrameScale();
        return FrameLeft > 0 && base.Step();
    }

    private float CalcFrameScale()
    {
        if (IsSpeedUpMode)
            return CatchUpScale;

        var pace = MsPerSequence / 1000f / _timing.Interval;
        var buffered = FrameLeft * SecondPerFrame / pace;
        return buffered switch
        {
            > 0.8f => CatchUpScale,
            > 0.15f => pace * 1.2f,
            > 0.06f => pace * 1.02f,
            > 0.02f => pace,
            > 0.015f => pace * 0.995f,
            _ => pace * 0.85f,
        };
    }

    // Requests only the first missing sequence. Later gaps are requested afterwards.
    private void RequestDelayFrames()
    {
        if (!_hasReceived)
            return;

        var now = Now;
        var missing = CompleteSequeceCount;
        var isRequested = missing == _requestedSequence;
        if (!isRequested && missing > _lastSequence && missing >= _timing.ExpectedCount(now))
            return;
        if (isRequested && now <= _requestTime + SeqDelayRequestInterval)
            return;

        (_requestedSequence, _requestTime) = (missing, now);
        Send(new() { Type = Msg.UDPMsgType.ActionsReq, PvpActionsReq = new() { Seqs = { (uint)missing } } });
    }

    private bool Send(Msg.ClientUdpBody message) => _link != null && _link.Send(message);

    private void Store(int sequence, IEnumerable<Msg.PlayerSeq> players)
    {
        var commands = NoCommands;
        foreach (var command in ReadCommands(players))
        {
            if (commands == NoCommands)
                commands = ObjectPool<FastList<IFrameCommand>>.DefaultAlloc();
            commands.Add(command);
        }

        if (_sequences.Remove(sequence, out var old))
            Recycle(old);
        _sequences[sequence] = commands;
        _lastSequence = Math.Max(_lastSequence, sequence);
    }

    private static void Recycle(FastList<IFrameCommand> commands)
    {
        if (commands == NoCommands)
            return;

        foreach (var command in commands)
            FrameCommandHelper.Recycle(command);
        commands.Clear();
        ObjectPool<FastList<IFrameCommand>>.DefaultRecycle(commands);
    }

    private void Reset()
    {
        foreach (var commands in _sequences.Values)
            Recycle(commands);
        _sequences.Clear();
        CompleteSequeceCount = _sendCommandSeq = 0;
        _hasReceived = false;
        _lastSequence = _requestedSequence = -1;
    }
}
