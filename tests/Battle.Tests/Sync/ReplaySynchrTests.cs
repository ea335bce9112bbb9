namespace Skirmish.Battle.Tests;

public sealed class ReplaySynchrTests : IDisposable
{
    private readonly GameContext _context = new EmptyGameContext();

    public void Dispose() => _context.Uninitialize();

    [Fact]
    public void It_waits_for_the_part_that_is_missing()
    {
        var replay = Open(fragments: 2);
        replay.AddFragment(Sequences(50));

        // A sequence lasts 100 ms and a frame 40: the first one that is missing would end in frame 128.
        replay.Advance(0, 1);
        for (var i = 0; i < 200; i++)
            replay.Advance(0.04f, 1);
        Assert.Equal(127, replay.CurrentFrame);

        // Until the second part has come, it is thought to be as long as the first.
        Assert.Equal(10, replay.GameTimeSec);

        replay.AddFragment(Sequences(30));
        replay.Advance(0.04f, 1);
        Assert.Equal(128, replay.CurrentFrame);
        Assert.Equal(8, replay.GameTimeSec);
    }

    [Fact]
    public void What_was_recorded_happens_again()
    {
        var replay = Open(fragments: 1);
        var part = Sequences(2);
        part.Seqs[1].PlayerSeq.Add(new Msg.PlayerSeq { SeqData = { new Msg.SeqData { Type = Msg.SEQTYPE.GametimeMax } } });
        replay.AddFragment(part);

        for (var i = 0; i < 5; i++)
        {
            Assert.False(_context.Finished);
            replay.Advance(0.04f, 1);
        }
        Assert.True(_context.Finished);
    }

    private ReplayFrameSynchr Open(int fragments)
    {
        _context.Initialize(new()
        {
            MapConfig = BattleFixture.Meadow(),
            FrameSynchrType = typeof(ReplayFrameSynchr),
            SequenceInterval = 100,
            ReplayDataDir = "../outside/",
            ReplayFragCnt = fragments,
        });
        _context.FrameSynchr.Start();
        return (ReplayFrameSynchr)_context.FrameSynchr;
    }

    private static Msg.CSDTPvpVideoFragment Sequences(int count) =>
        new() { Seqs = { Enumerable.Range(0, count).Select(_ => new Msg.CSDTPvpSeq()) } };
}
