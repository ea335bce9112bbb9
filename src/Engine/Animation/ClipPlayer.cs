namespace Skirmish.Engine;

/// <summary>
/// Plays the clips of a node. The first clip is the default. When a clip ends or is stopped, the node keeps its state.
/// </summary>
public sealed class ClipPlayer : Component
{
    private readonly List<ClipState> _states = [];
    private Pose? _initialPose;

    public List<Clip> Clips = [];

    /// <summary>Plays the default clip whenever the node is activated.</summary>
    public bool PlayOnEnable;

    public string? DefaultClip => Clips.Count > 0 ? Clips[0].Name : null;

    public bool IsPlaying => _states.Exists(state => state.Enabled);

    /// <summary>The state of a clip. Null if there is no clip with this name.</summary>
    public ClipState? this[string? name]
    {
        get
        {
            // Called in every frame of a battle, so it uses loops to avoid allocations.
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

    /// <summary>In seconds. 0 if the clip does not exist.</summary>
    public float LengthOf(string? name) => this[name]?.Length ?? 0;

    /// <summary>
    /// Plays this clip, or the default one, and stops all others. If it is already playing, it continues. Returns false if it does
    /// not exist.
    /// </summary>
    public bool Play(string? name = null)
    {
        if (this[name ?? DefaultClip] is not { } state)
            return false;

        foreach (var other in _states)
            other.Enabled &= other == state;
        if (!state.Enabled)
            state.Time = state.Speed < 0 ? state.Length : 0;
        (state.Enabled, state.Weight, state.WeightSpeed) = (true, 1, 0);
        return true;
    }

    /// <summary>Plays the clip from its start, even if it is already playing.</summary>
    public bool Replay(string? name = null)
    {
        Stop();
        return Play(name);
    }

    /// <summary>Fades from the clips that are playing to this one.</summary>
    public bool CrossFade(string name, float seconds = 0.3f)
    {
        var playing = _states.Where(state => state.Enabled).ToArray();
        if (!Play(name) || playing.Length == 0 || seconds <= 0)
            return this[name] != null;

        foreach (var state in playing)
            (state.Enabled, state.WeightSpeed) = (true, -1 / seconds);
        (this[name]!.Weight, this[name]!.WeightSpeed) = (0, 1 / seconds);
        return true;
    }

    /// <summary>Stops and rewinds all clips. The node keeps its state.</summary>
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

    /// <summary>Applies the current state of all playing clips immediately.</summary>
    public void Sample()
    {
        foreach (var state in _states)
        {
            if (state.Enabled)
                Apply(state);
        }
    }

    /// <summary>Adds a clip. Replaces an existing one with the same name.</summary>
    public void AddClip(Clip clip)
    {
        Clips.RemoveAll(old => old.Name == clip.Name);
        Clips.Add(clip);
    }

    // Applied immediately, because the node may be activated after the animation step, but is still drawn in this frame.
    protected override void OnEnable()
    {
        if (PlayOnEnable && Replay())
            Sample();
    }

    private protected override void OnAnimate()
    {
        // Not foreach, because a handler may play another clip, which can extend the list.
        for (var i = 0; i < _states.Count; i++)
        {
            var state = _states[i];
            if (!state.Enabled)
                continue;
            var ended = state.Advance(Clock.DeltaTime);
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
        _initialPose ??= new(SceneNode);
        var channel = _initialPose.Of(track.Field) ?? Channel.Of(track.Node, track.Field);
        if (channel == null)
            Log.Warning($"{track.Node.Path} has no property {track.Field} that a clip could animate");
        return channel;
    }
}
