/*
 * Answers an agent tree's questions about spawn areas and mode goals, and turns its mode orders
 * into movement. Operations for a certain mode test the type of the entity's context first and
 * fall back to a default if it does not match, so a tree can call them in any battle. The camp id
 * picks the flag or goal that is meant. Orders go to the movement component, directly or through
 * Patrol and PathFindingToPos, and no state is kept here between calls.
 */
namespace Skirmish.Battle;

/// <content>Spawn areas and the goals of each mode. Operations for other modes do nothing.</content>
public partial class EntityAgent
{
    private const long StopDistance = FixedMath.One / 100;
    private const long PatrolRadius = 4 * FixedMath.One;
    private const long MinAreaRadius = 2 * FixedMath.One;

    private FlagModeContext? Flags => Context as FlagModeContext;
    private Entity? OwnFlag => Flags?.GetFlag(GetCampID());

    // Odd ids stand for the first camp, and even ids for the second, so the next id is always the opponent's.
    private Entity? EnemyFlag => Flags?.GetFlag(GetCampID() + 1);

    [AgentOperation] public bool CheckHasBornPoint() => Context?.Map.HasBornPoint(GetCampID()) == true;
    [AgentOperation] public Vector2d GetBornPointCenter() => Context?.Map.GetBornPointCenter(GetCampID()) ?? Vector2d.Zero;

    /// <summary>True while the camp's own spawn area is locked.</summary>
    [AgentOperation] public bool IsMapLocked() => Context?.Map.GetBornPoint(GetCampID()) is { Locked: true };

    /// <summary>
    /// The context supplies target, radius and priority together. The result depends on the target
    /// alone, so it is false without one even if the context filled in a radius or priority.
    /// </summary>
    public bool GetGameTargetInfo(out uint outEntId, out long outRadius, out int outPriority)
    {
        (outEntId, outRadius, outPriority) = (0, 0, 0);
        if (Entity == null)
            return false;

        Context!.GetGameTargetInfo(Entity, out var target, out outRadius, out outPriority);
        outEntId = target?.ID ?? 0;
        return outEntId != 0;
    }

    /// <summary>
    /// This and the next two operations each repeat the whole lookup and return 0 without a target.
    /// </summary>
    [AgentOperation] public uint GetGameTargetEntity() => GetGameTargetInfo(out var id, out _, out _) ? id : 0;
    [AgentOperation] public long GetGameTargetRadius() => GetGameTargetInfo(out _, out var radius, out _) ? radius : 0;
    [AgentOperation] public int GetGameTargetPriority() => GetGameTargetInfo(out _, out _, out var priority) ? priority : 0;

    [AgentOperation] public bool UserModeSkill() => Entity != null && Context is IModeSkillAi mode && mode.UserModeSkill(Entity);

    [AgentOperation]
    public bool MoveFootball()
    {
        if (Context is not FootballModeContext mode || Move is not { } move)
            return false;

        if (mode.Ball is not { } ball)
            move.PatrolAround(mode.Map.GetCenterPos(), 2000, PatrolRadius, 500, true);
        else if (mode.GetGoal(GetCampID() + 1) is { } goal)
            move.MoveObjToTarget(ball, goal, StopDistance, 2000, 500, true);
        else
            return false;
        return true;
    }

    /// <summary>Returns true only while there is no ball.</summary>
    [AgentOperation]
    public bool MoveRugby()
    {
        if (Context is not RugbyModeContext mode || Move is not { } move)
            return false;

        // The cases build on each other: without a ball, wait near the centre; if the ball is not
        // held by this entity, stay within 4 units of it; otherwise carry it to the goal of the
        // other camp.
        if (mode.Ball is not { } ball)
            move.PatrolAround(mode.Map.GetCenterPos(), 0, PatrolRadius, 500, true);
        else if (ball.GetOwnerEntity() != Entity)
            move.PatrolAround(ball, 0, PatrolRadius, 1000, true);
        else if (mode.GetGoal(GetCampID() + 1) is { } goal)
            move.PathFindingToTarget(goal, FixedMath.One / 10, 1000, 3000, false);
        // False does not mean that no move was ordered, since it is also returned while following
        // or carrying the ball.
        return mode.Ball == null;
    }

