namespace Skirmish.Battle;

/// <summary>Bounces from target to target. Prefers targets that it has not hit yet.</summary>
[ResMeta(typeof(ResComBounceBullet))]
public class ComBounceBullet : ComHomingBullet
{
    /// <summary>Greater than the priority of any kind of unit.</summary>
    private const int UnhitPriority = 10;

    private readonly PoolObjectHandleList<ComGameUnit> _hitList = [];
    private readonly Func<Entity, int, int> _priorityFilter;
    private int _reflCnt;

    public ComBounceBullet() => _priorityFilter = SelectNearestTargetPriorityFilter;

    public override void InitBullet(in BulletDynamicData data)
    {
        base.InitBullet(data);
        if (IgnoreTarget.HasValue)
            _hitList.Add(IgnoreTarget);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        _reflCnt = 0;
        _hitList.Clear();
    }

    protected override void OnHit(Entity hitEnt, bool isTarget)
    {
        _hitList.Add(hitEnt.Unit);
        var maxCount = ((ResComBounceBullet)BulletMeta).MaxReflCnt;
        if (maxCount > 0 && _reflCnt >= maxCount || FindNextTarget(hitEnt) is not { } nextTarget)
        {
            ProcessExplode(hitEnt);
            return;
        }

        Target = nextTarget.Unit;
        _reflCnt++;
        RestartChase();
        Move!.MoveToTarget(nextTarget);
    }

    private Entity? FindNextTarget(Entity hitEnt)
    {
        IgnoreTarget = hitEnt.Unit;
        var body = Entity.Physics2D!;
        return Entity.GameContext.CollisionMgr.FindNearestObjectIncircle(
            Entity.Transform2D.Pos, Range, (int)Entity.CampId, body.Meta.Cct, body.MainCollider.TargetMask, _priorityFilter);
    }

    private int SelectNearestTargetPriorityFilter(Entity ent, int minPriority)
    {
        if (ent.Unit is not { } unit || unit == IgnoreTarget.Value)
            return -1;

        var priority = GameCommon.GetSelectionPrioriy(unit.UnitFlag, UnitSelectionPriorty.PlayerFirst);
        if (!_hitList.Contains(unit))
            priority += UnhitPriority;

        var isValid = priority >= minPriority
            && GameCommon.Check(BulletMeta.TargetCamp, Entity, ent)
            && GameCommon.Check(BulletMeta.TargetType, ent)
            && Entity.CheckSelection(ent);
        return isValid ? priority : -1;
    }
}
