namespace Skirmish.Battle.Tests;

public sealed class NetworkSynchrTests : IDisposable
{
    private const float Frame = 0.04f;

    private readonly Server _server = new();
    private readonly GameContext _context = new EmptyGameContext();
    private readonly NetworkFrameSynchr _synchr;

    public NetworkSynchrTests()
    {
        Clock.Advance(1);
        BattleHost.Link = _server;
        _context.Initialize(new()
        {
            MapConfig = BattleFixture.OpenMap(),
            FrameSynchrType = typeof(NetworkFrameSynchr),
            SequenceInterval = 100,
        });
        _synchr = (NetworkFrameSynchr)_context.FrameSynchr;
        _synchr.Start();
    }

    public void Dispose()
    {
        _context.Uninitialize();
        BattleHost.Link = null;
        Assert.Null(_server.SequenceReceived);
    }

    private sealed class Server : IBattleLink
    {
        public readonly List<Msg.ClientUdpBody> Sent = [];

        public Action<Msg.UdpPvpActionsNtf>? SequenceReceived { get; set; }

        public bool Send(Msg.ClientUdpBody message)
        {
            Sent.Add(message);
            return true;
        }

        public void SendSequence(uint seq, uint emptyBefore = 0) =>
            SequenceReceived!(new() { Seq = seq, FrontEmptyPkg = emptyBefore });
    }

    [Fact]
    public void Frames_run_until_the_last_received_sequence()
    {
        Assert.False(_synchr.CanStart);
        _server.SendSequence(2, emptyBefore: 2);
        Assert.True(_synchr.CanStart);
        Assert.Equal(3, _synchr.CompleteSequeceCount);
        Assert.Equal(9, _synchr.FrameLeft);

        _synchr.IsSpeedUpMode = true;
        _synchr.Advance(1, int.MaxValue);
        Assert.Equal(9, _synchr.CurrentFrame);
        _server.SendSequence(3);
        _synchr.Advance(1, int.MaxValue);
        Assert.Equal(12, _synchr.CurrentFrame);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 5)]
    [InlineData(2, 8)]
    public void A_sequence_runs_in_the_first_frame_that_ends_after_its_interval(int seq, int frame)
    {
        Assert.Equal(frame, _synchr.SeqToFrame(seq));
        Assert.Equal(seq, _synchr.FrameFirstSeq(frame));
        Assert.Equal(1, _synchr.FrameSeqCount(frame));
        Assert.Equal(0, _synchr.FrameSeqCount(frame - 1));
    }

    [Fact]
    public void Only_the_first_missing_sequence_is_requested_and_at_an_interval()
    {
        _server.SendSequence(0);
        _server.SendSequence(4);
        _server.SendSequence(7);
        Assert.Equal(1, _synchr.CompleteSequeceCount);

        _synchr.Advance(0, 1);
        Clock.Advance(0.2);
        _synchr.Advance(0, 1);
        Assert.Equal([1u], _server.Sent.Single().PvpActionsReq.Seqs);
        Clock.Advance(0.2);
        _synchr.Advance(0, 1);
        Assert.Equal(2, _server.Sent.Count);

        _server.SendSequence(3, emptyBefore: 2);
        Assert.Equal(5, _synchr.CompleteSequeceCount);
    }

    [Fact]
    public void A_command_runs_when_the_server_sends_it_back()
    {
        Assert.True(_synchr.SendCommand(new CommandFinishGame()));
        Assert.True(_synchr.SendCommand(new CommandFinishGame()));
        Clock.Advance(Frame);
        _synchr.Advance(0, 1);
        Assert.Equal([1u, 2u], _server.Sent.Select(message => message.PvpActionRep.ClientSeq));

        var playerSeq = new Msg.PlayerSeq { SeqData = { _server.Sent[0].PvpActionRep.Data } };
        _server.SequenceReceived!(new() { Seq = 0, CurPlayerSeq = { playerSeq } });
        _synchr.IsSpeedUpMode = true;
        _synchr.Advance(2 * Frame / 100, int.MaxValue);
        Assert.False(_context.Finished);
        _synchr.Advance(1, int.MaxValue);
        Assert.True(_context.Finished);
    }

    [Fact]
    public void Sequence_numbers_that_are_too_high_are_ignored()
    {
        _server.SendSequence(uint.MaxValue, emptyBefore: uint.MaxValue);
        Assert.False(_synchr.CanStart);
    }
}
