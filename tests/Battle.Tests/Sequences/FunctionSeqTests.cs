namespace Skirmish.Battle.Tests;

public sealed class FunctionSeqTests : BattleFixture
{
    private const uint Id = 900100;

    public FunctionSeqTests() => FcNote.Notes.Clear();

    [Fact]
    public void Clips_of_a_line_follow_each_other_and_start_late_within_the_frame()
    {
        Define([Note("A", 0, 100), Note("B", 100, 40)]);
        var sequence = Start();
        AssertNotes("A starts");

        Run(2);
        AssertNotes("A at 40", "A at 80");
        Run(1);
        AssertNotes("A at 120", "A stops", "B starts", "B at 20");
        Run(1);
        AssertNotes("B at 60", "B stops");
        Assert.False(sequence.Running);
    }

    [Fact]
    public void Runs_of_one_priority_are_lines_that_play_side_by_side()
    {
        Define([Note("A", 0, 40), Note("B", 0, 40), Note("C", 0, 40, priority: 1)]);
        var sequence = Start();

        Assert.Equal([2, 1], sequence.ClipLines.Select(line => line.ClipList.Count));
        AssertNotes("A starts", "C starts");
    }

    [Fact]
    public void A_clip_without_duration_has_one_update()
    {
        Define([Note("A", 40, 0)]);
        Start();
        Run(2);
        AssertNotes("A starts", "A at 0", "A stops");
    }

    [Fact]
    public void A_group_that_is_switched_off_passes_its_time_silently()
    {
        Define(
            [Note("A", 0, 80, group: 1), Note("B", 0, 80, priority: 1, group: 2)],
            new() { Id = 1, State = true }, new() { Id = 2 });
        var sequence = Start();
        Run(1);
        AssertNotes("A starts", "A at 40");

        sequence.SetGroupState(1, false);
        sequence.SetGroupState(2, true);
        AssertNotes("A stops", "B starts");
        Run(1);
        AssertNotes("B at 80", "B stops");
    }

    [Fact]
    public void A_clip_that_acts_at_its_end_acts_once_however_it_ends()
    {
        Define(
            [Tick("A", start: false, duration: 200), Tick("B", start: true, priority: 1, group: 3)],
            new FunctionClipGroupRes { Id = 3 });
        var sequence = Start();
        sequence.TriggerClip(3);
        AssertNotes("B");

        sequence.Stop();
        Run(2);
        AssertNotes("A");
    }

    [Fact]
    public void Who_ends_the_sequence_while_it_ends_itself_does_so_once()
    {
        var stop = new FsClipCtrlItem { Type = FsClipCtrlType.StopFunctionSeq };
        var trigger = new FsClipCtrlItem { Type = FsClipCtrlType.TriggerClips, GroupId = 1 };
        var wait = Clip<FcWait>(new FcWaitMeta { Action = new() { Ccs = [trigger, stop] } });
        Define([wait, Tick("A", start: true, priority: 1, group: 1)], new FunctionClipGroupRes { Id = 1 });

        Start();
        Run(2);
        AssertNotes("A");
    }

    [Fact]
    public void Sequence_time_goes_on_from_where_it_is_when_its_speed_changes()
    {
        Define([Note("A", 0, 10000)]);
        var sequence = Start();
        Run(25);
        sequence.SetTimeScale(FixedMath.Half);
        Assert.Equal(1000, sequence.CurrentLogicTimeMs);

        Run(1);
        Assert.Equal(1020, sequence.CurrentLogicTimeMs);
        sequence.ModifyTime(-1020);
        Assert.Equal(0, sequence.CurrentLogicTimeMs);
    }

    [Fact]
    public void A_stopped_sequence_is_used_again_and_old_handles_to_it_are_empty()
    {
        Define([Note("A", 0, 40)]);
        PoolObjectHandle<FunctionSeq> old = Start();
        Run(1);
        Assert.NotNull(old.Value);

        Run(1);
        Assert.Null(old.Value);
        Assert.True(Start().Running);
        Run(3);
    }

    [Fact]
    public void A_sequence_that_others_start_has_its_first_update_in_the_same_frame()
    {
        Define([Note("A", 0, 100)]);
        var start = Clip<FcExecFuncSeq>(new FcExecFuncSeqMeta { Id = Id, DestroyOnEnd = true });
        start.StartTimeMs = 40;
        start.DurationMs = 40;
        Define(Id + 1, [start]);

        Context.FuncSeqMgr.ExecFunctionSeq(Id + 1, FsParam.Alloc(), 0);
        Run(1);
        AssertNotes("A starts", "A at 40");
        Run(1);
        AssertNotes("A stops");
    }

    [Fact]
    public void A_sequence_that_starts_itself_comes_to_an_end()
    {
        Define([Clip<FcExecFuncSeq>(new FcExecFuncSeqMeta { Id = Id, Cnt = new() { Int = 2 } })]);
        Start();
        Run(2);
        Assert.NotEmpty(Troubles.Take());
        Define(Id + 1, [Note("A", 0, 0)]);
        Assert.NotNull(Context.FuncSeqMgr.ExecFunctionSeq(Id + 1, FsParam.Alloc(), 0));
    }

    private static FunctionClipRes Note(string name, int start, int duration, int priority = 0, int group = 0)
    {
        var clip = Clip<FcNote>(new FcNoteMeta { Name = name });
        (clip.StartTimeMs, clip.DurationMs, clip.Priority, clip.Group) = (start, duration, priority, group);
        return clip;
    }

    private static FunctionClipRes Tick(string name, bool start, int duration = 0, int priority = 0, int group = 0)
    {
        var clip = Clip<FcNoteTick>(new FcNoteTickMeta { Name = name, Start = start });
        (clip.DurationMs, clip.Priority, clip.Group) = (duration, priority, group);
        return clip;
    }

    private static void Define(FunctionClipRes[] clips, params FunctionClipGroupRes[] groups) => Define(Id, clips, groups);

    private static void Define(uint id, FunctionClipRes[] clips, params FunctionClipGroupRes[] groups) =>
        Save(id, new FunctionSeqRes { ResId = id, Clips = clips, Groups = groups });

    private FunctionSeq Start() => Context.FuncSeqMgr.ExecFunctionSeq(Id, FsParam.Alloc(), 0)!;

    private static void AssertNotes(params string[] notes)
    {
        Assert.Equal(notes, FcNote.Notes);
        FcNote.Notes.Clear();
    }
}
