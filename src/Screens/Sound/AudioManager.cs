namespace Skirmish.Screens;

/// <summary>
/// Plays music and up to 64 sounds. The volume of a sound depends on its distance to the listener. Methods that start a sound
/// return a handle for <see cref="StopSound"/>, or 0 if nothing is played.
/// </summary>
[ResourceConfig("Common/AudioManager"), AutoCreateSingleton]
public sealed partial class AudioManager : PrefabSingleton<AudioManager>
{
    public const int PreAllocSourceCount = 10;
    public const int MaxSoundCount = 64;

    public SceneNode AudioListenerNode;

    /// <summary>The parent of all sounds. Deactivating it mutes them.</summary>
    public SceneNode AudioNode;

    /// <summary>Sounds have their full volume up to this distance.</summary>
    public float SourceFadeDistance = 20;

    /// <summary>Sounds cannot be heard beyond this distance.</summary>
    public float MaxSourceDistance = 30;

    // A queue, because a stopped source needs a moment to fade out before it can be reused.
    private readonly Queue<SoundSource> _freeSources = new();
    private readonly List<AudioHandle> _usingSoundList = [];
    private readonly Dictionary<string, SoundClip?> _audioClipDict = [];
    private uint _soundHandleId;

    public bool AudioEnable
    {
        get => AudioNode.ActiveSelf;
        set => AudioNode.SetActive(value);
    }

    /// <summary>Volume of new sounds. Does not affect sounds that are already playing.</summary>
    public float SoundVolume { get; set; } = 1;

    /// <summary>Plays a sound once, at the current position of the listener.</summary>
    public uint PlaySound(string? clipName, float volume = 1) => PlaySound(clipName, AudioListenerNode.Position, volume);

    public uint PlaySound(string? clipName, Vector3 pos, float volume = 1) => PlaySound(clipName, null, pos, false, volume);

    /// <summary>Plays a sound once, at the current position of the node.</summary>
    public uint PlaySound(string? clipName, SceneNode? pos, float volume = 1) =>
        PlaySound(clipName, pos, Vector3.Zero, false, volume);

    public uint PlayLoopSound(string? clipName, float volume = 1) =>
        PlayLoopSound(clipName, AudioListenerNode.Position, volume);

    public uint PlayLoopSound(string? clipName, Vector3 pos, float volume = 1) => PlaySound(clipName, null, pos, true, volume);

    /// <summary>Plays a sound in a loop. It follows the node.</summary>
    public uint PlayLoopSound(string? clipName, SceneNode? pos, float volume = 1) =>
        PlaySound(clipName, pos, Vector3.Zero, true, volume);

    public uint PlaySound(string? clipName, SceneNode? posNode, Vector3 pos, bool loop, float volume)
    {
        if (!loop && !AudioEnable)
            return 0;

        var position = AtListenerDepth(posNode ? posNode.Position : pos);
        var distance = Vector3.Distance(position, AudioListenerNode.Position);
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

        source.SceneNode.Position = position;
        source.Volume = handle.Volume * GetVolume(position);
        (source.Clip, source.Loop) = (clip, loop);
        source.Play();
        return handle.HandleId;
    }

    /// <summary>Does nothing if the sound has already ended.</summary>
    public void StopSound(uint handleId)
    {
        // Called very often by weapons, so it uses a loop to avoid allocations.
        for (var i = 0; i < _usingSoundList.Count; i++)
        {
            if (_usingSoundList[i].HandleId != handleId)
                continue;
            Finish(i);
            return;
        }
    }

    /// <summary>Stops all sounds, but not the music.</summary>
    public void StopAllSound()
    {
        while (_usingSoundList.Count > 0)
            Finish(_usingSoundList.Count - 1);
    }

    /// <summary>Also caches that a file does not exist.</summary>
    public SoundClip? GetAudioClip(string? clipName)
    {
        if (string.IsNullOrEmpty(clipName))
            return null;
        if (!_audioClipDict.TryGetValue(clipName, out var clip))
            _audioClipDict[clipName] = clip = clipName.Contains('/') ? ResourceManager.Load<SoundClip>(clipName) : null;
        return clip;
    }

    public void ClearSoundCache() => _audioClipDict.Clear();

    /// <summary>The volume at a distance, from 0 to 1.</summary>
    public float GetVolume(float dist)
    {
        if (dist >= MaxSourceDistance)
            return 0;
        return dist <= SourceFadeDistance ? 1 : (MaxSourceDistance - dist) / (MaxSourceDistance - SourceFadeDistance);
    }

    /// <summary>The volume at a position, from 0 to 1.</summary>
    public float GetVolume(Vector3 pos) => GetVolume(Vector3.Distance(AtListenerDepth(pos), AudioListenerNode.Position));

    protected override void Initialize()
    {
        MaxSourceDistance = Math.Max(MaxSourceDistance, SourceFadeDistance);
        _defaultBgmVolume = BgmSource.Volume;
        for (var i = 0; i < PreAllocSourceCount; i++)
            _freeSources.Enqueue(MakeSource());
    }

    protected override void OnLateUpdate()
    {
        // Real time, because the speed of sounds does not depend on the battle's time scale.
        var now = Clock.RealTime;
        for (var i = 0; i < _usingSoundList.Count; i++)
        {
            var handle = _usingSoundList[i];
            if (!handle.Loop && now >= handle.FinishTime)
                Finish(i--);
            else
                UpdateSound(handle);
        }
    }

    private void UpdateSound(AudioHandle handle)
    {
        var node = handle.Source.SceneNode;
        if (handle.Loop && handle.PosNode)
            node.Position = AtListenerDepth(handle.PosNode.Position);
        handle.Source.Volume = handle.Volume * GetVolume(node.Position);
    }

    /// <summary>Ignores the depth, which is only used for drawing.</summary>
    private Vector3 AtListenerDepth(Vector3 pos) => pos with { Z = AudioListenerNode.Position.Z };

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

    /// <summary>Returns null if too many sounds are playing.</summary>
    private SoundSource? TakeSource()
    {
        if (_freeSources.TryDequeue(out var source))
            return source;
        return _usingSoundList.Count < MaxSoundCount ? MakeSource() : null;
    }

    private SoundSource MakeSource() => new SceneNode("Sound", AudioNode).Add<SoundSource>();

    /// <summary>A sound that is playing.</summary>
    public sealed class AudioHandle
    {
        public uint HandleId;
        public SceneNode? PosNode;
        public SoundSource Source = null!;

        /// <summary>In real time. Only used if the sound is not a loop.</summary>
        public double FinishTime;
        public bool Loop;
        public float Volume;
    }
}
