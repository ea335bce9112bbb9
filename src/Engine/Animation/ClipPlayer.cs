namespace Skirmish.Engine;

/// <summary>
/// Plays the clips of a node. The first clip is the default one. Where a clip ends or is stopped, everything stays as it is.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly List<ClipState> _states = [];
    private Pose? _rest;

    public List<Clip> Clips = [];

    /// <summary>Begins with the default clip whenever the node appears.</summary>
    public bool PlayOnEnable;

    public string? DefaultClip => Clips.Count > 0 ? Clips[0].Name : null;

    public bool IsPlaying => _states.Exists(state => state.Enabled);

    /// <summary>The state of a clip; null if there is none of this name.</summary>
    public ClipState? this[string? name]
    {
        get
        {
            // Pressed buttons, bars and effects ask in every battle frame: loops, for they leave nothing to collect.
            foreach (var state in _states)
            {
                if (state.Name == name && Clips.Contains(state.Clip))
                    return state;
            }
            foreach (var clip in Clips)
            {
                if (clip.Name != name)
                    continue;
                _states.Add(new(clip));
                return _states[^1];
            }
            return null;
        }
    }

    /// <summary>In seconds; 0 for a clip that is missing.</summary>
    public float LengthOf(string? name) => this[name]?.Length ?? 0;

    /// <summary>
    /// Plays the default clip or this one, alone, from its beginning unless it is just playing. False if there is none.
    /// </summary>
    public bool Play(string? name = null)
    {
        if (this[name ?? DefaultClip] is not { } state)
            return false;

        foreach (var other in _states)
            other.Enabled &= other == state;
        if (!state.Enabled)
            state.Time = state.Speed < 0 ? state.Length : 0;
        (state.Enabled, state.Weight, state.Growth) = (true, 1, 0);
        return true;
    }

    /// <summary>Plays it from its beginning, even if it is just playing.</summary>
    public bool Replay(string? name = null)
    {
        Stop();
        return Play(name);
    }

    /// <summary>Lets what is playing pass over into this clip.</summary>
    public bool CrossFade(string name, float seconds = 0.3f)
    {
        var playing = _states.Where(state => state.Enabled).ToArray();
        if (!Play(name) || playing.Length == 0 || seconds <= 0)
            return this[name] != null;

        foreach (var state in playing)
            (state.Enabled, state.Growth) = (true, -1 / seconds);
        (this[name]!.Weight, this[name]!.Growth) = (0, 1 / seconds);
        return true;
    }

    /// <summary>Stops and rewinds all clips; nothing moves.</summary>
    public void Stop()
    {
        foreach (var state in _states)
            state.Enabled = false;
        Rewind();
    }

    public void Rewind()
    {
        foreach (var state in _states)
            state.Time = 0;
    }

    /// <summary>Shows at once how things are at the time that each playing clip has reached.</summary>
    public void Sample()
    {
        foreach (var state in _states)
        {
            if (state.Enabled)
                Apply(state);
        }
    }

    /// <summary>Adds a clip, in place of an older one of this name.</summary>
    public void AddClip(Clip clip)
    {
        Clips.RemoveAll(old => old.Name == clip.Name);
        Clips.Add(clip);
    }

    // What appears after the clips of a frame have run is drawn in it all the same. It may have vanished in the middle of one.
    protected override void OnEnable()
    {
        if (PlayOnEnable && Replay())
            Sample();
    }

    private protected override void OnAnimate()
    {
        // Whoever is told that a clip has ended may play another one.
        for (var i = 0; i < _states.Count; i++)
        {
            var state = _states[i];
            if (!state.Enabled)
                continue;
            var ended = state.Advance(Clock.Step);
            Apply(state);
            if (!ended)
                continue;
            state.Enabled = false;
            state.Clip.Done.Raise(state.Name);
        }
    }

    private void Apply(ClipState state)
    {
        var tracks = state.Clip.Tracks;
        state.Channels ??= Array.ConvertAll(tracks, ChannelOf);
        for (var i = 0; i < tracks.Length; i++)
        {
            if (!tracks[i].Node || state.Channels[i] is not { } channel)
                continue;
            var value = tracks[i].At(state.Time);
            channel.Value = state.Weight < 1 ? Vector4.Lerp(channel.Value, value, state.Weight) : value;
        }
    }

    private Channel? ChannelOf(Track track)
    {
        if (!track.Node || track.Values.Length == 0)
            return null;
        _rest ??= new(SceneNode);
        var channel = _rest.Of(track.Field) ?? Channel.Of(track.Node, track.Field);
        if (channel == null)
            Log.Warning($"{track.Node.Path} has no {track.Field} for a clip to change");
        return channel;
    }
}
