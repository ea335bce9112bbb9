/*
 * Keeps an entity wandering around a target by choosing one random goal on the ring after another.
 * NeedsNewPath decides, at most once per interval, whether a new goal is due, and ChooseGoal picks
 * it relative to where the entity stands now. Both the check and Repath restart the interval
 * through _lastRepathFrame.
 */
namespace Skirmish.Battle;

/// <summary>Walks between random points of a ring around a target.</summary>
public sealed class PatrolMoveAction : GoalMoveAction<PatrolMoveAction>
{
    /// <summary>
    /// In radians: a tenth of pi, or 18 degrees.
    /// </summary>
    private const long MinAngleRange = 314_159;
    private const long CenterDistance = 200_000;

    private long _minRadius;
    private long _maxRadius;
    private int _repathIntervalFrame;
    private int _lastRepathFrame;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _lastRepathFrame = 0;
    }

    public void SetTarget(Entity target, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        Configure(minRadius, maxRadius, repathIntervalMs, checkDangerous);
        Retarget(target, restart: Finished);
    }

    public void SetTarget(Vector2d pos, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        Configure(minRadius, maxRadius, repathIntervalMs, checkDangerous);
        Retarget(pos, restart: false);
    }

    protected override void Repath()
    {
        base.Repath();
        _lastRepathFrame = CurrentFrame;
    }

    protected override bool NeedsNewPath()
    {
        if (CurrentFrame - _lastRepathFrame < _repathIntervalFrame)
            return false;

        // Set even if the answer is no, so the conditions below wait a full interval before they
        // are tested again.
        _lastRepathFrame = CurrentFrame;
        var center = Target.CurrentPos;
        return IsObstructed
            || Route.IsEmpty
            || Route.Destination.SqrDistance(center) > FixedMath.FixSquare(_maxRadius + FixedMath.One)
            || Pos.Distance(center) <= CenterDistance;
    }

    /// <summary>Returns a random point of the ring, to the left or right of the entity as seen from the centre.</summary>
    protected override Vector2d ChooseGoal(Vector2d target)
    {
        // The ring has shrunk to a point, and the division below needs a radius above zero.
        if (_maxRadius <= 0)
            return target;

        // With radii 3 and 5 this is acos(0.6), about 0.93 radians. From the outer edge, a
        // straight line to a goal within that angle does not cut through the inner circle. Equal
        // radii give 0, so the minimum keeps the entity moving.
        var angleRange = Math.Max(MinAngleRange, FixedMath.FixAcos(FixedMath.FixDiv(_minRadius, _maxRadius)));
        var rotation = Random.NextLong(angleRange / 2, angleRange);
        // Drawing the squared radius spreads the goals evenly over the ring's area, not crowded
        // towards the inside.
        var radius = FixedMath.FixSqrt(Random.NextLong(FixedMath.FixSquare(_minRadius), FixedMath.FixSquare(_maxRadius)));
        var dir = (Pos - target).Normalized;
        // The lowest digit of the random angle picks the side.
        return target + dir.Rotated(rotation % 2 == 1 ? -rotation : rotation).FixMul(radius);
    }

    private void Configure(long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        // Accepts the radii in either order; the ratio and the random range in ChooseGoal need the
        // smaller one first.
        _minRadius = Math.Min(minRadius, maxRadius);
        _maxRadius = Math.Max(minRadius, maxRadius);
        _repathIntervalFrame = ToFrames(repathIntervalMs);
        CheckDangerous = checkDangerous;
    }
}
