namespace Skirmish.Battle;

/// <content>Whom the weapon chooses.</content>
public partial class Weapon
{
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

    public virtual bool CanAttack(Entity ent) => throw new NotSupportedException("Weapon.CanAttack");
    public virtual bool CanAttakTargetAtCurrentPos(Entity target) => true;

    protected virtual void ReselectTarget() => throw new NotSupportedException("Weapon.ReselectTarget");
    protected virtual Entity? FindTarget(Vector2d axis) => null;
    protected virtual ComGameUnit? SelectNearestTarget() => throw new NotSupportedException("Weapon.SelectNearestTarget");
    protected virtual ComGameUnit? SelectOneTarget() => throw new NotSupportedException("Weapon.SelectOneTarget");
    protected virtual bool SelectNearestTargetFilter(Entity ent) => throw new NotSupportedException("Weapon.SelectNearestTargetFilter");
    protected virtual int SelectNearestTargetPriorityFilter(Entity ent, int minPri) => throw new NotSupportedException("Weapon.SelectNearestTargetPriorityFilter");
}
