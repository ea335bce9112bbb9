/*
 * Checks how a sequence schedules its clips, from its start to the reuse of its object. A test
 * defines clips and groups, starts them through FuncSeqMgr, advances frames of 40 ms with Run and
 * compares what the logging clips wrote. The log is the static list FcLog.Entries. The constructor
 * empties it before each test and AssertLog after each comparison, so a check covers just the
 * entries since the previous one.
 */
namespace Skirmish.Battle.Tests;

public sealed class FunctionSeqTests : BattleFixture
{
    private const uint Id = 900100;

    public FunctionSeqTests() => FcLog.Entries.Clear();

    [Fact]
    public void Clips_of_a_line_run_one_after_another_and_can_start_within_a_frame()
    {
        Define([CreateClip("A", 0, 100), CreateClip("B", 100, 40)]);
        var sequence = Start();
        AssertLog("A starts");

        Run(2);
        AssertLog("A at 40", "A at 80");
        Run(1);
        // The frame at 120 ms passes the end of A at 100. A still gets the full 120, not cut to
        // its duration, and B begins in the same frame with the remaining 20 ms.
        AssertLog("A at 120", "A stops", "B starts", "B at 20");
        Run(1);
        AssertLog("B at 60", "B stops");
        Assert.False(sequence.Running);
    }

    [Fact]
    public void Clips_with_different_priorities_run_in_parallel_lines()
    {
        Define([CreateClip("A", 0, 40), CreateClip("B", 0, 40), CreateClip("C", 0, 40, priority: 1)]);
        var sequence = Start();

        // Clips of equal priority share a line even if their times overlap. B has to wait for A
        // and is missing from the log, while C starts in its own line.
        Assert.Equal([2, 1], sequence.ClipLines.Select(line => line.ClipList.Count));
        AssertLog("A starts", "C starts");
    }

    [Fact]
    public void A_clip_without_duration_has_one_update()
    {
        Define([CreateClip("A", 40, 0)]);
        Start();
        Run(2);
        // The time passed to a clip counts from its own start, so the frame at 40 ms gives 40 - 40
        // = 0.
        AssertLog("A starts", "A at 0", "A stops");
    }

    [Fact]
    public void The_time_of_disabled_clips_passes_without_running_them()
    {
        Define(
            [CreateClip("A", 0, 80, group: 1), CreateClip("B", 0, 80, priority: 1, group: 2)],
            new() { Id = 1, State = true }, new() { Id = 2 });
        var sequence = Start();
        Run(1);
        AssertLog("A starts", "A at 40");

        // The changes take effect at once, without a frame. The time of B ran on while it was
        // disabled, so its first update is at 80, which is also its end.
        sequence.SetGroupState(1, false);
        sequence.SetGroupState(2, true);
        AssertLog("A stops", "B starts");
        Run(1);
        AssertLog("B at 80", "B stops");
    }

    [Fact]
    public void A_clip_that_acts_at_its_end_also_acts_once_if_the_sequence_is_stopped()
    {
        Define(
            [CreateTickClip("A", start: false, duration: 200), CreateTickClip("B", start: true, priority: 1, group: 3)],
            new FunctionClipGroupRes { Id = 3 });
        var sequence = Start();
        // Group 3 is disabled, so B does not act when the sequence starts, and its single entry
        // comes from this call.
        sequence.TriggerClip(3);
        AssertLog("B");

        // A would end at 200 ms. Stopping makes it act early, and the two frames afterwards must
        // not make it act again.
        sequence.Stop();
        Run(2);
        AssertLog("A");
    }

    [Fact]
    public void A_clip_that_stops_the_sequence_at_its_end_acts_once()
    {
        var stop = new FsClipCtrlItem { Type = FsClipCtrlType.StopFunctionSeq };
        var trigger = new FsClipCtrlItem { Type = FsClipCtrlType.TriggerClips, GroupId = 1 };
        // Stopping makes clips that act at their end act, as the test above shows. Here the stop
        // comes from such an action itself, and running it again would trigger A twice.
        var wait = Clip<FcWait>(new FcWaitMeta { Action = new() { Ccs = [trigger, stop] } });
        Define([wait, CreateTickClip("A", start: true, priority: 1, group: 1)], new FunctionClipGroupRes { Id = 1 });

        Start();
        Run(2);
        AssertLog("A");
    }

