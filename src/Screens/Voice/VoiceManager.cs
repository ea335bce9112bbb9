using Concentus;
using Concentus.Enums;

namespace Skirmish.Screens;

/// <summary>
/// Encodes the player's voice into small packets, and plays the packets of other players. Independent of the network. Music and
/// new sounds are muted while the player speaks, and quieter while they listen.
/// </summary>
[AutoCreateSingleton]
public sealed partial class VoiceManager : MonoSingleton<VoiceManager>
{
    /// <summary>Maximum duration of a recording in seconds.</summary>
    public const int RecordTime = 5;

    public const int SampleFreq = 24_000;
    public const int ChunkTimeMs = 40;
    public const int ChunkLength = SampleFreq * ChunkTimeMs / 1000;
    public const int ChunkCount = RecordTime * 1000 / ChunkTimeMs;

    private const int MaxPacketBytes = 3840;
    private const float VolumeWhileListening = 0.2f;

    private readonly float[] _samples = new float[ChunkLength];
    private readonly byte[] _packet = new byte[MaxPacketBytes];
    private IOpusEncoder _encoder;
    private IOpusDecoder _decoder;

    public VoiceConfig Cfg { get; private set; } = new();

    public void SetConfig(VoiceConfig config)
    {
        Cfg = config with { };
        _encoder.Bitrate = Cfg.BitRate;
    }

    protected override void Initialize()
    {
        OpusCodecFactory.AttemptToUseNativeLibrary = false;
        _encoder = OpusCodecFactory.CreateEncoder(SampleFreq, 1, OpusApplication.OPUS_APPLICATION_VOIP);
        _encoder.UseVBR = true;
        _decoder = OpusCodecFactory.CreateDecoder(SampleFreq, 1);
        GlobalConfig.Reloaded += ApplyConfig;
        ApplyConfig(GlobalConfig.Instance);
        EnablePlay = GameSettings.Instance.VoiceOn;
    }

    protected override void Uninitialize()
    {
        GlobalConfig.Reloaded -= ApplyConfig;
        StopRecord(0);
        StopPlayAll();
        SetVolumeOfOtherSounds(1);
    }

    protected override void OnUpdate()
    {
        UpdateRecording();
        UpdatePlaying();
        SetVolumeOfOtherSounds(IsRecording ? 0 : _messages is [{ HasStarted: true }, ..] ? VolumeWhileListening : 1);
    }

    private void ApplyConfig(GlobalConfig config) => SetConfig(config.Voice);

    private static void SetVolumeOfOtherSounds(float volume)
    {
        if (AudioManager.HasInstance)
            AudioManager.Instance.BgmVolume = AudioManager.Instance.SoundVolume = volume;
    }
}
