/*
 * Turns events of the skeleton's current animation state into sounds and keeps up to 20 of their
 * handles, which are used to stop sounds when the component is disabled. A reset can bring a new
 * state, so each one moves the subscription. Subscriptions last from creation to destruction, not
 * from enabling to disabling.
 */
namespace Skirmish.Client;

/// <summary>Plays a sound for each animation event with the name "audio_" and the name of the sound.</summary>
public sealed class SpineAudioEventMonitor : Component
{
    private const int MaxStoreHandle = 20;
    private const string Prefix = "audio_";

    private readonly List<uint> _audioList = new(MaxStoreHandle);
    private SkeletonAnimation? _spine;
    private AnimationState? _subscribedState;

    public void StopAllAudio()
    {
        foreach (var handle in _audioList)
            AudioManager.Instance.StopSound(handle);
        _audioList.Clear();
    }

    protected override void OnCreate()
    {
        _spine = SceneNode.Get<SkeletonAnimation>();
        if (!_spine)
            return;
        _spine.OnStateReset += OnAnimStateReset;
        OnAnimStateReset();
    }

    protected override void OnDisable() => StopAllAudio();

    protected override void OnDestroy()
    {
        _subscribedState?.Event -= OnAnimEvent;
        if (_spine)
            _spine.OnStateReset -= OnAnimStateReset;
    }

    private void OnAnimStateReset()
    {
        // Without this, a replaced state would keep a reference to this component and could still
        // trigger sounds.
        _subscribedState?.Event -= OnAnimEvent;
        _subscribedState = _spine!.state;
        _subscribedState?.Event += OnAnimEvent;
    }

    private void OnAnimEvent(TrackEntry entry, string name)
    {
        if (!name.StartsWith(Prefix, StringComparison.Ordinal))
            return;

        // The event "audio_hit" plays "AbRes/Audio/Show/hit".
        var handle = AudioManager.Instance.PlaySound($"AbRes/Audio/Show/{name[Prefix.Length..]}");
        if (_audioList.Count < MaxStoreHandle)
            _audioList.Add(handle);
        else
            _audioList[0] = handle;
    }
}
