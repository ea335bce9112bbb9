/*
 * Lets one pooled action at a time steer the entity. The public requests go through GetMoveAction,
 * which keeps a running action of the wanted type or swaps in a new one, and then hand it their
 * target. ComMovement.UpdateFrame calls UpdateAction before it moves the entity, so what the
 * action decides takes effect in the same frame.
 */
namespace Skirmish.Battle;

/// <content>
/// Actions, which steer the entity over many frames. Requesting the type of action that is already running only changes its target. Some
/// actions ignore some of the parameters.
/// </content>
public partial class ComMovement
{
    public IMoveAction? MoveAction { get; private set; }

    /// <summary>Returns the running action if it is a <typeparamref name="T"/>. Otherwise replaces it with a new one.</summary>
    public T GetMoveAction<T>()
        where T : class, IMoveAction, new()
    {
        // A finished action still matches until UpdateAction recycles it, and InitAction does not
        // run again. The target call that follows has to revive it, as GoalMoveAction does by
        // clearing Finished.
        if (MoveAction is T running)
            return running;

        // Must come before the assignment below: RecycleAction clears MoveAction and would
        // otherwise throw away the new action.
        RecycleAction();
        var action = ObjectPool<T>.DefaultAlloc();
        MoveAction = action;
        action.InitAction(this);
        return action;
    }

    public void PathFindingToTarget(Entity target, long stopDist, int intervalMs, int dynIntervalMs, bool checkDangerouse) =>
        GetMoveAction<TargetMoveAction>().SetTarget(target, stopDist, dynIntervalMs, checkDangerouse);

    /// <summary>
    /// A fixed point has no dynamic interval to pass on, so 5000 goes where the entity overload
    /// passes dynIntervalMs.
    /// </summary>
    public void PathFindingToTarget(Vector2d pos, long stopDist, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<TargetMoveAction>().SetTarget(pos, stopDist, 5000, checkDangerouse);

    public void PatrolAround(Entity target, long minRadius, long maxRadius, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<PatrolMoveAction>().SetTarget(target, minRadius, maxRadius, intervalMs, checkDangerouse);

    public void PatrolAround(Vector2d pos, long minRadius, long maxRadius, int intervalMs, bool checkDangerouse) =>
        GetMoveAction<PatrolMoveAction>().SetTarget(pos, minRadius, maxRadius, intervalMs, checkDangerouse);

    public void MoveObjToTarget(
        Entity obj, Entity target, long stopDist, int intervalMs, int dynIntervalMs, bool checkDangerouse) =>
        GetMoveAction<MoveObjPathMoveAction>().SetTarget(obj, target, stopDist, intervalMs, dynIntervalMs);

    public void PathMove(PathInfo path, long stopDist, long repathDist, bool checkDangerouse) =>
        GetMoveAction<PathMoveAction>().SetTarget(path, stopDist, repathDist);

    public void GridPathMove(GridPathInfo path, long stopDist, long repathDist, bool checkDangerouse) =>
        GetMoveAction<GridPathMoveAction>().SetTarget(path, stopDist, repathDist);

    /// <summary>The times are in frames.</summary>
    public void RandomMove(
        long maxRotSpeed, int moveTimeMin, int moveTimeMax, int stopTimeMin, int stopTimeMax, bool checkDangerous) =>
        GetMoveAction<RandomMoveAction>().Start(maxRotSpeed, moveTimeMin, moveTimeMax, stopTimeMin, stopTimeMax, checkDangerous);

    public void RandomTargetMove(long radius, int repathItvlMs, bool checkDangerours) =>
        GetMoveAction<RandomTargetMoveAction>().Start(radius, repathItvlMs);

    private void UpdateAction()
    {
        // An action that finishes during its UpdateFrame stays in MoveAction until the next call,
        // so other code can still see it as finished for that time.
        if (MoveAction is { Finished: true })
            RecycleAction();
        else
            MoveAction?.UpdateFrame();
    }

    private void RecycleAction()
    {
        // The property is cleared before Recycle runs. If recycling leads back to an order such as
        // StopMove, that order finds no action and cannot recycle the same one twice.
        var action = MoveAction;
        MoveAction = null;
        action?.Recycle();
    }
}
