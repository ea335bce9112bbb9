namespace Skirmish.Battle;

/// <content>Move actions and how they steer. The Internal forms leave the running action in place.</content>
public partial class ComMovement
{
    /// <summary>The running action when it is a <typeparamref name="T"/>, else a new one in its place.</summary>
    public T GetMoveAction<T>()
        where T : class, IMoveAction, new()
    {
        if (MoveAction is T current)
            return current;

        MoveAction?.Recycle();
        var action = ObjectPool<T>.DefaultAlloc();
        MoveAction = action;
        action.InitAction(this);
        return action;
    }

    public void InternalStopMove() => throw new NotSupportedException("ComMovement.InternalStopMove");
    public void InternalMoveDirection(Vector2d dir) => throw new NotSupportedException("ComMovement.InternalMoveDirection");
    public void InternalMoveToPosition(Vector2d pos) => throw new NotSupportedException("ComMovement.InternalMoveToPosition");
    public void InternalMoveToTarget(Entity entity) => throw new NotSupportedException("ComMovement.InternalMoveToTarget");

    public void PathFindingToTarget(Entity target, long stopDist, int intervalMs, int dynIntervalMs, bool checkDangerouse) =>
        GetMoveAction<TargetMoveAction>().SetTarget(target, stopDist, intervalMs, dynIntervalMs, checkDangerouse);

    public void PathFindingToTarget(Vector2d pos, long stopDist, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<TargetMoveAction>().SetTarget(pos, stopDist, intervalMs, 5000, checkDangerouse);

    public void PatrolAround(Entity target, long minRadius, long maxRadius, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<PatrolMoveAction>().SetTarget(target, minRadius, maxRadius, intervalMs, checkDangerouse);

    public void PatrolAround(Vector2d pos, long minRadius, long maxRadius, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<PatrolMoveAction>().SetTarget(pos, minRadius, maxRadius, intervalMs, checkDangerouse);

    public void MoveObjToTarget(Entity obj, Entity target, long stopDist, int intervalMs, int dynIntervalMs, bool checkDangerouse) =>
        GetMoveAction<MoveObjPathMoveAction>().SetTarget(obj, target, stopDist, intervalMs, dynIntervalMs, checkDangerouse);

    public void PathMove(PathInfo path, long stopDist, long repathDist, bool checkDangerouse) =>
        GetMoveAction<PathMoveAction>().SetTarget(path, stopDist, repathDist, checkDangerouse);

    public void GridPathMove(GridPathInfo path, long stopDist, long repathDist, bool checkDangerouse) =>
        GetMoveAction<GridPathMoveAction>().SetTarget(path, stopDist, repathDist, checkDangerouse);

    /// <summary>The times count frames.</summary>
    public void RandomMove(long maxRotSpeed, int moveTimeMin, int moveTimeMax, int stopTimeMin, int stopTimeMax, bool checkDangerous) =>
        GetMoveAction<RandomMoveAction>().Start(maxRotSpeed, moveTimeMin, moveTimeMax, stopTimeMin, stopTimeMax, checkDangerous);

    public void RandomTargetMove(long radius, int repathItvlMs, bool checkDangerours) =>
        GetMoveAction<RandomTargetMoveAction>().Start(radius, repathItvlMs, checkDangerours);
}
