using System.Runtime.InteropServices;

namespace Skirmish.Client;

/// <content>Plays the sounds of a battle. Sounds of other players are quieter than those of the followed player.</content>
public sealed partial class BattleView
{
    // Volume factor for sounds that other units cause.
    private const float VolumeOfOthers = 0.5f;

    // Seconds, in real time, within which identical sounds are played only once. Several at the same time would only be louder.
    private const double DuplicateSeconds = 0.05;

    // Seconds between two "hurt" sounds, because some weapons hit five times per second.
    private const float HurtSoundInterval = 0.35f;

    private readonly Dictionary<string, (double Time, float Volume)> _latestSounds = [];
    private double _nextHurtSound;

    public uint Sound(in SoundCall call)
    {
        if (GameStuff.IsCatchingUp && !call.Loop)
            return 0;
        if (call.ForHost && call.On != GameStuff.HostEntity || !IsHeard(call))
            return 0;
        // At a very low frame rate, skip sounds without an entity, such as hits and explosions: their effects are skipped too.
        if (GameStuff.VeryLowFps && call is { On: null, Everywhere: false, Loop: false })
            return 0;
        if (SkinUtility.Find<SoundClip>(call.Path, call.SkinId) is not { } clip)
            return 0;

        var audio = AudioManager.Instance;
        var node = call.Everywhere ? audio.AudioListenerNode : call.On?.Performer?.RootNode;
        var pos = node ? node.Position : SceneUtility.LogicToScenePos(call.Pos);
        var volume = IsOfOthers(call.By) ? call.Volume * VolumeOfOthers : call.Volume;
        return !call.Loop && IsDuplicate(clip, volume * audio.GetVolume(pos)) ? 0 : audio.PlaySound(clip, node, pos, call.Loop, volume);
    }

    public void StopSound(uint handle) => AudioManager.Instance.StopSound(handle);

    private static bool IsHeard(in SoundCall call) => call is { NeedsSight: true, On: { } entity }
        ? entity.Transform2D.IsGridVisable(GameStuff.LockCamp)
        : IsNoticed(call.By, call.On?.Transform2D.Pos ?? call.Pos);

    private static bool IsOfOthers(Entity? causer) => causer != null && causer.GetRootOwnerUnit()?.Entity != GameStuff.LockEntity;

    /// <summary>True if the same sound has just started with at least this volume.</summary>
    private bool IsDuplicate(string clip, float volume)
    {
        ref var latest = ref CollectionsMarshal.GetValueRefOrAddDefault(_latestSounds, clip, out _);
        if (Clock.RealTime < latest.Time + DuplicateSeconds && volume <= latest.Volume)
            return true;
        latest = (Clock.RealTime, volume);
        return false;
    }

    private void PlayHurtSound()
    {
        if (Clock.RealTime < _nextHurtSound)
            return;
        _nextHurtSound = Clock.RealTime + HurtSoundInterval;
        AudioManager.Instance.PlaySound("AbRes/Audio/Battle/hurt");
    }
}