    /// <summary>
    /// Counts as in base outside flag modes and for a camp without a flag base.
    /// </summary>
    [AgentOperation] public bool CheckSeflCampFlagInBase() => Flags?.GetFlagBase(GetCampID())?.IsFlagInBase ?? true;
    [AgentOperation] public bool CheckSeflCampFlagRobbed() => OwnFlag is not { } flag || flag.DirectOwner != null;
    [AgentOperation] public void ProtectSelfCampFlag() => Patrol(OwnFlag, StopDistance, 3 * FixedMath.One, 1000);
    /// <summary>
    /// 0 also stands for a missing flag, here and for the enemy flag.
    /// </summary>
    [AgentOperation] public long GetSelfFlagDistance() => OwnFlag is { } flag ? DistanceTo(flag) : 0;
    [AgentOperation] public long GetEnemyFlagDistance() => EnemyFlag is { } flag ? DistanceTo(flag) : 0;
    /// <summary>
    /// The entity check is needed: without an entity there is no flag either, and comparing the
    /// missing owner with the missing entity would give true.
    /// </summary>
    [AgentOperation] public bool HasEnemyFlag() => Entity != null && EnemyFlag?.DirectOwner == Entity;
    [AgentOperation] public bool IsEnemyFlagRobbed() => EnemyFlag?.DirectOwner != null;

    [AgentOperation]
    public void RobEnemyCampFlag()
    {
        if (EnemyFlag is not { } flag)
            return;

        // A flag that nobody holds is fetched. If another entity holds it, the agent stays within
        // 4 units of it. Once the agent holds it, it walks to where its own flag is at the moment,
        // and gets no order if that flag is missing.
        if (flag.DirectOwner == null)
            Move?.PathFindingToTarget(flag, StopDistance, 2000, DynItvlMs, true);
        else if (!HasEnemyFlag())
            Patrol(flag, StopDistance, PatrolRadius, 2000);
        else if (OwnFlag is { } ownFlag)
            Move?.PathFindingToTarget(ownFlag.Transform2D.Pos, StopDistance, 2000, true);
    }

    [AgentOperation] public int GetSafeFactor() => (Context as SurvivalModeContext)?.GetSafeFactor(Pos) ?? 100;

    /// <summary>
    /// Once the area's radius is 2 units or less, every position counts as inside.
    /// </summary>
    [AgentOperation]
    public bool CheckInSafeArea() => Context is SurvivalModeContext mode
        && (mode.CurRadius <= MinAreaRadius || IsWithin(mode.CurCenter, mode.CurRadius));

    /// <summary>Shortly before the safe area shrinks, a position halfway between the current and the next area is good enough.</summary>
    [AgentOperation]
    public bool CheckNeedMoveToSafeArea()
    {
        if (Context is not SurvivalModeContext mode)
            return false;

        // At level 5 the halfway area applies during the last 15 seconds before shrinking. With
        // radii of 20 now and 10 next, the radius checked is 15, around the midpoint of both
        // centres. Earlier than that, the next area itself is checked.
        var (center, radius) = mode.ReduceStartLeftTimeMs < 10_000 + AgentLevel * 1000
            ? (new Vector2d((mode.CurCenter.x + mode.DestCenter.x) / 2, (mode.CurCenter.y + mode.DestCenter.y) / 2),
                (mode.CurRadius + mode.DestRadius) / 2)
            : (mode.DestCenter, mode.DestRadius);
        // Very small areas are not worth a move, which matches CheckInSafeArea.
        return radius > MinAreaRadius && !IsWithin(center, radius);
    }

    [AgentOperation]
    public void MoveToSafeArea()
    {
        if (Context is SurvivalModeContext mode)
            PathFindingToPos(mode.DestCenter, MinAreaRadius, 3000);
    }

    /// <summary>
    /// Compares each axis separately, so the area is a square: with radius 5, an offset of (4, 4)
    /// is within, although its distance is about 5.7.
    /// </summary>
    private bool IsWithin(Vector2d center, long radius) =>
        Math.Abs(Pos.x - center.x) <= radius && Math.Abs(Pos.y - center.y) <= radius;
}
