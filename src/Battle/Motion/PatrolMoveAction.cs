namespace Skirmish.Battle;

/// <summary>Walks from point to point in a ring around its centre.</summary>
public sealed class PatrolMoveAction : MoveAction<PatrolMoveAction>
{
    private const long MinSpread = 314_159;
    private const long AtCenter = 200_000;

    private readonly PosTarget _target = new();
    private Vector2d _targetPos;
    private long _minRadius;
    private long _maxRadius;
    private int _repathIntervalFrame;
    private int _lastRepathFrame;
    private bool _checkDangerous;
    private bool _needRepath;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _lastRepathFrame = 0;
        _needRepath = true;
    }

    public void SetTarget(Entity target, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        Configure(minRadius, maxRadius, repathIntervalMs, checkDangerous);
        if (Finished || _target.CheckNeedRepath(target, Pos))
            Restart();

        _target.Set(target);
    }

    public void SetTarget(Vector2d pos, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        Configure(minRadius, maxRadius, repathIntervalMs, checkDangerous);
        if (_target.CheckNeedRepath(pos, Pos))
            Restart();

        _target.Set(pos);
    }

    public override void UpdateFrame()
    {
        if (Finished)
            return;

        if (!_target.Valid)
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
        _targetPos = ChoosePoint(_target.CurrentPos);
        Way.Plan(Map, Pos, _targetPos);
        _lastRepathFrame = CurrentFrame;
        _needRepath = false;
    }

    private void Configure(long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous)
    {
        _minRadius = Math.Min(minRadius, maxRadius);
        _maxRadius = Math.Max(minRadius, maxRadius);
        _repathIntervalFrame = ToFrames(repathIntervalMs);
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

        if (CurrentFrame - _lastRepathFrame < _repathIntervalFrame)
            return false;

        _lastRepathFrame = CurrentFrame;
        var center = _target.CurrentPos;
        return IsHeldUp
            || Way.IsEmpty
            || Way.Destination.SqrDistance(center) > FixedMath.FixSquare(_maxRadius + FixedMath.One)
            || Pos.Distance(center) <= AtCenter;
    }

    /// <summary>A point of the ring to the left or right of where the mover stands, as seen from the centre.</summary>
    private Vector2d ChoosePoint(Vector2d center)
    {
        if (_maxRadius <= 0)
            return center;

        var spread = Math.Max(MinSpread, FixedMath.FixAcos(FixedMath.FixDiv(_minRadius, _maxRadius)));
        var turn = Random.NextLong(spread / 2, spread);
        var radius = FixedMath.FixSqrt(Random.NextLong(FixedMath.FixSquare(_minRadius), FixedMath.FixSquare(_maxRadius)));
        var dir = (Pos - center).Normalized;
        return center + dir.Rotated(turn % 2 == 1 ? -turn : turn).FixMul(radius);
    }
}
