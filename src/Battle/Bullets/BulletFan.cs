namespace Skirmish.Battle;

/// <summary>How the bullets of a volley spread: where the first one flies, seen from the middle, and the angle to the next.</summary>
public readonly record struct BulletFan(long First, long Step)
{
    /// <summary>The outermost ones lie on the edges. A fan whose ends would meet becomes an even ring.</summary>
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

    /// <summary>Half the way from one bullet to the next, to the left, for those that start side by side.</summary>
    public static Vector2d GetHalfGap(long aim, long width, int count) =>
        count < 2 ? Vector2d.Zero : Vector2d.CreateRotation(aim + FixedMath.PiOver2).FixMul(width / (count - 1) / 2);
}
