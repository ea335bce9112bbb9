/*
 * Lets an agent's tree read positions and order movement. Entity ids are resolved with Find, and
 * orders then go to the movement component; if either is missing, nothing happens. Patrol is the
 * common end of the operations that circle a target, which differ in how they derive distances and
 * the interval from the agent's level or the weapons. Apart from PathFindingToTarget_Continue,
 * move orders report nothing back, so a tree has to check distances itself.
 */
namespace Skirmish.Battle;

/// <content>Positions and movement. Only entities with a <see cref="ComMovement"/> can be moved.</content>
public partial class EntityAgent
{
    // How often a path is updated if its target moves, on average.
    private const int DynItvlMs = 1200;
    private const int BornPointItvlMs = 2000;

    // Better agents look for a new position more often.
    private int PatrolItvlMs => 2000 - AgentLevel * 1350 / 10;

    [AgentOperation] public Vector2d GetPos() => Pos;
    [AgentOperation] public void SetPos(Vector2d pos, TransformType type) => Entity?.Transform2D.SetPosition(pos, type, null);
    [AgentOperation] public Vector2d GetDirection() => Entity?.Transform2D.Direction ?? Vector2d.Zero;
    [AgentOperation] public void SetDirection(Vector2d dir) => Entity?.Transform2D.SetDirection(dir, null);
    [AgentOperation] public Vector2d GetEntityPos(uint entityId) => Find(entityId)?.Transform2D.Pos ?? Vector2d.Zero;
    /// <summary>
    /// A missing entity also gives 0, the same as one at the agent's own position.
    /// </summary>
    [AgentOperation] public long GetEntityDistance(uint entityId) => Find(entityId) is { } target ? DistanceTo(target) : 0;
    [AgentOperation] public Vector2d GetMovingDir() => Entity?.Movable?.MovingDir ?? Vector2d.Zero;

    [AgentOperation] public void MoveDirection(Vector2d dir) => Move?.MoveDirection(dir);
    [AgentOperation] public void MovePosition(Vector2d pos) => Move?.MoveToPosition(pos);
    [AgentOperation] public void StopMove() => Move?.StopMove();
    [AgentOperation] public void RandomMove() => Move?.AiRandomMove();

    [AgentOperation]
    public void MoveTarget(uint targeEntId)
    {
        if (Find(targeEntId) is { } target)
            Move?.MoveToTarget(target);
    }

    [AgentOperation]
    public void LeaveTarget(uint targeEntId)
    {
        // The vector from the target to the agent points directly away from the target.
        if (Find(targeEntId) is { } target)
            Move?.MoveDirection(Pos - target.Transform2D.Pos);
    }

    [AgentOperation]
    public void PathFindingToTarget(uint targeEntId, long stopDist, int intervalMs)
    {
        if (Find(targeEntId) is { } target)
            Move?.PathFindingToTarget(target, stopDist, intervalMs, DynItvlMs, true);
    }

    /// <summary>Returns Running until the entity arrives, then Success.</summary>
    [AgentOperation]
    public AgentStatus PathFindingToTarget_Continue(uint targeEntId, long stopDist, int intervalMs)
    {
        // Fails if the entity cannot move or the target is gone, so a tree does not wait forever
        // for a vanished target.
        if (Move is not { } move || Find(targeEntId) is not { } target)
            return AgentStatus.Failure;

        // Exactly stopDist counts as arrived. While farther away, the order is given again on each
        // call, so the tree has to keep calling until the status changes.
        if (DistanceTo(target) > stopDist)
        {
            move.PathFindingToTarget(target, stopDist, intervalMs, DynItvlMs, true);
            return AgentStatus.Running;
        }
        move.StopMove();
        return AgentStatus.Success;
    }

    [AgentOperation]
    public void PathFindingToPos(Vector2d pos, long stopDist, int intervalMs) => Move?.PathFindingToTarget(pos, stopDist, intervalMs, true);

    [AgentOperation]
    public void PathFindingToBornPoint() => PathFindingToPos(GetBornPointCenter(), FixedMath.Half, BornPointItvlMs);

    /// <summary>
    /// The inner limit is half the radius. The interval shrinks with the level: 3000 ms stays 3000
    /// at level 0 and becomes 1000 at level 10.
    /// </summary>
    [AgentOperation]
    public void PartrolAroundTarget(uint targeEntId, long radius, int intervalMs) =>
        Patrol(Find(targeEntId), radius / 2, radius, intervalMs * (30 - 2 * AgentLevel) / 30);

    [AgentOperation]
    public void PartrolAroundTarget2(uint targeEntId, long minRadius, long maxRadius) =>
        Patrol(Find(targeEntId), minRadius, maxRadius, PatrolItvlMs);

    /// <summary>
    /// Moves around the target, within range of the entity's own weapon. Stays out of the target's range if that is shorter.
    /// </summary>
    [AgentOperation]
    public void PartrolAroundAttackTarget(uint targeEntId)
    {
        if (Find(targeEntId) is not { } target)
            return;

        // Without a weapon, 5 units are assumed. Against targets that are not player units, 5
        // units are also the maximum.
        var ownRange = Weapon?.CastDistance ?? 5 * FixedMath.One;
        if (target.Unit is not ComPlayerUnit)
            ownRange = Math.Min(ownRange, 5 * FixedMath.One);
        var enemyRange = target.WeaponCtrl?.CurrentWeapon?.CastDistance ?? 0;
        // With an own range of 8 and an enemy range of 5, the agent stays between 5 and 8 units
        // away. With 6 and 5, the inner limit is 4, which keeps a band 2 units wide. The outer Max
        // prevents a negative limit for ranges under 2 units.
        Patrol(target, enemyRange > ownRange ? 0 : Math.Max(0, Math.Min(enemyRange, ownRange - 2 * FixedMath.One)), ownRange, PatrolItvlMs);
    }

    /// <summary>
    /// Accepts null so that callers can pass on the result of a lookup unchecked.
    /// </summary>
    private void Patrol(Entity? target, long minDist, long maxDist, int itvlMs)
    {
        if (target != null)
            Move?.PatrolAround(target, minDist, maxDist, itvlMs, true);
    }

    private long DistanceTo(Entity target) => target.Transform2D.Pos.Distance(Pos);
}
