namespace Skirmish.Foundation;

/// <summary>One key of a curve. The tangents are the slopes on both of its sides; the mode is a note of the tool that set them.</summary>
public record struct Keyframe(float Time, float Value, float InTangent = 0, float OutTangent = 0, int TangentMode = 0)
{
    public float Time = Time;
    public float Value = Value;
    public float InTangent = InTangent;
    public float OutTangent = OutTangent;
    public int TangentMode = TangentMode;
}

/// <summary>A value over time for what is only seen and heard. The battle has <see cref="CurveLine"/>.</summary>
public sealed class AnimationCurve(params Keyframe[] keys)
{
    /// <summary>In ascending order of time.</summary>
    public Keyframe[] Keys = keys;

    /// <summary>Level before the first and after the last key.</summary>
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
