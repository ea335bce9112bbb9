/*
 * Plans two routes that depend on each other: one takes the object to the target, the other takes
 * the entity to a point behind the object. Each frame checks the object's route first, derives the
 * push point from its next corner, and then either replans the entity's route or follows it. Once
 * the entity's own corners are used up, it walks at the object itself, and that contact does the
 * pushing. The action idles after InitAction until SetTarget starts it, and stops when the object
 * arrives or when the object or target is gone.
 */
namespace Skirmish.Battle;

/// <summary>Pushes an object to a target by walking against it from behind.</summary>
public sealed class MoveObjPathMoveAction : MoveAction<MoveObjPathMoveAction>
{
    // As a raw squared distance. The object takes wider corners than walking entities do.
    private const long ObjCornerReach = 1_000_000_000_000;

    private readonly PosTarget _target = new();
    private readonly CellPath _objRoute = new();
    private PoolObjectHandle<Entity> _obj;
    private long _stopDistance;
    private int _repathIntervalFrame;
    private int _dynRepathIntervalFrame;

    private Vector2d _objPos;
    private Vector2d _targetPos;
    private int _objWaitFrame;
    private bool _objNeedRepath;

    /// <summary>The destination of the entity's own path.</summary>
    private Vector2d _moveTargetPos;
    private int _waitFrame;
    /// <summary>
    /// Compared with _waitFrame, so it is a number of frames since the last plan and not an
    /// absolute frame.
    /// </summary>
    private int _nextDynRepathFrame;
    private bool _needRepath;

    public override void InitAction(ComMovement move)
    {
        base.InitAction(move);
        _objWaitFrame = 0;
        _waitFrame = 0;
        _nextDynRepathFrame = 0;
        Finished = true;
    }

    /// <summary>
    /// Can be called repeatedly: for the same object and target only the settings change, while
    /// routes and counters stay.
    /// </summary>
    public void SetTarget(Entity obj, Entity target, long stopDist, int repathIntervalMs, int dynRepathIntervalMs)
    {
        Configure(stopDist, repathIntervalMs, dynRepathIntervalMs);
        if (_obj.Value == obj && _target.CheckEqual(target))
            return;

        _target.Set(target);
        Restart(obj);
    }

    public void SetTarget(Entity obj, Vector2d target, long stopDist, int repathIntervalMs, int dynRepathIntervalMs)
    {
        Configure(stopDist, repathIntervalMs, dynRepathIntervalMs);
        if (_obj.Value == obj && _target.CheckEqual(target))
            return;

        _target.Set(target);
        Restart(obj);
    }

    public override void UpdateFrame()
    {
        if (Finished)
            return;

        var obj = _obj.Value;
        if (obj == null || !_target.Valid || HasArrived(obj))
        {
            StopAction();
            return;
        }

        _objWaitFrame++;
        if (ObjNeedsRepath(obj))
            RepathObj(obj);

        var pushPoint = FindPushPoint(obj);
        _waitFrame++;

        // Keep the last movement order in the frame in which a new path is found.
        if (NeedsRepath(pushPoint))
            Repath(pushPoint);
        else
            Follow(obj.Transform2D.Pos);
    }

    protected override void Clear()
    {
        base.Clear();
        _objRoute.Clear();
        // StopAction also comes through here, so a later SetTarget with the same object and target
        // is seen as new and starts again.
        _target.Reset();
        _obj = default;
    }

    private void Configure(long stopDist, int repathIntervalMs, int dynRepathIntervalMs)
    {
        _stopDistance = stopDist;
        _repathIntervalFrame = ToFrames(repathIntervalMs);
        _dynRepathIntervalFrame = ToFrames(dynRepathIntervalMs);
    }

    private void Restart(Entity obj)
    {
        _obj = obj;
        _objNeedRepath = true;
        _needRepath = true;
        Finished = false;
    }

    /// <summary>
    /// Measures from the object, not from the entity that pushes it.
    /// </summary>
    private bool HasArrived(Entity obj) =>
        obj.Transform2D.Pos.SqrDistance(_target.CurrentPos) <= FixedMath.FixSquare(_stopDistance);

    /// <summary>
    /// A restart replans at once. Otherwise the interval must have passed and one end must have
    /// moved at least one unit since the last plan.
    /// </summary>
    private bool ObjNeedsRepath(Entity obj) => _objNeedRepath
        || _objWaitFrame > _dynRepathIntervalFrame
        && (HasMoved(_objPos, obj.Transform2D.Pos) || HasMoved(_targetPos, _target.CurrentPos));

    private static bool HasMoved(Vector2d old, Vector2d pos) => pos.SqrDistance(old) >= FixedMath.One;

    private void RepathObj(Entity obj)
    {
        _objPos = obj.Transform2D.Pos;
        _targetPos = _target.CurrentPos;
        _objRoute.Plan(Map, _objPos, _targetPos);
        _objWaitFrame = 0;
        _objNeedRepath = false;
        // A new object route can change the heading, so the entity's route to the old push point
        // is dropped in the same frame.
        _needRepath = true;
    }

    /// <summary>
    /// A point behind the object, opposite to the direction in which it must move. If the entity is beside or in front of the object,
    /// returns a point further away, which leads around it.
    /// </summary>
    private Vector2d FindPushPoint(Entity obj)
    {
        var objPos = obj.Transform2D.Pos;
        var heading = (_objRoute.Next(objPos, ObjCornerReach, _targetPos) - objPos).Normalized;
        var side = (Pos - objPos).Normalized;
        var objRadius = obj.Physics2D!.Radius;
        var radius = Move.Entity.Physics2D!.Radius;
        // A negative dot product means the entity is behind the object. With both radii 0.5 it
        // then aims 0.95 behind the centre, just inside the contact distance of 1, to keep
        // pressing. If the object must go right and the entity is above it, the point is 2 away to
        // the upper left, so the entity rounds the object on its own side.
        return heading.Dot(side) < 0
            ? objPos - heading.FixMul(objRadius + radius * 9 / 10)
            : objPos - (heading - side).Normalized.FixMul(2 * (objRadius + radius));
    }

    /// <summary>
    /// Replans at the regular interval in any case, and earlier only if the push point has drifted
    /// by more than one unit.
    /// </summary>
    private bool NeedsRepath(Vector2d pushPoint) => _needRepath
        || _waitFrame > _repathIntervalFrame
        || _waitFrame > _nextDynRepathFrame && pushPoint.Distance(_moveTargetPos) > FixedMath.One;

    private void Repath(Vector2d pushPoint)
    {
        _moveTargetPos = pushPoint;
        Route.Plan(Map, Pos, pushPoint);
        _waitFrame = 0;
        // Varies the wait between half and double the interval: 10 frames give about 5 to 20.
        _nextDynRepathFrame = Random.NextInt(_dynRepathIntervalFrame / 2, _dynRepathIntervalFrame * 2);
        _needRepath = false;
    }
}
