namespace Skirmish.Screens;

/// <summary>
/// All that the player hears: one music and up to 64 sounds, which fade with their distance from where the player listens.
/// Whatever plays a sound answers a handle for <see cref="StopSound"/>, or 0 when nothing plays.
/// </summary>
[ResourceConfig("Common/AudioManager"), AutoCreateSingleton]
public sealed partial class AudioManager : PrefabSingleton<AudioManager>
{
    public const int PreAllocSourceCount = 10;
    public const int MaxSoundCount = 64;

    public SceneNode AudioListenerNode;

    /// <summary>Holds all sounds; while it is switched off, none is heard.</summary>
    public SceneNode AudioNode;

    /// <summary>A sound is at its full volume up to here, ...</summary>
    public float SourceFadeDistance = 20;

    /// <summary>... and no longer heard from here.</summary>
    public float MaxSourceDistance = 30;

    // Whoever has just been stopped fades out for a moment: the others come first.
    private readonly Queue<SoundSource> _freeSources = new();
    private readonly List<AudioHandle> _usingSoundList = [];
    private readonly Dictionary<string, SoundClip?> _audioClipDict = [];
    private uint _soundHandleId;

    public bool AudioEnable
    {
        get => AudioNode.ActiveSelf;
        set => AudioNode.SetActive(value);
    }

    /// <summary>How loud sounds are that start from now on. Those that play already keep their volume.</summary>
    public float SoundVolume { get; set; } = 1;

    /// <summary>Once, where the player listens now.</summary>
    public uint PlaySound(string? clipName, float volume = 1) => PlaySound(clipName, AudioListenerNode.Position, volume);

    public uint PlaySound(string? clipName, Vector3 pos, float volume = 1) => PlaySound(clipName, null, pos, false, volume);

    /// <summary>Once, where the node is now.</summary>
    public uint PlaySound(string? clipName, SceneNode? pos, float volume = 1) =>
        PlaySound(clipName, pos, Vector3.Zero, false, volume);

    public uint PlayLoopSound(string? clipName, float volume = 1) =>
        PlayLoopSound(clipName, AudioListenerNode.Position, volume);

    public uint PlayLoopSound(string? clipName, Vector3 pos, float volume = 1) => PlaySound(clipName, null, pos, true, volume);

    /// <summary>Over and over, wherever the node goes.</summary>
    public uint PlayLoopSound(string? clipName, SceneNode? pos, float volume = 1) =>
        PlaySound(clipName, pos, Vector3.Zero, true, volume);

    public uint PlaySound(string? clipName, SceneNode? posNode, Vector3 pos, bool loop, float volume)
    {
        if (!loop && !AudioEnable)
            return 0;

        var place = AtListener(posNode ? posNode.Position : pos);
        var distance = Vector3.Distance(place, AudioListenerNode.Position);
        if (!loop && distance > MaxSourceDistance)
            return 0;
        if (TakeSource() is not { } source)
            return 0;

        var clip = GetAudioClip(clipName);
        if (!clip)
        {
            _freeSources.Enqueue(source);
            return 0;
        }

        var handle = ObjectPool<AudioHandle>.DefaultAlloc();
        handle.HandleId = ++_soundHandleId;
        handle.Source = source;
        handle.PosNode = posNode;
        handle.Loop = loop;
        handle.Volume = SoundVolume * volume;
        handle.FinishTime = Clock.RealTime + clip.Length;
        _usingSoundList.Add(handle);

        source.SceneNode.Position = place;
        source.Volume = handle.Volume * GetVolume(place);
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
        return handle.HandleId;
    }

    /// <summary>Does nothing if the sound is over.</summary>
    public void StopSound(uint handleId)
    {
        // Weapons stop theirs in every round: a loop, for it leaves nothing to collect.
        for (var i = 0; i < _usingSoundList.Count; i++)
        {
            if (_usingSoundList[i].HandleId != handleId)
                continue;
            Finish(i);
            return;
        }
    }

    /// <summary>The music plays on.</summary>
    public void StopAllSound()
    {
        while (_usingSoundList.Count > 0)
            Finish(_usingSoundList.Count - 1);
    }

    /// <summary>What is missing is remembered too: it is looked for once.</summary>
    public SoundClip? GetAudioClip(string? clipName)
    {
        if (string.IsNullOrEmpty(clipName))
            return null;
        if (!_audioClipDict.TryGetValue(clipName, out var clip))
            _audioClipDict[clipName] = clip = clipName.Contains('/') ? ResourceManager.Load<SoundClip>(clipName) : null;
        return clip;
    }

    public void ForgetSounds() => _audioClipDict.Clear();

    /// <summary>How much of a sound is left at this distance, 0 to 1.</summary>
    public float GetVolume(float dist)
    {
        if (dist >= MaxSourceDistance)
            return 0;
        return dist <= SourceFadeDistance ? 1 : (MaxSourceDistance - dist) / (MaxSourceDistance - SourceFadeDistance);
    }

    /// <summary>How much of a sound at this place is left.</summary>
    public float GetVolume(Vector3 pos) => GetVolume(Vector3.Distance(AtListener(pos), AudioListenerNode.Position));

    protected override void Initialize()
    {
        MaxSourceDistance = Math.Max(MaxSourceDistance, SourceFadeDistance);
        _defaultBgmVolume = BgmSource.Volume;
        for (var i = 0; i < PreAllocSourceCount; i++)
            _freeSources.Enqueue(MakeSource());
    }

    protected override void OnLateUpdate()
    {
        // The real clock: sounds end on time however fast or slow a battle runs.
        var now = Clock.RealTime;
        for (var i = 0; i < _usingSoundList.Count; i++)
        {
            var handle = _usingSoundList[i];
            if (!handle.Loop && now >= handle.FinishTime)
                Finish(i--);
            else
                Follow(handle);
        }
    }

    private void Follow(AudioHandle handle)
    {
        var node = handle.Source.SceneNode;
        if (handle.Loop && handle.PosNode)
            node.Position = AtListener(handle.PosNode.Position);
        handle.Source.Volume = handle.Volume * GetVolume(node.Position);
    }

    /// <summary>Depth is a matter of drawing, not of hearing.</summary>
    private Vector3 AtListener(Vector3 pos) => pos with { Z = AudioListenerNode.Position.Z };

    private void Finish(int index)
    {
        var handle = _usingSoundList[index];
        _usingSoundList.RemoveAt(index);
        handle.Source.Stop();
        handle.Source.Clip = null;
        _freeSources.Enqueue(handle.Source);
        (handle.Source, handle.PosNode) = (null!, null);
        ObjectPool<AudioHandle>.DefaultRecycle(handle);
    }

    /// <summary>Null when too many sounds play already.</summary>
    private SoundSource? TakeSource()
    {
        if (_freeSources.TryDequeue(out var free))
            return free;
        return _usingSoundList.Count < MaxSoundCount ? MakeSource() : null;
    }

    private SoundSource MakeSource() => new SceneNode("Sound", AudioNode).Add<SoundSource>();

    /// <summary>One sound that plays.</summary>
    public sealed class AudioHandle
    {
        public uint HandleId;
        public SceneNode? PosNode;
        public SoundSource Source = null!;

        /// <summary>In real time; of a sound that ends by itself.</summary>
        public double FinishTime;
        public bool Loop;
        public float Volume;
    }
}
