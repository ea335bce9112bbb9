/*
 * Converts animation curves between floating-point keys and fixed-point frames, and evaluates them
 * with integer arithmetic. CopyFromAnimationCurve fills Frames, which Evaluate searches for the
 * two keys around a time before Interpolate blends them. Nothing here sorts the frames, so the
 * source keys must already be in time order.
 */
namespace Skirmish.Foundation;

/// <summary>A key of a <see cref="CurveLine"/>, with the slopes before and after it.</summary>
public struct CurveFrame
{
    public long Time;
    public long Value;
    public long InTangent;
    public long OutTangent;
    public int TargentMode;

    public static CurveFrame FromKeyFrame(Keyframe f) => new()
    {
        Time = FixedMath.FloatToFix(f.Time),
        Value = FixedMath.FloatToFix(f.Value),
        InTangent = FixedMath.FloatToFix(f.InTangent),
        OutTangent = FixedMath.FloatToFix(f.OutTangent),
        TargentMode = f.TangentMode,
    };

    public readonly Keyframe ToKeyFrame() => new(
        FixedMath.FixToFloat(Time),
        FixedMath.FixToFloat(Value),
        FixedMath.FixToFloat(InTangent),
        FixedMath.FixToFloat(OutTangent),
        TargentMode);
}

/// <summary>A cubic curve in fixed-point numbers, so that all clients compute the same values.</summary>
public class CurveLine
{
    /// <summary>Sorted by time.</summary>
    public CurveFrame[]? Frames;

    public void CopyFromAnimationCurve(AnimationCurve curve)
    {
        // A null Frames also differs in length, so it is allocated here; an array of equal length
        // is overwritten in place.
        if (Frames?.Length != curve.Keys.Length)
            Frames = new CurveFrame[curve.Keys.Length];

        for (var i = 0; i < Frames.Length; i++)
            Frames[i] = CurveFrame.FromKeyFrame(curve.Keys[i]);
    }

    public AnimationCurve ToAnimationCurve() => new([.. (Frames ?? []).Select(frame => frame.ToKeyFrame())]);

    /// <summary>Constant before the first key and after the last one. 0 if there are no keys.</summary>
    public long Evaluate(long t)
    {
        if (Frames is not { Length: > 0 } frames)
            return 0;

        var next = 0;
        // Stops at the first key at or after t. If keys share a time, that exact time yields the
        // first one's value, and later times start from the last one.
        while (next < frames.Length && frames[next].Time < t)
            next++;

        if (next == frames.Length)
            return frames[^1].Value;

        return next == 0 || frames[next].Time == t ? frames[next].Value : Interpolate(frames[next - 1], frames[next], t);
    }

    private static long Interpolate(in CurveFrame from, in CurveFrame to, long t)
    {
        // Never 0, because Evaluate only gets here when from.Time < t < to.Time.
        var length = to.Time - from.Time;
        var s = FixedMath.FixDiv(t - from.Time, length);
        var s2 = FixedMath.FixMul(s, s);
        var s3 = FixedMath.FixMul(s2, s);

        // Cubic Hermite weights. Slopes are per unit of time, so they are scaled by length.
        // Halfway, s = 500000 weighs the values 500000 each and the slopes 125000 and -125000.
        return FixedMath.FixMul(2 * s3 - 3 * s2 + FixedMath.One, from.Value)
            + FixedMath.FixMul(s3 - 2 * s2 + s, FixedMath.FixMul(from.OutTangent, length))
            + FixedMath.FixMul(s3 - s2, FixedMath.FixMul(to.InTangent, length))
            + FixedMath.FixMul(3 * s2 - 2 * s3, to.Value);
    }
}
