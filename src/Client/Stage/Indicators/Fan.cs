namespace Skirmish.Client;

/// <summary>Calculates the angles, in degrees, and the offsets of several strips that are shown next to each other.</summary>
public readonly record struct Fan(float FirstAngle, float AngleStep, float FirstOffset, float OffsetStep)
{
    /// <summary>Distributes the strips evenly over the angle and the width.</summary>
    public static Fan Of(int count, float angle, float width) =>
        count < 2 ? default : new(-angle / 2, angle / (count - 1), -width / 2, width / (count - 1));

    /// <summary>
    /// Like <see cref="Of"/>, but distributes the strips over the full circle if the first and the last one would otherwise overlap.
    /// </summary>
    public static Fan Around(int count, float angle, float width)
    {
        var fan = Of(count, angle, width);
        return angle + fan.AngleStep > 360 ? fan with { FirstAngle = 180f / count - 180, AngleStep = 360f / count } : fan;
    }

    public float AngleAt(int strip) => FirstAngle + AngleStep * strip;

    public float OffsetAt(int strip) => FirstOffset + OffsetStep * strip;
}
