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
            MapConfig = BattleFixture.Meadow(),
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

        public void Tell(uint seq, uint emptyBefore = 0) =>
            SequenceReceived!(new() { Seq = seq, FrontEmptyPkg = emptyBefore });
    }

    [Fact]
    public void It_runs_as_far_as_the_sequences_reach()
    {
        Assert.False(_synchr.CanStart);
        _server.Tell(2, emptyBefore: 2);
        Assert.True(_synchr.CanStart);
        Assert.Equal(3, _synchr.CompleteSequeceCount);
        Assert.Equal(9, _synchr.FrameLeft);

        _synchr.IsSpeedUpMode = true;
        _synchr.Advance(1, int.MaxValue);
        Assert.Equal(9, _synchr.CurrentFrame);
        _server.Tell(3);
        _synchr.Advance(1, int.MaxValue);
        Assert.Equal(12, _synchr.CurrentFrame);
    }

    [Theory]
    [InlineData(0, 3)]
    [InlineData(1, 5)]
    [InlineData(2, 8)]
    public void A_sequence_runs_in_the_frame_that_completes_it(int seq, int frame)
    {
        Assert.Equal(frame, _synchr.SeqToFrame(seq));
        Assert.Equal(seq, _synchr.FrameFirstSeq(frame));
        Assert.Equal(1, _synchr.FrameSeqCount(frame));
        Assert.Equal(0, _synchr.FrameSeqCount(frame - 1));
    }

    [Fact]
    public void Only_the_first_gap_is_asked_for_and_not_too_often()
    {
        _server.Tell(0);
        _server.Tell(4);
        _server.Tell(7);
        Assert.Equal(1, _synchr.CompleteSequeceCount);

        _synchr.Advance(0, 1);
        Clock.Advance(0.2);
        _synchr.Advance(0, 1);
        Assert.Equal([1u], _server.Sent.Single().PvpActionsReq.Seqs);
        Clock.Advance(0.2);
        _synchr.Advance(0, 1);
        Assert.Equal(2, _server.Sent.Count);

        _server.Tell(3, emptyBefore: 2);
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

        var own = new Msg.PlayerSeq { SeqData = { _server.Sent[0].PvpActionRep.Data } };
        _server.SequenceReceived!(new() { Seq = 0, CurPlayerSeq = { own } });
        _synchr.IsSpeedUpMode = true;
        _synchr.Advance(2 * Frame / 100, int.MaxValue);
        Assert.False(_context.Finished);
        _synchr.Advance(1, int.MaxValue);
        Assert.True(_context.Finished);
    }

    [Fact]
    public void Nobody_makes_it_expect_a_battle_of_years()
    {
        _server.Tell(uint.MaxValue, emptyBefore: uint.MaxValue);
        Assert.False(_synchr.CanStart);
    }
}
