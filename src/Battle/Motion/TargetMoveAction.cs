namespace Skirmish.Battle;

/// <summary>Finds a path to an entity or a point, and follows it.</summary>
public sealed class TargetMoveAction : GoalMoveAction<TargetMoveAction>
{
    // Squared. No new path is needed if the target is this close to the end of the current one.
    private static readonly long MaxDrift = FixedMath.FixSquare(FixedMath.Two);

    private long _stopDistance;
    private int _dynRepathIntervalFrame;
    private int _nextDynRepathFrame;

    /// <summary>The remaining corners in reverse order: the next one last.</summary>
    public IReadOnlyList<ShortVec2> Path => Route.Corners;

    protected override bool HasArrived => Pos.SqrDistance(Target.CurrentPos) <= FixedMath.FixSquare(_stopDistance);

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _nextDynRepathFrame = 0;
    }

    public void SetTarget(Entity target, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        Retarget(target, restart: false);
    }

    public void SetTarget(Vector2d pos, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        Retarget(pos, restart: Finished);
    }

    protected override void Repath()
    {
        base.Repath();
        DelayNextCheck();
    }

    protected override bool NeedsNewPath()
    {
        if (CurrentFrame < _nextDynRepathFrame)
            return false;

        if (IsObstructed)
            return true;

        DelayNextCheck();
        return Route.IsEmpty || Route.Destination.SqrDistance(Target.CurrentPos) > MaxDrift;
    }

    private void Configure(long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        _stopDistance = stopDist;
        _dynRepathIntervalFrame = ToFrames(dynRepathIntervalMs);
        CheckDangerous = checkDangerous;
    }

    private void DelayNextCheck() =>
        _nextDynRepathFrame = CurrentFrame + Random.NextInt(_dynRepathIntervalFrame / 2, _dynRepathIntervalFrame * 2);
}
