namespace Skirmish.Battle;

/// <summary>A moving target relative to the shooter of a bullet.</summary>
internal readonly struct MovingTarget
{
    /// <summary>If <see cref="QuadraticFactor"/> is at most this far from 0, the speeds are treated as equal.</summary>
    private const long SpeedTolerance = 100;

    private readonly Vector2d _offset;
    private readonly Vector2d _velocity;
    private readonly long _angle;

    public MovingTarget(Vector2d offset, Vector2d velocity, long bulletSpeed)
    {
        _offset = offset;
        _velocity = velocity;
        _angle = offset.ToAngle();
        Distance = offset.Magnitude();
        SpeedRatio = FixedMath.FixDiv(velocity.Magnitude(), bulletSpeed);
        ApproachCos = FixedMath.FixCos(velocity.ToAngle() - _angle - FixedMath.Pi);
        QuadraticFactor = FixedMath.One - FixedMath.FixSquare(SpeedRatio);
    }

    public long Distance { get; }

    /// <summary>Speed of the target divided by the speed of the bullet.</summary>
    public long SpeedRatio { get; }

    /// <summary>1.0 if the target moves straight towards the shooter, -1.0 if it moves straight away.</summary>
    public long ApproachCos { get; }

    /// <summary>1 minus the squared <see cref="SpeedRatio"/>. Negative if the target is faster than the bullet.</summary>
    public long QuadraticFactor { get; }

    /// <summary>
    /// The direction to the point where the bullet meets the target. The time of the meeting is a root of a quadratic equation with
    /// <see cref="QuadraticFactor"/> as its quadratic coefficient.
    /// </summary>
    /// <param name="b">Half the linear coefficient.</param>
    /// <param name="discriminant">Negative if the bullet never meets the target.</param>
    /// <param name="unit">The unit of the roots.</param>
    /// <param name="start">Distance from the shooter at which the bullet starts.</param>
    /// <param name="maxDist">How far the target moves if the equation does not limit it.</param>
    /// <param name="ratio">The fraction of the lead that is applied.</param>
    public Vector2d GetLeadDir(long b, long discriminant, long unit, long start, long maxDist, long ratio)
    {
        if (discriminant < 0)
            return AimAt(_velocity, ratio);

        long targetDistance;
        if (FixedMath.Abs(QuadraticFactor) <= SpeedTolerance)
            targetDistance = ApproachCos <= 0 ? maxDist : FixedMath.FixDiv(Distance, ApproachCos + ApproachCos);
        else
            targetDistance = FixedMath.FixMul(FixedMath.FixMul(GetMeetingTime(b, discriminant), unit) + start, SpeedRatio);

        return AimAt(_offset + _velocity.Normalized.FixMul(targetDistance), ratio);
    }

    private long GetMeetingTime(long b, long discriminant)
    {
        var root = FixedMath.FixSqrt(discriminant);
        var x1 = FixedMath.FixDiv(root - b, QuadraticFactor);
        var x2 = FixedMath.FixDiv(-(root + b), QuadraticFactor);
        return x1 < 0 || x2 < 0 ? FixedMath.Max(x1, x2) : FixedMath.Min(x1, x2);
    }

    private Vector2d AimAt(Vector2d point, long ratio)
    {
        var rotation = FixedMath.Repeat(point.ToAngle() - _angle, FixedMath.TwoPi, -FixedMath.Pi);
        return Vector2d.CreateRotation(_angle + FixedMath.FixMul(rotation, ratio));
    }
}
