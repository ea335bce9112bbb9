namespace Skirmish.Engine;

/// <summary>
/// A random value for each particle: a constant, a range, a curve over the emitter's time, or a range between two curves.
/// </summary>
public readonly record struct ParticleValue(
    float Low, float High, AnimationCurve? LowCurve = null, AnimationCurve? HighCurve = null)
{
    public ParticleValue(AnimationCurve curve) : this(0, 0, curve, curve) { }

    public static implicit operator ParticleValue(float value) => new(value, value);

    /// <param name="time">Progress of the emitter, from 0 to 1.</param>
    /// <param name="random">Random number from 0 to 1, for interpolation between the lower and the upper value.</param>
    public float Evaluate(float time, float random) => LowCurve is null || HighCurve is null
        ? float.Lerp(Low, High, random)
        : float.Lerp(LowCurve.Evaluate(time), HighCurve.Evaluate(time), random);
}
