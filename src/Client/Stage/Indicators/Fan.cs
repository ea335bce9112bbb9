namespace Skirmish.Client;

/// <summary>Where the strips of a volley lie beside each other, and how they are turned, in degrees.</summary>
public readonly record struct Fan(float FirstAngle, float AngleStep, float FirstOffset, float OffsetStep)
{
    /// <summary>Evenly over the angle and the width.</summary>
    public static Fan Of(int count, float angle, float width) =>
        count < 2 ? default : new(-angle / 2, angle / (count - 1), -width / 2, width / (count - 1));

    /// <summary>The same, but what would meet itself at the back is spread over the whole circle.</summary>
    public static Fan Around(int count, float angle, float width)
    {
        var fan = Of(count, angle, width);
        return angle + fan.AngleStep > 360 ? fan with { FirstAngle = 180f / count - 180, AngleStep = 360f / count } : fan;
    }

    public float AngleAt(int strip) => FirstAngle + AngleStep * strip;

    public float OffsetAt(int strip) => FirstOffset + OffsetStep * strip;
}
