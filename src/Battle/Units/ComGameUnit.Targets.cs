namespace Skirmish.Battle;

/// <content>Whom the unit fights, and how it does so by itself.</content>
public partial class ComGameUnit
{
    private const int ChaseIntervalMs = 2000;

    /// <summary>Whoever thinks again with each step that a corner holds up turns to and fro there for ever.</summary>
    private const int ChaseDynIntervalMs = 500;

    /// <summary>How close a unit walks to its goal, and how far off its path it looks for the way again.</summary>
    protected const long PathStopDist = 100_000;
    protected const long PathRepathDist = 2_000_000;

    /// <summary>What the AI fights now.</summary>
    public PoolObjectHandle<ComGameUnit> CurrentAttackTarget;

    /// <summary>A target that skills and buffs force on the unit.</summary>
    public PoolObjectHandle<ComGameUnit> LockTarget;

    private readonly Func<Entity, int, int> _priorityEnemyFilter;
    private readonly Predicate<Entity> _enemyFilter;

    /// <summary>How far the unit looks for targets, and how far it lets them go.</summary>
    protected virtual long TargetFindRadius => StandingWeapon?.CastDistance ?? ViewDistance;
    protected virtual long TargetLoseRadius => StandingWeapon?.CastDistance ?? ViewDistance + UnitMeta.TargetTraceDist;

    private long ViewDistance => Entity.Attr.GetAttrValue(AttrType.ViewDistance);

    /// <summary>The weapon of a unit that cannot chase, for which only the reach counts.</summary>
    private Weapon? StandingWeapon =>
        UnitMeta.TargetTraceDist <= 0 || Entity.Movable == null ? Entity.WeaponCtrl?.CurrentWeapon : null;

    /// <summary>Whether the unit may choose the target: it stands open, the camp and the unit see it, the record allows it.</summary>
    public bool CheckSelection(Entity? target) =>
        target != null
        && !target.Abnormity.Check(EntityAbnormityType.ForbidSelection)
        && target.IsVisableForCamp(Entity.CampId)
        && CheckInView(target.Transform2D.Pos)
        && TargetFilter.Check(UnitMeta.EnemyFilter, Entity.GameContext, Entity, target);

    /// <summary>The same, whatever the camp sees and the record allows.</summary>
    public bool CheckSelectionIgnoreLayer(Entity? target) =>
        target != null
        && !target.Abnormity.Check(EntityAbnormityType.ForbidSelection)
        && CheckInView(target.Transform2D.Pos);

    /// <summary>The enemy of the highest priority, and the nearest of those.</summary>
    public virtual ComGameUnit? FindNearestEnemyUnit(Vector2d center, long radius) =>
        Entity.GameContext.CollisionMgr.FindNearestObjectIncircle(
            center, radius, (int)Entity.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit, _priorityEnemyFilter)?.Unit;

    public virtual ComGameUnit? FindRandomEnemyUnit(Vector2d center, long radius) =>
        Entity.GameContext.CollisionMgr.FindRandomObjectInCircle(
            center, radius, (int)Entity.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit,
            Entity.GameContext.Random.NextRandom(), _enemyFilter)?.Unit;

    /// <summary>The priority of a candidate, -1 for none.</summary>
    protected virtual int PriorityEnemyFilter(Entity ent, int minPriority)
    {
        if (!IsLivingEnemy(ent))
            return -1;

        var priority = GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, UnitMeta.Sri);
        return priority >= minPriority && CheckSelection(ent) ? priority : -1;
    }

    protected virtual bool EnenyFilter(Entity ent) => IsLivingEnemy(ent) && CheckSelection(ent);

    private bool IsLivingEnemy(Entity ent) => ent.CampId != Entity.CampId && ent.Unit is { IsAlive: true };

    /// <summary>The forced target, else the present one while it can be kept, else a new one; possibly none.</summary>
    protected ComGameUnit? RefreshAttackTarget(Vector2d center)
    {
        if (LockTarget.Value.IsLiving())
            CurrentAttackTarget = LockTarget;
        else if (!CanKeepTarget(CurrentAttackTarget, center))
            CurrentAttackTarget = SearchTarget(center);

        return CurrentAttackTarget;
    }

    protected virtual ComGameUnit? SearchTarget(Vector2d center) => FindNearestEnemyUnit(center, TargetFindRadius);

    private bool CanKeepTarget(ComGameUnit? target, Vector2d center) =>
        target.IsLiving() && CanKeepSelecting(target.Entity) && target.Entity.Transform2D.Pos.Distance(center) <= TargetLoseRadius;

    /// <summary>Whether a target that the unit fights may still be chosen.</summary>
    protected virtual bool CanKeepSelecting(Entity target) => CheckSelection(target);

    protected void Fight(ComGameUnit? target)
    {
        CurrentAttackTarget = target;
        ChangeAiState(AiState.Attack);
    }

    /// <summary>Shoots when the weapon reaches the target, else goes after it if it may.</summary>
    protected void AttackWithWeapon(ComWeaponCtrl weapons, Weapon weapon, Entity target, bool mayChase)
    {
        if (mayChase && !CanShoot(weapon, target))
        {
            weapons.IsPressed = false;
            Chase(target, PathStopDist);
            return;
        }

        weapons.WeaponDir = Vector2d.Zero;
        weapons.IsPressed = true;
        Move?.StopMove();
    }

    protected bool CanShoot(Weapon weapon, Entity target) =>
        CheckSelection(target)
        && IsWithin(target, FixedMath.Max(weapon.CastDistance, DistanceAtSide(target)))
        && weapon.CanAttakTargetAtCurrentPos(target);

    /// <summary>How near one comes to the middle of the target. Some are so wide that it is farther than a weapon reaches.</summary>
    private long DistanceAtSide(Entity target) =>
        (Entity.Physics2D?.Radius ?? 0) + (target.Physics2D?.Radius ?? 0) + PathStopDist;

    protected bool IsWithin(Entity target, long distance) =>
        target.Transform2D.Pos.SqrDistance(Entity.Transform2D.Pos) <= FixedMath.FixSquare(FixedMath.Max(0, distance));

    protected void Chase(Entity target, long stopDist) =>
        Move?.PathFindingToTarget(target, stopDist, ChaseIntervalMs, ChaseDynIntervalMs, false);
}
