namespace Skirmish.Battle;

/// <content>Range and target search.</content>
public partial class Skill
{
    private readonly Predicate<Entity> _targetFilter;
    private readonly Func<Entity, int, int> _targetPriority;
    private readonly Func<Entity, int, int> _enemyPriority;
    private readonly Comparison<Entity> _bySelectionPriority;

    public Vector2d TargetDir { get; set; }
    public Vector2d TargetPos { get; set; }
    public PoolObjectHandle<Entity> TargetEntity { get; set; }

    public virtual CampTypeMask CampType => CampTypeMask.AllCamp;
    public virtual UnitTypeFlag TargetType => UnitTypeFlag.AllUnit;
    public virtual PhysicsLayer BlockMask => Res.BlockMask;
    public virtual TargetFilterRes[]? TargetFilterRes => Res.TgtFilter;
    public virtual SkillInteractionType InteractionType => SkillInteractionType.Foot;

    protected CollisionManager Collisions => Entity.GameContext.CollisionMgr;
    protected int Camp => (int)Entity.CampId;
    private bool TargetsBody => InteractionType == SkillInteractionType.Body;
    private uint TargetLayer => (uint)(TargetsBody ? PhysicsLayer.Body : PhysicsLayer.Unit);

    public virtual Vector2d CurrentDir => TargetDir;
    public virtual long CastHeight => 0;
    public virtual long CastDistance => AttrModifies[(int)SkillAttrType.CastDistance].Value;
    public virtual long AiCastDistance => FixedMath.FixMul(CastDistance, Res.AiCastDistRatio);
    public virtual long MaxCastDistance => CastDistance;
    public virtual long CastRadius => AttrModifies[(int)SkillAttrType.CastRadius].Value;
    public virtual int CastCount => AttrModifies[(int)SkillAttrType.CastCount].IntValue;
    public virtual long CastAngle => AttrModifies[(int)SkillAttrType.CastAngle].IntValue;
    public virtual long TotalWidth => 0;

    public virtual bool CanCastAtCurrentPos(Entity? target)
    {
        if (BlockMask == 0)
            return true;

        return target != null && !Collisions.RayCast(
            Entity.Transform2D.Pos, target.Transform2D.Pos, false, Camp, CampCheckType.All, (uint)BlockMask);
    }

    /// <summary>Returns the direction in which the caster moves, or looks if it stands still.</summary>
    public virtual Vector2d GetMoveDirection() =>
        Entity.Movable is { IsMoving: true } movable ? movable.MovingDir : Entity.Transform2D.Direction;

    /// <summary>
    /// Returns the direction to the nearest enemy if the skill can target enemies. Otherwise returns <paramref name="def"/>.
    /// </summary>
    public virtual Vector2d GetDefaultDirection(Vector2d def)
    {
        if ((CampType & CampTypeMask.EnemyCamp) == 0)
            return def;

        var center = Entity.Transform2D.Pos;
        if (TargetsBody)
            center.y += CastHeight;

        if (FindNearestEnemy(center, MaxCastDistance)?.Transform2D is not { } enemy)
            return def;

        return ((TargetsBody ? enemy.BodyCenterPos : enemy.Pos) - center).Normalized;
    }

    /// <summary>Returns the direction to the default target, or <paramref name="def"/> if there is none.</summary>
    protected Vector2d GetDirectionToTarget(Vector2d def)
    {
        var pos = Entity.Transform2D.Pos;
        return FindDefaultTarget(pos) is { } target ? (target.Transform2D.Pos - pos).Normalized : def;
    }

    public virtual Vector2d GetDefaultDirection() => GetDefaultDirection(GetMoveDirection());
    public virtual Vector2d? GetDefaultPos() => FindDefaultTarget(Entity.Transform2D.Pos)?.Transform2D.Pos;
    public virtual Entity? FindDefaultTarget(Vector2d center) => FindNearestTarget(center, CastDistance);

    /// <summary>If sorted, the preferred targets come last. The list is pooled, and the caller must recycle it.</summary>
    public virtual List<Entity> FindAllTarget(Vector2d center, long radius, bool sort)
    {
        var targets = Collisions.GetObjectsIncircle(
            center, radius, Camp, GameCommon.ToCampCheckType(CampType), TargetLayer, _targetFilter);
        if (sort && Res.Sri != UnitSelectionPriorty.Default)
            InsertionSorter.InsertionSort(targets, _bySelectionPriority);

        return targets;
    }

    /// <summary>Replaces the content of the list with the targets found. Returns false if there are none.</summary>
    protected bool FindTargets(PoolObjectHandleList<Entity> targets, long radius, bool sort)
    {
        targets.Clear();
        var found = FindAllTarget(Entity.Transform2D.Pos, radius, sort);
        foreach (var ent in found)
            targets.Add(ent);

        found.RecycleToObjectPool();
        return targets.Count > 0;
    }

    /// <summary>
    /// Searches within the radius <paramref name="minDist"/>. Never returns an entity of the caster's own team, even if <see
    /// cref="CampType"/> allows it.
    /// </summary>
    public virtual Entity? FindNearestTarget(Vector2d center, long minDist) => Collisions.FindNearestObjectIncircle(
        center, minDist, Camp, GameCommon.ToCampCheckType(CampType), TargetLayer, _targetPriority, (uint)BlockMask);

    /// <summary>Searches within the radius <paramref name="minDist"/>.</summary>
    public virtual Entity? FindNearestEnemy(Vector2d center, long minDist) => Collisions.FindNearestObjectIncircle(
        center, minDist, Camp, CampCheckType.EnemyCamp, TargetLayer, _enemyPriority, (uint)BlockMask);

    public virtual bool SkillTargetFilter(Entity ent) =>
        ent.Unit is { IsAlive: true }
        && GameCommon.Check(TargetType, ent)
        && GameCommon.Check(CampType, Entity, ent)
        && CanSelect(ent);

    /// <summary>Returns the priority of the target, or -1 if it is not valid.</summary>
    protected virtual int SkillTargetPriorityFilter(Entity ent, int minPriority)
    {
        var priority = GetEnemyPriority(ent, minPriority);
        return priority >= 0 && GameCommon.Check(CampType, Entity, ent) && CanSelect(ent) ? priority : -1;
    }

    protected virtual int SkillEnemyPriorityFilter(Entity ent, int minPriority)
    {
        var priority = GetEnemyPriority(ent, minPriority);
        return priority >= 0 && CanSelect(ent) ? priority : -1;
    }

    private int GetEnemyPriority(Entity ent, int minPriority)
    {
        if (ent.CampId == Entity.CampId || ent.Unit is not { IsAlive: true } || !GameCommon.Check(TargetType, ent))
            return -1;

        var priority = SelectionPriority(ent);
        return priority < minPriority ? -1 : priority;
    }

    private bool CanSelect(Entity ent) =>
        Entity.CheckSelection(ent) && TargetFilter.Check(TargetFilterRes, Entity.GameContext, Entity, ent);

    private int SelectionPriority(Entity ent) => GameCommon.GetSelectionPrioriy(ent.Unit!.UnitFlag, Res.Sri);
}
