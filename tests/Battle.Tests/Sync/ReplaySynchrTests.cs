/*
 * Steps a replay by hand through Advance and checks the frame it reaches, the game length it
 * reports and whether a recorded command ends the game. Open has to come first, because it
 * initializes and starts the context whose synchronizer the tests drive. Sequences builds
 * fragments without commands, to which a test can add its own. xUnit creates a new instance for
 * each test, so the context is not shared between them.
 */
namespace Skirmish.Battle.Tests;

public sealed class ReplaySynchrTests : IDisposable
{
    private readonly GameContext _context = new EmptyGameContext();

    public void Dispose() => _context.Uninitialize();

    [Fact]
    public void A_replay_waits_for_a_missing_fragment()
    {
        var replay = Open(fragments: 2);
        replay.AddFragment(Sequences(50));

        // A sequence takes 100 ms and a frame 40 ms, so the first missing sequence would run in frame 128.
        replay.Advance(0, 1);
        // 200 steps of 0.04 s ask for 8 s, but 50 sequences cover only 5 s, so the replay has to
        // stall.
        for (var i = 0; i < 200; i++)
            replay.Advance(0.04f, 1);
        Assert.Equal(127, replay.CurrentFrame);

        // Until the second fragment arrives, it is assumed to be as long as the first.
        Assert.Equal(10, replay.GameTimeSec);

        replay.AddFragment(Sequences(30));
        replay.Advance(0.04f, 1);
        Assert.Equal(128, replay.CurrentFrame);
        // 50 + 30 sequences of 0.1 s make 8 s, which replaces the estimate of 2 * 5 s.
        Assert.Equal(8, replay.GameTimeSec);
    }

    [Fact]
    public void A_replay_executes_the_recorded_commands()
    {
        var replay = Open(fragments: 1);
        var fragment = Sequences(2);
        fragment.Seqs[1].PlayerSeq.Add(new Msg.PlayerSeq { SeqData = { new Msg.SeqData { Type = Msg.SEQTYPE.GametimeMax } } });
        replay.AddFragment(fragment);

        // The command is in the second sequence, so the game still runs after four steps and ends
        // in the fifth.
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
            MapConfig = BattleFixture.OpenMap(),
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
