namespace Skirmish.Battle;

/// <content>Reach, and whom the skill finds in it.</content>
public partial class Skill
{
    public Vector2d TargetDir { get; set; }
    public Vector2d TargetPos { get; set; }
    public PoolObjectHandle<Entity> TargetEntity { get; set; }

    public virtual CampTypeMask CampType => CampTypeMask.AllCamp;
    public virtual UnitTypeFlag TargetType => UnitTypeFlag.AllUnit;
    public virtual PhysicsLayer BlockMask => Res.BlockMask;
    public virtual TargetFilterRes[]? TargetFilterRes => Res.TgtFilter;
    public virtual SkillInteractionType InteractionType => SkillInteractionType.Foot;

    public virtual Vector2d CurrentDir => TargetDir;
    public virtual long CastHeight => 0;
    public virtual long CastDistance => AttrModifies[(int)SkillAttrType.CastDistance].Value;
    public virtual long AiCastDistance => FixedMath.FixMul(CastDistance, Res.AiCastDistRatio);
    public virtual long MaxCastDistance => CastDistance;
    public virtual long CastRadius => AttrModifies[(int)SkillAttrType.CastRadius].Value;
    public virtual int CastCount => AttrModifies[(int)SkillAttrType.CastCount].IntValue;
    public virtual long CastAngle => AttrModifies[(int)SkillAttrType.CastAngle].IntValue;
    public virtual long TotalWidth => 0;

    public virtual bool CanCastAtCurrentPos(Entity target) => throw new NotSupportedException("Skill.CanCastAtCurrentPos");

    /// <summary>Where the caster goes, or looks while it stands.</summary>
    public virtual Vector2d GetMoveDirection() => throw new NotSupportedException("Skill.GetMoveDirection");
    public virtual Vector2d GetDefaultDirection(Vector2d def) => throw new NotSupportedException("Skill.GetDefaultDirection");
    public virtual Vector2d GetDefaultDirection() => GetDefaultDirection(GetMoveDirection());
    public virtual Vector2d? GetDefaultPos() => FindDefaultTarget(Entity.Transform2D.Pos)?.Transform2D.Pos;
    public virtual Entity? FindDefaultTarget(Vector2d center) => FindNearestTarget(center, CastDistance);

    /// <summary>The list comes from the shared list pool; the caller gives it back.</summary>
    public virtual List<Entity> FindAllTarget(Vector2d center, long radius, bool sort) => throw new NotSupportedException("Skill.FindAllTarget");
    public virtual Entity? FindNearestTarget(Vector2d center, long minDist) => throw new NotSupportedException("Skill.FindNearestTarget");
    public virtual Entity? FindNearestEnemy(Vector2d center, long minDist) => throw new NotSupportedException("Skill.FindNearestEnemy");

    public virtual bool SkillTargetFilter(Entity ent) => throw new NotSupportedException("Skill.SkillTargetFilter");

    /// <summary>The priority of a candidate, -1 when it is none.</summary>
    protected virtual int SkillTargetPriorityFilter(Entity ent, int minPriority) => throw new NotSupportedException("Skill.SkillTargetPriorityFilter");
    protected virtual int SkillEnemyPriorityFilter(Entity ent, int minPriority) => throw new NotSupportedException("Skill.SkillEnemyPriorityFilter");
}
