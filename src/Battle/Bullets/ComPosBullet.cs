namespace Skirmish.Battle;

/// <summary>A bullet that is thrown at a position.</summary>
[BulletType(BulletType.Pos)]
public abstract class ComPosBullet : ComBullet
{
    /// <summary>
    /// The position where a moving target will be when the bullet lands. The ratio only affects the estimated flight time. If it is 0 or
    /// less, the current position is used.
    /// </summary>
    public static Vector2d GetPredictPos(
        Vector2d selfPos, Vector2d targetPos, Vector2d targetVel, int minTimeMs, int maxTimeMs, long maxDist, long predictRatio)
    {
        var offset = targetPos - selfPos;
        if (predictRatio > 0)
        {
            // The average of two flight times: to the current position, and to the position after the longest flight.
            var farthest = offset + targetVel.FixMul(maxTimeMs * predictRatio / 1000);
            var timeMs = (GetFlightTimeMs(minTimeMs, maxTimeMs, offset, maxDist)
                + GetFlightTimeMs(minTimeMs, maxTimeMs, farthest, maxDist)) / 2;
            offset += targetVel.FixMul(timeMs * 1000);
        }

        return selfPos + (offset.Magnitude() > maxDist ? offset.GetNormalizeTo(maxDist) : offset);
    }

    /// <summary>Grows with the distance, up to the range.</summary>
    protected static long GetFlightTimeMs(int minTimeMs, int maxTimeMs, Vector2d offset, long range) =>
        FixedMath.FixLerp(minTimeMs, maxTimeMs, range == 0 ? FixedMath.One : FixedMath.FixDiv(offset.Magnitude(), range));
}
