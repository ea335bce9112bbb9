/*
 * Turns a sequence record into lines of pooled clips and plays them against the sequence's own
 * clock. FunctionSeqManager calls Initialize once, then Start, UpdateFrame for each frame and,
 * once the sequence has stopped, Retire, after which the same instance can be started again
 * without being rebuilt. UpdateFrame gives each line one step through UpdateLine and stops the
 * sequence when all lines are done. Changing a clip's state runs clip code that may stop the
 * sequence, so Running is checked again after such changes.
 */
namespace Skirmish.Battle;

/// <summary>
/// A running sequence. Its lines run in parallel, the clips of a line one after another. All clips share the data in <see cref="Param"/>.
/// </summary>
public partial class FunctionSeq : IFrameUpdator, IVersionObject
{
    public readonly List<FunctionClipLine> ClipLines = [];
    public readonly FuncExtInfo FnExtInfo = new();

    private FunctionSeqRes _res = null!;

    /// <summary>Incremented when the sequence is returned to the pool, which invalidates handles to it.</summary>
    public uint PoolVersion { get; set; }
    public uint ResId => _res.ResId;
    public uint SkinId { get; private set; }
    public FsParam Param { get; private set; } = null!;
    public GameContext Context { get; private set; } = null!;
    public bool Running { get; private set; }

    public void Initialize(FunctionSeqRes res, GameContext context)
    {
        _res = res;
        Context = context;
        // Must come before the clips are created, because GetGroup searches this array and falls
        // back to the default group.
        Groups = Array.ConvertAll(res.Groups, group => new FunctionClipGroup { Id = group.Id, Enable = group.State });
        int? priority = null;
        foreach (var clipRes in res.Clips)
        {
            if (FunctionClipPoolMgr.Alloc(clipRes.Type) is not { } clip)
                continue;

            var group = GetGroup(clipRes.Group);
            clip.Initialize(this, group, clipRes);
            if (group.Id != 0 && clip is IFunctionClipTick tick)
                group.Ticks.Add(tick);

            // A change of priority opens a new line, so the record must be sorted by priority.
            // Priorities 0, 0, 1 give two lines, with two clips and one clip. The initial null
            // differs from any number, so the first clip also opens a line.
            if (priority != clipRes.Priority)
                ClipLines.Add(new FunctionClipLine());

            priority = clipRes.Priority;
            ClipLines[^1].ClipList.Add(clip);
        }
    }

    public void Uninitialize()
    {
        // Running clips get their OnStop here, while they still have their sequence, group and
        // record.
        Stop();
        for (var i = ClipLines.Count - 1; i >= 0; i--)
        {
            var clips = ClipLines[i].ClipList;
            for (var j = clips.Count - 1; j >= 0; j--)
            {
                clips[j].Uninitialize();
                FunctionClipPoolMgr.Recycle(clips[j]);
            }
        }

        ClipLines.Clear();
    }

    public void Start(FsParam param, uint skinId)
    {
        if (Running)
            return;

        Running = true;
        Param = param;
        SkinId = FnExtInfo.SkinId = skinId;
        FnExtInfo.Skill = param.GetObject<Skill>(0);
        ResetTime();
        ResetGroups();
        foreach (var line in ClipLines)
        {
            line.CurIdx = 0;
            foreach (var clip in line.ClipList)
                clip.Reset();
        }

        // With the flag set, an OnStart that switches a group changes only the group's flag and
        // does not enter SwitchClips a second time.
        _isUpdating = true;
        SwitchClips();
        _isUpdating = false;
    }

    public void Stop()
    {
        if (!Running)
            return;

        // Cleared before the clips are stopped, so that an OnStop that calls Stop again returns at
        // once.
        Running = false;
        foreach (var line in ClipLines)
        {
            line.Current?.State = FunctionClipState.Finish;

            line.CurIdx = 0;
        }
    }

    /// <summary>Called after the sequence has stopped. Invalidates all handles to it.</summary>
    public void Retire()
    {
        // The record and the clips are kept for the next Start; only the blackboard, which the
        // sequence owns, is given back.
        PoolVersion++;
        Param.Recycle();
        Param = null!;
    }

    public void UpdateFrame()
    {
        if (!Running)
            return;

        CurrentRealTimeMs += Context.FrameSynchr.MsPerFrame;
        // Read once, so that all lines see the same time in this frame even if a clip changes the
        // time or its scale.
        var time = CurrentLogicTimeMs;
        var done = true;

        // A clip may stop the sequence at any time. Nothing else must run then.
        _isUpdating = true;
        for (var i = 0; i < ClipLines.Count && Running; i++)
            done &= UpdateLine(ClipLines[i], time);

        _isUpdating = false;
        if (done)
            Stop();
    }

    /// <summary>Returns true if all clips of the line have run. Advances by one clip at most.</summary>
    private bool UpdateLine(FunctionClipLine line, int time)
    {
        if (line.Current is not { } clip)
            return true;

        // Negative before the clip's start time, which keeps the line waiting in the check below.
        var elapsed = time - clip.Res.StartTimeMs;
        if (!clip.Enabled && clip.State == FunctionClipState.Running)
            clip.State = FunctionClipState.Finish;
        else if (clip.State == FunctionClipState.Running)
            clip.OnUpdate(elapsed);
        else if (clip.Enabled && clip.State == FunctionClipState.Wait && elapsed >= 0)
            StartAndUpdate(clip, elapsed);

        // The line is held until the clip's recorded time is over, even if the clip was disabled
        // early. A clip that never got enabled is skipped in the same way: with start 100 and
        // duration 50, it goes from Wait to Finish at 150 without any callback. A negative
        // DurationMs means paused and holds the line.
        if (!Running || elapsed < clip.Res.DurationMs || clip.DurationMs < 0)
            return false;

        clip.State = FunctionClipState.Finish;
        if (!Running)
            return false;

        line.CurIdx++;
        if (line.Current is not { } next)
            return true;

        // The next clip starts in the same frame, so there is no gap between clips. It gets the
        // time since its own start: 20 if it was due at 130 and the time is 150. It is finished in
        // the next frame at the earliest.
        if (next.Enabled && time >= next.Res.StartTimeMs)
            StartAndUpdate(next, time - next.Res.StartTimeMs);

        return false;
    }

    /// <summary>
    /// OnUpdate follows even if OnStart has already set the clip to Finish, as FunctionClipTick
    /// does.
    /// </summary>
    private void StartAndUpdate(FunctionClip clip, int elapsed)
    {
        clip.State = FunctionClipState.Running;
        if (Running)
            clip.OnUpdate(elapsed);
    }
}
