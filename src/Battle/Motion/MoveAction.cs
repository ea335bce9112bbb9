namespace Skirmish.Battle;

/// <summary>Base class of the movement actions, with path following.</summary>
public abstract class MoveAction<T> : IMoveAction
    where T : MoveAction<T>, new()
{
    protected ComMovement Move { get; private set; } = null!;
    protected Map Map { get; private set; } = null!;
    protected CellPath Route { get; } = new();

    public virtual bool Finished { get; protected set; }

    protected Vector2d Pos => Move.Entity.Transform2D.Pos;
    protected int CurrentFrame => Move.FrameSynchr.CurrentFrame;
    protected FastRandom Random => Move.Entity.GameContext.Random;

    /// <summary>True if the entity touches an obstacle or another unit, so that it may be stuck.</summary>
    protected bool IsObstructed =>
        Move.Entity.Physics2D is { } body && body.MainCollider.HasContract((uint)(PhysicsLayer.Block | PhysicsLayer.Unit));

    private long Radius => Move.Entity.Physics2D?.Radius ?? 0;

    public virtual void InitAction(ComMovement move)
    {
        Move = move;
        Map = move.Entity.GameContext.Map;
        Finished = false;
        Clear();
    }

    public void Recycle()
    {
        Clear();
        Move = null!;
        Map = null!;
        ObjectPool<T>.DefaultRecycle((T)this);
    }

    public void StopAction()
    {
        Clear();
        Finished = true;
        Move.InternalStopMove();
    }

    public abstract void UpdateFrame();

    /// <summary>Clears the target and the path.</summary>
    protected virtual void Clear() => Route.Clear();

    /// <summary>Finds a new path. Called when the current one is blocked.</summary>
    protected virtual void Repath()
    {
    }

    protected int ToFrames(int ms) => ms / Move.FrameSynchr.MsPerFrame;

    /// <summary>Moves to the next corner of the path, or to <paramref name="end"/> if none is left.</summary>
    protected void Follow(Vector2d end) => Move.InternalMoveToPosition(Route.Next(Pos, CellPath.CornerReach, end));

    /// <summary>
    /// Like <see cref="Follow"/>, but checks the cells ahead for obstacles and dangers. A new path takes effect in the next frame.
    /// </summary>
    protected void FollowWithChecks(Vector2d end, bool checkDangerous)
    {
        var obstacle = FindBlockingObstacle();
        var point = Route.Next(Pos, obstacle == null ? CellPath.CornerReach : Radius * Radius, end);
        if (IsBlockedAhead(point))
            Repath();

        if (checkDangerous && LeadsIntoDanger(point))
            Move.InternalStopMove();
        else
            Move.InternalMoveToPosition(obstacle == null ? point : GetDetourPoint(obstacle, point));
    }

    /// <summary>
    /// Paths run through the centres of cells, so an entity that is wider than a cell can get stuck at an obstacle beside its path. Returns
    /// that obstacle, or null if the entity is not stuck.
    /// </summary>
    private SimCollider? FindBlockingObstacle()
    {
        if (Radius <= FixedMath.Half || Move.Entity.Transform2D.LastFrameVelocity.SqrMagnitude() > FixedMath.FixSquare(Move.Speed / 4))
            return null;

        foreach (var contact in Move.Entity.Physics2D!.MainCollider.CollisionList)
        {
            if (contact.Pair.InCollision && (contact.Other.Mask & (uint)PhysicsLayer.Block) != 0)
                return contact.Other;
        }

        return null;
    }

    /// <summary>Returns a point towards the given one, but shifted sideways, away from the obstacle.</summary>
    private Vector2d GetDetourPoint(SimCollider obstacle, Vector2d point)
    {
        var dir = (point - Pos).Normalized;
        var away = Pos - obstacle.Pos;
        return Pos + dir + away - dir.FixMul(away.Dot(dir));
    }

    private bool IsBlockedAhead(Vector2d point)
    {
        var offset = point - Pos;
        if (offset.Magnitude() > FixedMath.One)
            point = Pos + offset.Normalized;

        var cell = FixedMathUtility.ToIntVec2(point);
        return !Map.GetGrid(cell.x, cell.y).CanPath;
    }

    // Entities that already stand in danger keep walking.
    private bool LeadsIntoDanger(Vector2d point)
    {
        var x = FixedMath.FixToInt(Pos.x);
        var y = FixedMath.FixToInt(Pos.y);
        var nextX = point.x <= Pos.x ? x - 1 : x + 1;
        var nextY = point.y <= Pos.y ? y - 1 : y + 1;
        return !Map.CheckGridDangerous(x, y)
            && (Map.CheckGridDangerous(nextX, y) || Map.CheckGridDangerous(x, nextY) || Map.CheckGridDangerous(nextX, nextY));
    }
}
