namespace Skirmish.Battle;

/// <summary>A target on the move, as the shooter of a bullet sees it.</summary>
internal readonly struct MovingTarget
{
    /// <summary>Below this difference, target and bullet count as equally fast.</summary>
    private const long SameSpeed = 100;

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
        Approach = FixedMath.FixCos(velocity.ToAngle() - _angle - FixedMath.Pi);
        Lag = FixedMath.One - FixedMath.FixSquare(SpeedRatio);
    }

    public long Distance { get; }

    /// <summary>The target's speed in that of the bullet.</summary>
    public long SpeedRatio { get; }

    /// <summary>1.0 when the target comes straight at the shooter, -1.0 when it runs straight away.</summary>
    public long Approach { get; }

    /// <summary>How much the target is slower; negative when it is faster.</summary>
    public long Lag { get; }

    /// <summary>
    /// The direction to where the target will be when the bullet gets there. The time of that is a root of a quadratic
    /// equation with the first factor <see cref="Lag"/>.
    /// </summary>
    /// <param name="b">Half its second factor.</param>
    /// <param name="discriminant">Below 0 when the bullet never meets the target.</param>
    /// <param name="unit">What its roots are measured in.</param>
    /// <param name="start">The way that the bullet does not have to fly.</param>
    /// <param name="maxDist">The target's way when nothing else limits it.</param>
    /// <param name="ratio">How much of the lead is taken.</param>
    public Vector2d GetLeadDir(long b, long discriminant, long unit, long start, long maxDist, long ratio)
    {
        if (discriminant < 0)
            return AimAt(_velocity, ratio);

        long travel;
        if (FixedMath.Abs(Lag) <= SameSpeed)
            travel = Approach <= 0 ? maxDist : FixedMath.FixDiv(Distance, Approach + Approach);
        else
            travel = FixedMath.FixMul(FixedMath.FixMul(FirstMeeting(b, discriminant), unit) + start, SpeedRatio);

        return AimAt(_offset + _velocity.Normalized.FixMul(travel), ratio);
    }

    private long FirstMeeting(long b, long discriminant)
    {
        var root = FixedMath.FixSqrt(discriminant);
        var x1 = FixedMath.FixDiv(root - b, Lag);
        var x2 = FixedMath.FixDiv(-(root + b), Lag);
        return x1 < 0 || x2 < 0 ? FixedMath.Max(x1, x2) : FixedMath.Min(x1, x2);
    }

    private Vector2d AimAt(Vector2d point, long ratio)
    {
        var turn = FixedMath.Repeat(point.ToAngle() - _angle, FixedMath.TwoPi, -FixedMath.Pi);
        return Vector2d.CreateRotation(_angle + FixedMath.FixMul(turn, ratio));
    }
}
