namespace Skirmish.Screens;

/// <summary>Makes quiet voices as loud as others, piece by piece and never by a jump. Noise stays as it is.</summary>
public sealed class VoiceGain(VoiceConfig config)
{
    // What the highest level counts against the mean one.
    private const float PeakShare = 0.8f;

    private int _untilFall = config.ReduceDelayFrame;

    public float Current { get; private set; } = Math.Max(1, MathF.Sqrt(config.MinVoiceScale * config.MaxVoiceScale));

    public void Apply(Span<float> samples)
    {
        var (from, to) = (Current, Next(TargetFor(samples)));
        for (var i = 0; i < samples.Length; i++)
            samples[i] = Math.Clamp(samples[i] * (from + (i + 1) * (to - from) / samples.Length), -1, 1);
        Current = to;
    }

    private float TargetFor(ReadOnlySpan<float> samples)
    {
        var (peak, sum) = (0f, 0.0);
        foreach (var sample in samples)
        {
            peak = Math.Max(peak, Math.Abs(sample));
            sum += Math.Abs(sample);
        }

        var mean = (float)(sum / samples.Length);
        return mean > config.AvgVoiceThresh && peak > config.MaxVoiceThresh
            ? Math.Clamp(1 / (PeakShare * peak + (1 - PeakShare) * mean), config.MinVoiceScale, config.MaxVoiceScale)
            : config.MinVoiceScale;
    }

    // It falls only some time after it has risen: a pause between two words is not the end.
    private float Next(float target)
    {
        if (target > Current)
        {
            _untilFall = config.ReduceDelayFrame;
            return Math.Min(Current * config.VoiceIncScale, target);
        }
        if (target == Current || _untilFall-- > 0)
            return Current;
        _untilFall = 0;
        return Math.Max(Current * config.VoiceDecScale, target);
    }
}
