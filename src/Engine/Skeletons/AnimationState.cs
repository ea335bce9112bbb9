namespace Skirmish.Engine;

/// <summary>
/// What plays on the eight tracks of a model. Higher tracks overwrite what they name on lower ones. All notices come inside
/// the call that caused them, and may call back into the state.
/// </summary>
public sealed class AnimationState(SkeletonData data)
{
    public const int TrackCount = 8;

    private readonly TrackEntry?[] _tracks = new TrackEntry?[TrackCount];

    // All that were ever needed. Characters begin something several times a second.
    private readonly List<TrackEntry> _entries = [];
    private bool _changed;

    /// <summary>An entry has just become the current one of its track.</summary>
    public event Action<TrackEntry>? Start;

    /// <summary>An entry is about to leave its track.</summary>
    public event Action<TrackEntry>? End;

    /// <summary>An entry has passed one of its marks.</summary>
    public event Action<TrackEntry, string>? Event;

    public SkeletonData Data => data;

    public float TimeScale { get; set; } = 1;

    public TrackEntry? Current(int track) => _tracks[track];

    /// <summary>Plays at once, in place of what is there. Null, and nothing changed, when there is no such animation.</summary>
    public TrackEntry? Set(int track, string name, bool loop)
    {
        if (data.FindAnimation(name) is not { } animation)
            return null;
        var entry = NewEntry(track, animation, loop);
        Play(entry);
        return entry;
    }

    /// <summary>Plays when the last entry of the track has played for so many seconds; at once on an empty track.</summary>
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

    /// <summary>Empties a track. The skeleton keeps its pose.</summary>
    public void Clear(int track)
    {
        if (_tracks[track] is not { } entry)
            return;
        TellEnd(entry);
        // The one who was told may have put something new there.
        if (_tracks[track] == entry)
            _tracks[track] = null;
        _changed = true;
    }

    public void ClearAll()
    {
        for (var track = 0; track < TrackCount; track++)
            Clear(track);
    }

    /// <summary>Clears what would end by itself; true if there was any.</summary>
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

    /// <summary>True if the skeleton would look different since the last <see cref="Apply"/>.</summary>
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
            entry.Before?.Animation.Apply(skeleton, entry.Before.PoseTime, 1);
            entry.Animation.Apply(skeleton, entry.PoseTime, entry.Share);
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
            if (entry.IsOver && !IsMixedOut(entry))
                return entry;
        }
        return null;
    }

    private bool IsMixedOut(TrackEntry entry)
    {
        foreach (var current in _tracks)
        {
            if (current?.Before == entry)
                return true;
        }
        return false;
    }

    private void Advance(TrackEntry entry, float seconds)
    {
        // Its last pose was shown after the update before: now it goes.
        if (entry is { Loop: false, Next: null } && entry.ToldTime >= entry.EndTime)
        {
            Clear(entry.Track);
            return;
        }

        entry.Time += seconds;
        entry.MixIn(seconds);
        if (entry.Next is { } next && entry.Time >= next.Delay)
        {
            entry.Next = null;
            next.Time = entry.Time - next.Delay;
            Play(next);
            entry = next;
        }
        _changed |= entry.Time != entry.AppliedTime;
        TellEvents(entry);
    }

    private void Play(TrackEntry entry)
    {
        // Whatever is put here by those who hear of the end is replaced before it was ever seen.
        if (_tracks[entry.Track] is { } old)
        {
            entry.MixWith(old, data.MixOf(old.Animation.Name, entry.Animation.Name));
            TellEnd(old);
            _tracks[entry.Track]?.Leave();
        }
        _tracks[entry.Track] = entry;
        _changed = true;
        Start?.Invoke(entry);
    }

    private void TellEnd(TrackEntry entry)
    {
        if (entry.Ended)
            return;
        entry.Leave();
        entry.TellEnd();
        End?.Invoke(entry);
    }

    private void TellEvents(TrackEntry entry)
    {
        var (from, to) = (entry.ToldTime, entry.Time);
        entry.ToldTime = to;
        if (entry.Animation.Events.Length == 0)
            return;

        var loops = entry.Loop && entry.EndTime > 0;
        var lastRound = loops ? (int)(to / entry.EndTime) : 0;
        for (var round = loops ? (int)(Math.Max(from, 0) / entry.EndTime) : 0; round <= lastRound; round++)
        {
            foreach (var mark in entry.Animation.Events)
            {
                var time = mark.Time + round * entry.EndTime;
                if (time > from && time <= to && _tracks[entry.Track] == entry)
                    Event?.Invoke(entry, mark.Name);
            }
        }
    }
}
