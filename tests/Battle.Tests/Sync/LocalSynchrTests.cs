namespace Skirmish.Battle.Tests;

public class LocalSynchrTests
{
    private readonly LocalFrameSynchr _synchr = new();
    private readonly List<string> _log = [];

    public LocalSynchrTests()
    {
        _synchr.Initialize(null!, 40);
        _synchr.FrameAction = _synchr.ExecFrameCommands;
        _synchr.Start();
    }

    [Theory]
    [InlineData(0.02f, 0, 1, 0, 1, 0, 1)]
    [InlineData(0.1f, 2, 3, 2, 3)]
    [InlineData(0f, 0, 0)]
    [InlineData(-1f, 0, 0)]
    public void Frames_run_when_their_duration_has_passed_and_the_remaining_time_is_kept(float seconds, params int[] frames) =>
        Assert.Equal(frames, frames.Select(_ => _synchr.Advance(seconds, int.MaxValue)));

    [Fact]
    public void After_a_pause_at_most_one_frame_is_made_up_for()
    {
        for (var i = 0; i < 10; i++)
            _synchr.Advance(0.1f, 0);

        Assert.Equal(_synchr.SecondPerFrame, _synchr.FrameOffsetTime);
        Assert.Equal(1, _synchr.Advance(0, int.MaxValue));
    }

    [Fact]
    public void The_battle_time_is_the_total_duration_of_the_frames()
    {
        _synchr.Advance(float.MaxValue, 1500);
        Assert.Equal(60000, _synchr.CurrentTimeMs);
    }

    [Fact]
    public void Commands_run_in_the_next_frame_in_the_order_they_were_sent()
    {
        Send("a");
        _synchr.Advance(float.MaxValue, 1);
        Send("b");
        Send("c");
        _synchr.Advance(float.MaxValue, 2);

        Assert.Equal(["a in 1", "b in 2", "c in 2"], _log);
    }

    [Fact]
    public void A_command_sent_by_a_command_waits_for_the_next_frame()
    {
        _synchr.SendCommand(new ActionCommand(() => Send("second")));

        _synchr.Advance(float.MaxValue, 2);

        Assert.Equal(["second in 2"], _log);
    }

    [Fact]
    public void Stop_discards_pending_commands()
    {
        Send("lost");
        _synchr.Stop();
        _synchr.Start();
        _synchr.Advance(float.MaxValue, 2);

        Assert.Empty(_log);
    }

    private void Send(string text) => _synchr.SendCommand(new ActionCommand(() => _log.Add($"{text} in {_synchr.CurrentFrame}")));

    private sealed class ActionCommand(Action exec) : IFrameCommand
    {
        public Msg.SEQTYPE SeqType => default;
        public uint PlayerID { get; set; }
        public void Exec(GameContext logic) => exec();
        public void Pack(Msg.SeqData data) => throw new NotSupportedException();
        public void Unpack(Msg.SeqData msg) => throw new NotSupportedException();
    }
}
