namespace Skirmish.Battle;

/// <summary>
/// How the bullets of a volley spread: the angle of the first one relative to the center, and the angle between two of them.
/// </summary>
public readonly record struct BulletFan(long First, long Step)
{
    /// <summary>The outermost bullets fly along the edges. If these would meet, the bullets are spread evenly over a full circle.</summary>
    public static BulletFan Spread(long angle, int count)
    {
        if (count < 2)
            return default;

        var step = angle / (count - 1);
        if (angle + step <= FixedMath.TwoPi)
            return new(-(angle / 2), step);

        step = FixedMath.TwoPi / count;
        return new(step / 2 - FixedMath.Pi, step);
    }

    /// <summary>Half the distance between two bullets that start side by side, as an offset to the left.</summary>
    public static Vector2d GetHalfGap(long aim, long width, int count) =>
        count < 2 ? Vector2d.Zero : Vector2d.CreateRotation(aim + FixedMath.PiOver2).FixMul(width / (count - 1) / 2);
}
