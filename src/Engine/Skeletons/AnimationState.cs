namespace Skirmish.Engine;

/// <summary>
/// Plays animations on up to eight tracks. Higher tracks override lower ones. Events are raised synchronously, and their handlers
/// may change the state.
/// </summary>
public sealed class AnimationState(SkeletonData data)
{
    public const int TrackCount = 8;

    private readonly TrackEntry?[] _tracks = new TrackEntry?[TrackCount];

    // Pool of all entries, because characters start new animations several times per second.
    private readonly List<TrackEntry> _entries = [];
    private bool _changed;

    /// <summary>Raised after an entry has become the current one of its track.</summary>
    public event Action<TrackEntry>? Start;

    /// <summary>Raised before an entry is removed from its track.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>Raised for an event in the animation.</summary>
    public event Action<TrackEntry, string>? Event;

    public SkeletonData Data => data;

    public float TimeScale { get; set; } = 1;

    public TrackEntry? Current(int track) => _tracks[track];

    /// <summary>Plays an animation immediately, and replaces the current one. Returns null if it does not exist.</summary>
    public TrackEntry? Set(int track, string name, bool loop)
    {
        if (data.FindAnimation(name) is not { } animation)
            return null;
        var entry = NewEntry(track, animation, loop);
        Play(entry);
        return entry;
    }

    /// <summary>
    /// Queues an animation. It starts <paramref name="delay"/> seconds after the start of the previous one, or immediately if the
    /// track is empty.
    /// </summary>
    public TrackEntry? Add(int track, string name, bool loop, float delay)
    {
        if (_tracks[track] is not { } last)
            return Set(track, name, loop);
        if (data.FindAnimation(name) is not { } animation)
            return null;
        while (last.Next is { } next)
            last = next;
        return last.Next = NewEntry(track, animation, loop, delay);
    }

    /// <summary>Clears a track. The skeleton keeps its pose.</summary>
    public void Clear(int track)
    {
        if (_tracks[track] is not { } entry)
            return;
        RaiseEnd(entry);
        // A handler may have started a new animation.
        if (_tracks[track] == entry)
            _tracks[track] = null;
        _changed = true;
    }

    public void ClearAll()
    {
        for (var track = 0; track < TrackCount; track++)
            Clear(track);
    }

    /// <summary>Clears all tracks whose animation does not loop. Returns true if there were any.</summary>
    public bool ClearNoneLoop()
    {
        var any = false;
        for (var track = 0; track < TrackCount; track++)
        {
            if (_tracks[track] is not { Loop: false })
                continue;
            Clear(track);
            any = true;
        }
        return any;
    }

    /// <summary>Returns true if the pose has changed since the last <see cref="Apply"/>.</summary>
    public bool Update(float seconds)
    {
        for (var track = 0; track < TrackCount; track++)
        {
            if (_tracks[track] is { } entry)
                Advance(entry, seconds * TimeScale * entry.TimeScale);
        }
        return _changed;
    }

    public void Apply(Skeleton skeleton)
    {
        _changed = false;
        foreach (var entry in _tracks)
        {
            if (entry is null)
                continue;
            entry.Previous?.Animation.Apply(skeleton, entry.Previous.PoseTime, 1);
            entry.Animation.Apply(skeleton, entry.PoseTime, entry.MixWeight);
            entry.AppliedTime = entry.Time;
        }
    }

    private TrackEntry NewEntry(int track, Animation animation, bool loop, float delay = 0)
    {
        var entry = FindUnused();
        if (entry is null)
            _entries.Add(entry = new());
        entry.Begin(track, animation, loop, delay);
        return entry;
    }

    private TrackEntry? FindUnused()
    {
        foreach (var entry in _entries)
        {
            if (entry.CanBeReused && !IsFadingOut(entry))
                return entry;
        }
        return null;
    }

    private bool IsFadingOut(TrackEntry entry)
    {
        foreach (var current in _tracks)
        {
            if (current?.Previous == entry)
                return true;
        }
        return false;
    }

    private void Advance(TrackEntry entry, float seconds)
    {
        // The animation has ended, and its last pose was visible for one frame.
        if (entry is { Loop: false, Next: null } && entry.LastEventTime >= entry.EndTime)
        {
            Clear(entry.Track);
            return;
        }

        entry.Time += seconds;
        entry.AdvanceMix(seconds);
        if (entry.Next is { } next && entry.Time >= next.Delay)
        {
            entry.Next = null;
            next.Time = entry.Time - next.Delay;
            Play(next);
            entry = next;
        }
        _changed |= entry.Time != entry.AppliedTime;
        RaiseEvents(entry);
    }

    private void Play(TrackEntry entry)
    {
        // Animations that are started by handlers of the end event are replaced immediately.
        if (_tracks[entry.Track] is { } old)
        {
            entry.StartMix(old, data.MixOf(old.Animation.Name, entry.Animation.Name));
            RaiseEnd(old);
            _tracks[entry.Track]?.MarkEnded();
        }
        _tracks[entry.Track] = entry;
        _changed = true;
        Start?.Invoke(entry);
    }

    private void RaiseEnd(TrackEntry entry)
    {
        if (entry.Ended)
            return;
        entry.MarkEnded();
        entry.RaiseEnd();
        End?.Invoke(entry);
    }

    private void RaiseEvents(TrackEntry entry)
    {
        var (from, to) = (entry.LastEventTime, entry.Time);
        entry.LastEventTime = to;
        if (entry.Animation.Events.Length == 0)
            return;

        var loops = entry.Loop && entry.EndTime > 0;
        var lastIteration = loops ? (int)(to / entry.EndTime) : 0;
        for (var iteration = loops ? (int)(Math.Max(from, 0) / entry.EndTime) : 0; iteration <= lastIteration; iteration++)
        {
            foreach (var animationEvent in entry.Animation.Events)
            {
                var time = animationEvent.Time + iteration * entry.EndTime;
                if (time > from && time <= to && _tracks[entry.Track] == entry)
                    Event?.Invoke(entry, animationEvent.Name);
            }
        }
    }
}
