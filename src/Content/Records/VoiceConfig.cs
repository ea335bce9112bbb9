namespace Skirmish.Content;

/// <summary>How a player's voice is normalized and encoded.</summary>
public sealed record VoiceConfig
{
    public int BitRate = 12288;
    public float MinVoiceScale = 1;
    public float MaxVoiceScale = 6;
    public float NoiseThresh = 0.002f;

    /// <summary>Average and maximum level above which a chunk counts as speech.</summary>
    public float AvgVoiceThresh = 0.004f;
    public float MaxVoiceThresh = 0.04f;

    /// <summary>The factors by which the gain may change from one chunk to the next.</summary>
    public float VoiceIncScale = 1.5f;
    public float VoiceDecScale = 0.98f;

    /// <summary>Number of chunks after the last increase before the gain may decrease.</summary>
    public int ReduceDelayFrame = 10;
}
