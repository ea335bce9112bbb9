namespace Skirmish.Screens;

/// <summary>Automatic gain control: amplifies quiet voices gradually, without amplifying noise.</summary>
public sealed class VoiceGain(VoiceConfig config)
{
    // Weight of the peak level compared to the average level.
    private const float PeakWeight = 0.8f;

    private int _framesUntilDecrease = config.ReduceDelayFrame;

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
            ? Math.Clamp(1 / (PeakWeight * peak + (1 - PeakWeight) * mean), config.MinVoiceScale, config.MaxVoiceScale)
            : config.MinVoiceScale;
    }

    // The gain is reduced with a delay, so that it does not change in short pauses between words.
    private float Next(float target)
    {
        if (target > Current)
        {
            _framesUntilDecrease = config.ReduceDelayFrame;
            return Math.Min(Current * config.VoiceIncScale, target);
        }
        if (target == Current || _framesUntilDecrease-- > 0)
            return Current;
        _framesUntilDecrease = 0;
        return Math.Max(Current * config.VoiceDecScale, target);
    }
}
