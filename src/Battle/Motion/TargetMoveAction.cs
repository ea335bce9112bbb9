namespace Skirmish.Battle;

/// <summary>Finds its way to an entity or a point.</summary>
public sealed class TargetMoveAction : MoveAction<TargetMoveAction>
{
    // Squared: a target this near to where the way leads needs no other way.
    private static readonly long MaxDrift = FixedMath.FixSquare(FixedMath.Two);

    private readonly PosTarget _target = new();
    private Vector2d _targetPos;
    private long _stopDistance;
    private int _dynRepathIntervalFrame;
    private int _nextDynRepathFrame;
    private bool _checkDangerous;
    private bool _needRepath;

    /// <summary>The corners left to take, the next one last.</summary>
    public IReadOnlyList<ShortVec2> Path => Way.Corners;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _nextDynRepathFrame = 0;
        _needRepath = true;
    }

    public void SetTarget(Entity target, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        if (_target.CheckNeedRepath(target, Pos))
            Restart();

        _target.Set(target);
    }

    public void SetTarget(Vector2d pos, long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        Configure(stopDist, dynRepathIntervalMs, checkDangerous);
        if (Finished || _target.CheckNeedRepath(pos, Pos))
            Restart();

        _target.Set(pos);
    }

    public override void UpdateFrame()
    {
        if (Finished)
            return;

        if (!_target.Valid || Pos.SqrDistance(_target.CurrentPos) <= FixedMath.FixSquare(_stopDistance))
        {
            StopAction();
            return;
        }

        if (NeedsRepath())
            Repath();

        FollowWatchfully(_targetPos, _checkDangerous);
    }

    protected override void Forget()
    {
        base.Forget();
        _target.Reset();
    }

    protected override void Repath()
    {
        _targetPos = _target.CurrentPos;
        _needRepath = false;
        DelayNextCheck();
        Way.Plan(Map, Pos, _targetPos);
    }

    private void Configure(long stopDist, int dynRepathIntervalMs, bool checkDangerous)
    {
        _stopDistance = stopDist;
        _dynRepathIntervalFrame = ToFrames(dynRepathIntervalMs);
        _checkDangerous = checkDangerous;
    }

    private void Restart()
    {
        _needRepath = true;
        Finished = false;
    }

    private bool NeedsRepath()
    {
        if (_needRepath)
            return true;

        if (CurrentFrame < _nextDynRepathFrame)
            return false;

        if (IsHeldUp)
            return true;

        DelayNextCheck();
        return Way.IsEmpty || Way.Destination.SqrDistance(_target.CurrentPos) > MaxDrift;
    }

    private void DelayNextCheck() =>
        _nextDynRepathFrame = CurrentFrame + Random.NextInt(_dynRepathIntervalFrame / 2, _dynRepathIntervalFrame * 2);
}
