namespace Skirmish.Battle;

/// <summary>Finds its way to an entity or a point.</summary>
public sealed class TargetMoveAction : GoalMoveAction<TargetMoveAction>
{
    // Squared: a target this near to where the way leads needs no other way.
    private static readonly long MaxDrift = FixedMath.FixSquare(FixedMath.Two);

    private long _stopDistance;
    private int _dynRepathIntervalFrame;
    private int _nextDynRepathFrame;

    /// <summary>The corners left to take, the next one last.</summary>
    public IReadOnlyList<ShortVec2> Path => Way.Corners;

    protected override bool HasArrived => Pos.SqrDistance(Target.CurrentPos) <= FixedMath.FixSquare(_stopDistance);

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _nextDynRepathFrame = 0;
    }

    public void SetTarget(Entity target, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        Retarget(target, anew: false);
    }

    public void SetTarget(Vector2d pos, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        Retarget(pos, anew: Finished);
    }

    protected override void Repath()
    {
        base.Repath();
        DelayNextCheck();
    }

    protected override bool WantsRepath()
    {
        if (CurrentFrame < _nextDynRepathFrame)
            return false;

        if (IsHeldUp)
            return true;

        DelayNextCheck();
        return Way.IsEmpty || Way.Destination.SqrDistance(Target.CurrentPos) > MaxDrift;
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
