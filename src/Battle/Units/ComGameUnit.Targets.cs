namespace Skirmish.Battle;

/// <content>Target selection and automatic fighting.</content>
public partial class ComGameUnit
{
    private const int ChaseIntervalMs = 2000;

    // Without a minimum interval, a unit that is blocked by a corner would search a new path at every step, and turn back and forth.
    private const int ChaseDynIntervalMs = 500;

    /// <summary>The distance at which the destination of a path counts as reached.</summary>
    protected const long PathStopDist = 100_000;

    /// <summary>The distance at which the other nodes of a path count as reached.</summary>
    protected const long PathRepathDist = 2_000_000;

    /// <summary>The current target of the AI.</summary>
    public PoolObjectHandle<ComGameUnit> CurrentAttackTarget;

    /// <summary>A target that is forced by skills or buffs.</summary>
    public PoolObjectHandle<ComGameUnit> LockTarget;

    private readonly Func<Entity, int, int> _priorityEnemyFilter;
    private readonly Predicate<Entity> _enemyFilter;

    /// <summary>The distance within which the unit finds targets.</summary>
    protected virtual long TargetFindRadius => StationaryWeapon?.CastDistance ?? ViewDistance;

    /// <summary>The distance beyond which the unit loses its target.</summary>
    protected virtual long TargetLoseRadius => StationaryWeapon?.CastDistance ?? ViewDistance + UnitMeta.TargetTraceDist;

    private long ViewDistance => Entity.Attr.GetAttrValue(AttrType.ViewDistance);

    /// <summary>The weapon, if the unit cannot chase targets. Its range then replaces the view distance.</summary>
    private Weapon? StationaryWeapon =>
        UnitMeta.TargetTraceDist <= 0 || Entity.Movable == null ? Entity.WeaponCtrl?.CurrentWeapon : null;

    /// <summary>
    /// Checks whether the unit can select the target: it must be selectable, visible to the team and to the unit, and match the record's
    /// filter.
    /// </summary>
    public bool CheckSelection(Entity? target) =>
        target != null
        && !target.Abnormity.Check(EntityAbnormityType.ForbidSelection)
        && target.IsVisableForCamp(Entity.CampId)
        && CheckInView(target.Transform2D.Pos)
        && TargetFilter.Check(UnitMeta.EnemyFilter, Entity.GameContext, Entity, target);

    /// <summary>Like <see cref="CheckSelection"/>, but ignores the visibility for the team and the record's filter.</summary>
    public bool CheckSelectionIgnoreLayer(Entity? target) =>
        target != null
        && !target.Abnormity.Check(EntityAbnormityType.ForbidSelection)
        && CheckInView(target.Transform2D.Pos);

    /// <summary>Returns the nearest of the enemies with the highest priority.</summary>
    public virtual ComGameUnit? FindNearestEnemyUnit(Vector2d center, long radius) =>
        Entity.GameContext.CollisionMgr.FindNearestObjectIncircle(
            center, radius, (int)Entity.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit, _priorityEnemyFilter)?.Unit;

    public virtual ComGameUnit? FindRandomEnemyUnit(Vector2d center, long radius) =>
        Entity.GameContext.CollisionMgr.FindRandomObjectInCircle(
            center, radius, (int)Entity.CampId, CampCheckType.EnemyCamp, (uint)PhysicsLayer.Unit,
            Entity.GameContext.Random.NextRandom(), _enemyFilter)?.Unit;

    /// <summary>Returns the priority of the entity, or -1 if it is no valid target.</summary>
    protected virtual int PriorityEnemyFilter(Entity ent, int minPriority)
    {
        if (!IsLivingEnemy(ent))
            return -1;

        var priority = GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, UnitMeta.Sri);
        return priority >= minPriority && CheckSelection(ent) ? priority : -1;
    }

    protected virtual bool EnenyFilter(Entity ent) => IsLivingEnemy(ent) && CheckSelection(ent);

    private bool IsLivingEnemy(Entity ent) => ent.CampId != Entity.CampId && ent.Unit is { IsAlive: true };

    /// <summary>Returns the forced target, or the current one if it is still valid, or else a new one. Null if there is none.</summary>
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

    /// <summary>Checks whether the current target can still be selected.</summary>
    protected virtual bool CanKeepSelecting(Entity target) => CheckSelection(target);

    protected void Fight(ComGameUnit? target)
    {
        CurrentAttackTarget = target;
        ChangeAiState(AiState.Attack);
    }

    /// <summary>Fires. A unit that may chase and cannot hit the target from here moves towards it instead.</summary>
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

    /// <summary>The distance between the centers when both touch. For wide targets it is larger than the range of a melee weapon.</summary>
    private long DistanceAtSide(Entity target) =>
        (Entity.Physics2D?.Radius ?? 0) + (target.Physics2D?.Radius ?? 0) + PathStopDist;

    protected bool IsWithin(Entity target, long distance) =>
        target.Transform2D.Pos.SqrDistance(Entity.Transform2D.Pos) <= FixedMath.FixSquare(FixedMath.Max(0, distance));

    protected void Chase(Entity target, long stopDist) =>
        Move?.PathFindingToTarget(target, stopDist, ChaseIntervalMs, ChaseDynIntervalMs, false);
}
