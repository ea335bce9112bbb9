namespace Skirmish.Battle;

/// <content>Whom the weapon chooses.</content>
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

    /// <summary>Layers that stand in the way.</summary>
    public virtual PhysicsLayer BlockMask => 0;

    /// <summary>Searches on the body layer instead of the unit layer.</summary>
    public virtual bool AttackBody => false;
    public virtual bool CanFindTarget => false;

    protected CollisionManager Collisions => Entity.GameContext.CollisionMgr;
    protected int Camp => (int)Entity.CampId;
    private PhysicsLayer TargetLayer => AttackBody ? PhysicsLayer.Body : PhysicsLayer.Unit;

    /// <summary>The one whom the unit has to fight, and nobody else, whatever its player does.</summary>
    private Entity? ForcedTarget => Ctrl.LockTarget.Value is { IsAlive: true } unit ? unit.Entity : null;

    public virtual bool CanAttack(Entity ent)
    {
        if (ent.Unit is not { IsAlive: true } unit || !IsTargetKind(ent) || !Entity.CheckSelection(ent))
            return false;

        return !ent.Abnormity.Check(EntityAbnormityType.AvoidBeAttack)
            || Entity.Transform2D.Pos.SqrDistance(ent.Transform2D.Pos) < FixedMath.FixSquare(unit.UnitMeta.AvoidBeAttackDist);
    }

    public virtual bool CanAttakTargetAtCurrentPos(Entity target) => true;

    /// <summary>The target that an aim leads to; without an aim the nearest one.</summary>
    public virtual Entity? FindTarget(Vector2d axis) => null;

    protected virtual void ReselectTarget()
    {
        if (ForcedTarget is { } forced)
        {
            CurrentTarget = IsInReach(forced) ? forced : null;
            return;
        }

        if (!BaseWeaponMeta.AutoChangeTarget && CurrentTarget is { } held && CanAttack(held)
            && held.Transform2D.Pos.SqrDistance(AtkPos) < FixedMath.FixSquare(CastDistance))
        {
            return;
        }

        CurrentTarget = FindTarget(Axis);
    }

    /// <summary>The unit of the highest priority, and the nearest of those.</summary>
    protected virtual ComGameUnit? SelectNearestTarget() => Collisions.FindNearestObjectIncircle(
        AtkPos, CastDistance, Camp, GameCommon.ToCampCheckType(CampTypeMask), (uint)TargetLayer, _nearestFilter,
        (uint)BlockMask)?.Unit;

    /// <summary>Any unit in reach.</summary>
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

    /// <summary>Of the camps and the kinds of unit that the weapon is made for.</summary>
    protected bool IsTargetKind(Entity ent) =>
        GameCommon.Check(UnitTypeFlag, ent) && GameCommon.Check(CampTypeMask, Entity, ent);

    /// <summary>Whether something of these layers stands between two places.</summary>
    protected bool IsBlocked(Vector2d from, Vector2d to, PhysicsLayer mask) =>
        Collisions.RayCast(from, to, false, Camp, CampCheckType.All, (uint)mask);

    private bool IsInReach(Entity ent) => Entity.Transform2D.Pos.Distance(ent.Transform2D.Pos) <= CastDistance;

    // Out of its cover a unit would give itself away to those who do not see it yet.
    private bool IsCoveredFrom(Entity ent) => Ctrl.TakeCover && !ent.CheckSelection(Entity);
}
