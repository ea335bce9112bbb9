namespace Skirmish.Content;

/// <summary>How a player's voice is levelled and coded.</summary>
public sealed record VoiceConfig
{
    public int BitRate = 12288;
    public float MinVoiceScale = 1;
    public float MaxVoiceScale = 6;
    public float NoiseThresh = 0.002f;

    /// <summary>Mean and highest level above which a chunk counts as speech.</summary>
    public float AvgVoiceThresh = 0.004f;
    public float MaxVoiceThresh = 0.04f;

    /// <summary>By how much the gain may change from one chunk to the next.</summary>
    public float VoiceIncScale = 1.5f;
    public float VoiceDecScale = 0.98f;

    /// <summary>Chunks to wait after the last rise before the gain may fall.</summary>
    public int ReduceDelayFrame = 10;
}
