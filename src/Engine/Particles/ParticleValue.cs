namespace Skirmish.Engine;

/// <summary>
/// A number that each particle draws for itself: always the same, between two, or the same over the emitter's time by one
/// curve or between two.
/// </summary>
public readonly record struct ParticleValue(
    float Low, float High, AnimationCurve? LowCurve = null, AnimationCurve? HighCurve = null)
{
    public ParticleValue(AnimationCurve curve) : this(0, 0, curve, curve) { }

    public static implicit operator ParticleValue(float value) => new(value, value);

    /// <param name="time">How far the emitter has come in its duration, 0 to 1.</param>
    /// <param name="share">0: the lower value, 1: the upper.</param>
    public float Evaluate(float time, float share) => LowCurve is null || HighCurve is null
        ? float.Lerp(Low, High, share)
        : float.Lerp(LowCurve.Evaluate(time), HighCurve.Evaluate(time), share);
}
