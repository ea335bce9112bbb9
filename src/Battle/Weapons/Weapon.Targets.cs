namespace Skirmish.Battle;

/// <content>Target selection.</content>
public partial class Weapon
{
    private readonly Func<Entity, int, int> _nearestFilter;
    private readonly Predicate<Entity> _anyFilter;
    private PoolObjectHandle<Entity> _currentTarget;

    public Entity? CurrentTarget
    {
        get => _currentTarget.Value;
        protected set => _currentTarget = value;
    }

    public virtual UnitTypeFlag UnitTypeFlag => 0;
    public virtual CampTypeMask CampTypeMask => 0;

    /// <summary>The layers that block an attack.</summary>
    public virtual PhysicsLayer BlockMask => 0;

    /// <summary>Searches for targets on the body layer instead of the unit layer.</summary>
    public virtual bool AttackBody => false;
    public virtual bool CanFindTarget => false;

    protected CollisionManager Collisions => Entity.GameContext.CollisionMgr;
    protected int Camp => (int)Entity.CampId;
    private PhysicsLayer TargetLayer => AttackBody ? PhysicsLayer.Body : PhysicsLayer.Unit;

    /// <summary>True for homing bullets and connected beams, which need a target even if the player aims manually.</summary>
    protected virtual bool NeedsTarget => CastType == WeaponCastType.Unit;

    /// <summary>The target that the unit is forced to attack. The weapon then ignores all others and the player's aim.</summary>
    private Entity? ForcedTarget => Ctrl.LockTarget.Value is { IsAlive: true } unit ? unit.Entity : null;

    public virtual bool CanAttack(Entity ent)
    {
        if (ent.Unit is not { IsAlive: true } unit || !IsTargetKind(ent) || !Entity.CheckSelection(ent))
            return false;

        return !ent.Abnormity.Check(EntityAbnormityType.AvoidBeAttack)
            || Entity.Transform2D.Pos.SqrDistance(ent.Transform2D.Pos) < FixedMath.FixSquare(unit.UnitMeta.AvoidBeAttackDist);
    }

    public virtual bool CanAttakTargetAtCurrentPos(Entity target) => true;

    /// <summary>Returns the target in the direction of the aim, or the nearest one if there is no aim.</summary>
    public virtual Entity? FindTarget(Vector2d axis) => null;

    /// <summary>Returns the unit at which the player shoots with this aim. Null if the weapon shoots in the direction of the aim.</summary>
    public Entity? FindAimedTarget(Vector2d axis) => AimMode == WeaponAimMode.Auto || NeedsTarget ? FindTarget(axis) : null;

    protected virtual void ReselectTarget()
    {
        if (ForcedTarget is { } forced)
        {
            CurrentTarget = IsInRange(forced) ? forced : null;
            return;
        }

        if (!BaseWeaponMeta.AutoChangeTarget && CurrentTarget is { } current && CanAttack(current)
            && current.Transform2D.Pos.SqrDistance(AtkPos) < FixedMath.FixSquare(CastDistance))
        {
            return;
        }

        CurrentTarget = FindTarget(Axis);
    }

    /// <summary>Returns the nearest of the units with the highest priority.</summary>
    protected virtual ComGameUnit? SelectNearestTarget() => Collisions.FindNearestObjectIncircle(
        AtkPos, CastDistance, Camp, GameCommon.ToCampCheckType(CampTypeMask), (uint)TargetLayer, _nearestFilter,
        (uint)BlockMask)?.Unit;

    /// <summary>Returns any unit within range.</summary>
    protected virtual ComGameUnit? SelectOneTarget() => Collisions.FindObjectInCircle(
        Entity.Transform2D.Pos, CastDistance, Camp, GameCommon.ToCampCheckType(CampTypeMask), (uint)TargetLayer, _anyFilter,
        (uint)BlockMask)?.Unit;

    protected virtual bool SelectNearestTargetFilter(Entity ent) => CanAttack(ent) && !IsCoveredFrom(ent);

    protected virtual int SelectNearestTargetPriorityFilter(Entity ent, int minPri)
    {
        if (!CanAttack(ent))
            return -1;

        var priority = GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, BaseWeaponMeta.SelPri);
        return priority < minPri || IsCoveredFrom(ent) ? -1 : priority;
    }

    /// <summary>Checks the team and the unit type of the entity.</summary>
    protected bool IsTargetKind(Entity ent) =>
        GameCommon.Check(UnitTypeFlag, ent) && GameCommon.Check(CampTypeMask, Entity, ent);

    /// <summary>Checks whether something on these layers is between the two positions.</summary>
    protected bool IsBlocked(Vector2d from, Vector2d to, PhysicsLayer mask) =>
        Collisions.RayCast(from, to, false, Camp, CampCheckType.All, (uint)mask);

    private bool IsInRange(Entity ent) => Entity.Transform2D.Pos.Distance(ent.Transform2D.Pos) <= CastDistance;

    // A unit in cover does not attack units that cannot see it, because that would reveal it.
    private bool IsCoveredFrom(Entity ent) => Ctrl.TakeCover && !ent.CheckSelection(Entity);
}
