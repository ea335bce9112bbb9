namespace Skirmish.Foundation;

/// <summary>A key of a curve, with the slopes before and after it. The tangent mode is only used by the editor.</summary>
public record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0, int TangentMode = 0)
{
    public float Time = Time;
    public float Value = Value;
    public float InTangent = InTangent;
    public float OutTangent = OutTangent;
    public int TangentMode = TangentMode;
}

/// <summary>A curve for animations and sounds. The simulation uses <see cref="CurveLine"/> instead.</summary>
public sealed class AnimationCurve(params Keyframe[] keys)
{
    /// <summary>Sorted by time.</summary>
    public Keyframe[] Keys = keys;

    /// <summary>Constant before the first key and after the last one.</summary>
    public float Evaluate(float time)
    {
        var next = 0;
        while (next < Keys.Length && Keys[next].Time < time)
            next++;
        if (next == 0 || next == Keys.Length)
            return Keys.Length == 0 ? 0 : Keys[Math.Max(next - 1, 0)].Value;

        var (from, to) = (Keys[next - 1], Keys[next]);
        var length = to.Time - from.Time;
        var s = (time - from.Time) / length;
        var rest = 1 - s;
        return rest * rest * ((1 + 2 * s) * from.Value + s * length * from.OutTangent)
            + s * s * ((3 - 2 * s) * to.Value - rest * length * to.InTangent);
    }
}
