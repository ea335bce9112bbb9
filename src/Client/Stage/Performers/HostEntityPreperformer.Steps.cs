namespace Skirmish.Client;

/// <content>Calculates one step per rendered frame, with the movement rules of the simulation.</content>
public sealed partial class HostEntityPreperformer
{
    private const int MaxStepFrames = 10;
    // Collisions are ignored for this number of simulation frames after a warp.
    private const int FramesAfterWarp = 3;
    // Limit of <c>_sumMistake</c>. Above it, the fighter jumps to the simulated position.
    private const int MaxError = 8000;
    // Directions are rounded. So the part of a step along a wall only counts if it is at least this fraction (1/50) of the step.
    private const int MinSlideFraction = 50;
    private const long UnreachableDistance = 100 * FixedMath.One;

    private readonly Predicate<SimCollider> _isNotSelf;
    private readonly List<ShortVec2> _path = [];

    public void Update()
    {
        if (!IsValid || !CtrlEntity.IsActiveEntity() || CtrlEntity.GameContext is not { Finished: false, FrameSynchr: var synchr })
            return;

        if (synchr.IsSpeedUpMode)
        {
            Pos = CtrlEntity.Transform2D.Pos;
            MoveDir = CtrlEntity.Transform2D.Direction;
            _sumMistake = 0;
            return;
        }

        var ms = Math.Min((int)(Clock.Scale * synchr.MsPerFrame * MaxStepFrames), ToMs(Clock.Time) - ToMs(Clock.Time - Clock.DeltaTime));
        Move(CtrlEntity, ms);
        Pos = CtrlEntity.TerrainHandler?.ComputePos(Pos) ?? Pos;
        StayInLockedHome(CtrlEntity);
        CorrectPosition(CtrlEntity, ms);
    }

    // Round the absolute time and not the step, so that rounding errors do not add up.
    private static int ToMs(double seconds) => (int)Math.Round(seconds * 1000);

    private void Move(Entity entity, int ms)
    {
        if (entity.Movable is not ComMovement movement)
            return;

        var step = movement.ComputeMoveInput(MoveDir, ms);
        if (entity.Physics2D is not { IsColliderEnable: true } body || GameStuff.CurrentFrame - _lastWarpFrame < FramesAfterWarp)
            Pos += step;
        else
            Pos = StayOnMap(Pos + Slide(entity, body, step), body.Radius, entity.GameContext.Map);
    }

    /// <summary>Calculates the step including collisions. Movement that is blocked by a wall continues along the wall.</summary>
    private Vector2d Slide(Entity entity, ComPhysics2D body, Vector2d step)
    {
        TestCollision(entity, body, Pos + step, out var push, out var wallMin, out var wallMax);
        var pushed = step + push;
        var wall = wallMin + wallMax;
        var freeStep = new Vector2d(
            IsBlocked(step.x, wall.x, wallMin.x, wallMax.x) ? 0 : step.x,
            IsBlocked(step.y, wall.y, wallMin.y, wallMax.y) ? 0 : step.y);
        if (!IsSmallPart(freeStep.Magnitude(), step))
            return pushed + freeStep.Normalized.FixMul(step.Magnitude() - pushed.Magnitude());

        return wall.IsZero() ? pushed : pushed + SlipPastCorner(entity, body, step);
    }

    /// <summary>
    /// In the simulation, fighters enter walls a little before they are pushed out, so a corner pushes them aside instead of stopping them.
    /// Returns this step to the side, or zero if there is no corner.
    /// </summary>
    private Vector2d SlipPastCorner(Entity entity, ComPhysics2D body, Vector2d step)
    {
        TestCollision(entity, body, Pos + step.GetNormalizeTo(body.Radius), out _, out var wallMin, out var wallMax);
        var aside = wallMin + wallMax;
        var isAside = IsSmallPart(Math.Abs(aside.Dot(step.Normalized)), aside);
        return isAside ? aside.Normalized.FixMul(Math.Min(aside.Magnitude(), step.Magnitude())) : Vector2d.Zero;
    }

    private void TestCollision(
        Entity entity, ComPhysics2D body, Vector2d pos, out Vector2d push, out Vector2d wallMin, out Vector2d wallMax)
    {
        var collider = body.MainCollider;
        entity.GameContext.CollisionMgr.TestCollision(
            pos, body.Radius, out var pushMin, out var pushMax, out wallMin, out wallMax,
            (int)entity.CampId, body.Meta.Cct, collider.CMask, collider.TargetCMask, _isNotSelf);
        push = pushMin + pushMax;
    }

    private static bool IsSmallPart(long length, Vector2d whole) => length * MinSlideFraction <= whole.Magnitude();

    /// <summary>True if a wall blocks the movement. Walls on both sides cancel each other out.</summary>
    private static bool IsBlocked(long step, long wall, long min, long max) =>
        Math.Sign(step) * Math.Sign(wall) < 0 && !(min < 0 && max > 0);

    private static Vector2d StayOnMap(Vector2d pos, long radius, Map map) => Vector2d.Clamp(
        pos, new(radius, radius), new(FixedMath.IntToFix(map.Width) - radius, FixedMath.IntToFix(map.Height) - radius));

    private void StayInLockedHome(Entity entity)
    {
        if (entity is { Physics2D: { } body } && entity.GameContext.Map.GetBornPoint(entity.CampId) is { Locked: true } home)
            Pos = home.ComputeLock(Pos, body.Radius);
    }

    /// <summary>Moves the prediction toward the simulated position. If the difference stays large for too long, jumps there.</summary>
    private void CorrectPosition(Entity entity, int ms)
    {
        var target = entity.Transform2D.Pos;
        var straight = (target - Pos).Magnitude();
        if (straight < FixedMath.Half)
        {
            _sumMistake = 0;
            return;
        }

        var distance = GetPathLength(entity.GameContext.Map, target, straight, out var dir);
        var speed = entity.Attr.GetAttrValue(AttrType.MoveSpeed);
        var tolerance = Math.Max(speed, 2 * FixedMath.One);
        if (distance <= tolerance)
        {
            _sumMistake = Math.Max(0, _sumMistake - 20 * ms);
            return;
        }

        _sumMistake += (int)Math.Min(distance * ms / tolerance, ms * 10);
        if (_sumMistake <= MaxError)
        {
            Pos += dir.FixMul(speed * entity.GameContext.FrameSynchr.MsPerFrame / 8000);
            return;
        }

        Pos = target;
        _sumMistake = 0;
        if (BattleInput.HasInstance)
            BattleInput.Instance.SendMoveCommand(resend: false);
    }

    /// <summary>Returns the length of the path to the target around obstacles, and its initial direction.</summary>
    private long GetPathLength(Map map, Vector2d target, long straight, out Vector2d dir)
    {
        dir = (target - Pos).Normalized;
        var (from, to) = (FixedMathUtility.ToShortVec2(Pos), FixedMathUtility.ToShortVec2(target));
        if (from == to)
            return straight;

        map.Gpf.FindPath(from, to, _path);
        if (_path.Count == 0)
            return UnreachableDistance;

        dir = (FixedMathUtility.ToVector2D(_path[0]) - FixedMathUtility.ToVector2D(from)).Normalized;
        var length = 0L;
        foreach (var corner in _path)
        {
            length += Length(from, corner);
            from = corner;
        }
        return Math.Max(straight, length + Length(from, to));
    }

    private static long Length(ShortVec2 from, ShortVec2 to) =>
        (FixedMathUtility.ToVector2D(to) - FixedMathUtility.ToVector2D(from)).Magnitude();
}
