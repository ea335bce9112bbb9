namespace Skirmish.Battle;

/// <summary>
/// Runs functions at set times after the component was enabled. Each time is defined by a clip. An entity on the map can have clips of its
/// own, in addition to those of its record.
/// </summary>
[ResMeta(typeof(ResTimer))]
[DynMeta(typeof(DynTimerData))]
public sealed class ComTimer : ComBase<ResTimer>, IFrameUpdator
{
    private ResTimerClip[] _dynClips = [];

    public int CurTimeMs { get; private set; }

    /// <summary>The first clip of the map entity, or else of its record.</summary>
    public ResTimerClip? MainClip => _dynClips is [var dynClip, ..] ? dynClip : Meta.Clips is [var first, ..] ? first : null;

    /// <summary>
    /// The progress of the record's first clip, or of the map entity's if the record has none: from 0 to 1 during the delay, and then again
    /// during each interval.
    /// </summary>
    public long Progress1
    {
        get
        {
            if ((Meta.Clips is [var first, ..] ? first : MainClip) is not { } clip)
                return 0;

            if (CurTimeMs <= clip.DelayMs)
                return FixedMath.Quotient(CurTimeMs * FixedMath.One, clip.DelayMs);

            return clip.ItvlMs < 1 ? FixedMath.One : (CurTimeMs - clip.DelayMs) % clip.ItvlMs * FixedMath.One / clip.ItvlMs;
        }
    }

    /// <summary>Changes the current time. If it increases, every clip that is due in between runs once.</summary>
    public void AddTimeOffset(int timeMs)
    {
        if (!Enabled)
            return;

        var from = CurTimeMs;
        CurTimeMs += timeMs;
        if (timeMs > 0)
            RunDueClips(from, CurTimeMs);
    }

    public void UpdateFrame() => AddTimeOffset(FrameSynchr.MsPerFrame);

    protected override void Warmup(ResTimer meta, uint skinId)
    {
        foreach (var clip in meta.Clips)
            Warmupper.WarmupFunction(clip.Func, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _dynClips = createInfo.GetMeta<DynTimerData>()?.Clips ?? [];
        CurTimeMs = 0;
    }

    protected override void OnUninitialize() => _dynClips = [];

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        CurTimeMs = 0;
        RunClipsWithoutDelay(Meta.Clips);
        RunClipsWithoutDelay(_dynClips);
    }

    private void RunClipsWithoutDelay(ResTimerClip[] clips)
    {
        foreach (var clip in clips)
        {
            if (clip.DelayMs < 1)
                Run(clip);
        }
    }

    private void RunDueClips(int from, int to)
    {
        RunDueClips(Meta.Clips, from, to);
        RunDueClips(_dynClips, from, to);
    }

    private void RunDueClips(ResTimerClip[] clips, int from, int to)
    {
        foreach (var clip in clips)
        {
            if (clip.IsDue(from, to))
                Run(clip);
        }
    }

    private void Run(ResTimerClip clip) => FunctionManager.ExecFunction(clip.Func, Entity.GameContext, Entity, Entity);
}