    [Fact]
    public void The_time_of_a_sequence_continues_when_its_speed_changes()
    {
        Define([CreateClip("A", 0, 10000)]);
        var sequence = Start();
        Run(25);
        sequence.SetTimeScale(FixedMath.Half);
        // 25 frames of 40 ms are 1000 ms, and the new speed does not rescale them. Only later
        // frames count half, 20 ms each.
        Assert.Equal(1000, sequence.CurrentLogicTimeMs);

        Run(1);
        Assert.Equal(1020, sequence.CurrentLogicTimeMs);
        sequence.ModifyTime(-1020);
        Assert.Equal(0, sequence.CurrentLogicTimeMs);
    }

    [Fact]
    public void A_stopped_sequence_is_reused_and_old_handles_to_it_are_empty()
    {
        Define([CreateClip("A", 0, 40)]);
        PoolObjectHandle<FunctionSeq> old = Start();
        Run(1);
        Assert.NotNull(old.Value);

        // The sequence ends in the first frame but keeps its object until the next one. From then
        // on the handle gives null, so it cannot reach a later sequence that uses the same object.
        Run(1);
        Assert.Null(old.Value);
        Assert.True(Start().Running);
        Run(3);
    }

    [Fact]
    public void A_sequence_that_another_one_starts_is_updated_in_the_same_frame()
    {
        Define([CreateClip("A", 0, 100)]);
        var start = Clip<FcExecFuncSeq>(new FcExecFuncSeqMeta { Id = Id, DestroyOnEnd = true });
        start.StartTimeMs = 40;
        start.DurationMs = 40;
        Define(Id + 1, [start]);

        Context.FuncSeqMgr.ExecFunctionSeq(Id + 1, FsParam.Alloc(), 0);
        Run(1);
        AssertLog("A starts", "A at 40");
        // The starting clip ends at 80 ms, and DestroyOnEnd stops what it started. A gets no
        // update at 80 and stops before its own 100 ms are over.
        Run(1);
        AssertLog("A stops");
    }

    [Theory]
    [InlineData(0)]
    [InlineData(40)]
    public void A_sequence_that_starts_itself_terminates(int startMs)
    {
        // Each run starts two more of itself, so their number would double without end. With 0
        // this happens during the start, and with 40 during the update, as a started sequence is
        // updated in the same frame. The chain must break with an error and leave the manager
        // usable.
        var clip = Clip<FcExecFuncSeq>(new FcExecFuncSeqMeta { Id = Id, Cnt = new() { Int = 2 } });
        clip.StartTimeMs = startMs;
        Define([clip]);
        Start();
        Run(2);
        Assert.NotEmpty(Errors.Take());
        Define(Id + 1, [CreateClip("A", 0, 0)]);
        Assert.NotNull(Context.FuncSeqMgr.ExecFunctionSeq(Id + 1, FsParam.Alloc(), 0));
    }

    private static FunctionClipRes CreateClip(string name, int start, int duration, int priority = 0, int group = 0)
    {
        var clip = Clip<FcLog>(new FcLogMeta { Name = name });
        (clip.StartTimeMs, clip.DurationMs, clip.Priority, clip.Group) = (start, duration, priority, group);
        return clip;
    }

    private static FunctionClipRes CreateTickClip(string name, bool start, int duration = 0, int priority = 0, int group = 0)
    {
        var clip = Clip<FcLogTick>(new FcLogTickMeta { Name = name, Start = start });
        (clip.DurationMs, clip.Priority, clip.Group) = (duration, priority, group);
        return clip;
    }

    private static void Define(FunctionClipRes[] clips, params FunctionClipGroupRes[] groups) => Define(Id, clips, groups);

    private static void Define(uint id, FunctionClipRes[] clips, params FunctionClipGroupRes[] groups) =>
        Save(id, new FunctionSeqRes { ResId = id, Clips = clips, Groups = groups });

    private FunctionSeq Start() => Context.FuncSeqMgr.ExecFunctionSeq(Id, FsParam.Alloc(), 0)!;

    private static void AssertLog(params string[] entries)
    {
        Assert.Equal(entries, FcLog.Entries);
        FcLog.Entries.Clear();
    }
}
