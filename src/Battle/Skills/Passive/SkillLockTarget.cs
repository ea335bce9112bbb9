/*
 * Searches for targets on entering Ready and then once per interval, and moves to Using when it
 * finds some. EnterUsing marks a random one and goes straight on to Cooldown, so the mark outlasts
 * the Using state. Trigger takes the same path without a state change. FindTargets fills
 * _targetList, which RefreshLockTarget reads, so the search has to come first. _curTarget
 * remembers who carries the mark until the next refresh or the end of the skill.
 */
namespace Skirmish.Battle;

/// <summary>Marks a random enemy nearby, which its owner then attacks.</summary>
[ResMeta(typeof(SkillLockTargetMeta))]
public sealed class SkillLockTarget : PassiveSkill, ITriggerableSkill
{
    private readonly PoolObjectHandleList<Entity> _targetList = [];
    private PoolObjectHandle<Entity> _curTarget;
    private int _timeMs;

    public override CampTypeMask CampType => CampTypeMask.EnemyCamp;
    public override int CastCount => 0;
    private SkillLockTargetMeta Meta => (SkillLockTargetMeta)Res.Meta!;

    /// <summary>Immediately marks another target.</summary>
    public void Trigger(int cnt)
    {
        // If the search finds nobody, the current mark stays as it is.
        if (FindTargets())
            RefreshLockTarget();
    }

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupBuff(Meta.BuffId, skinId);
    }

    protected override void OnInitialize()
    {
        _curTarget = default;
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);
    }

    protected override void OnUninitialize()
    {
        // Without a marked target there is nothing to undo, and the unit's LockTarget is left
        // alone.
        if (!_curTarget.HasValue)
            return;

        Unmark();
        Entity.Unit?.LockTarget = null;
    }

    protected override void EnterReady()
    {
        _timeMs = 0;
        UseOnTargets();
    }

    protected override void UpdateReady()
    {
        _timeMs += FrameSynchr.MsPerFrame;
        if (_timeMs < Meta.ItvlMs)
            return;

        // Keeps the overshoot so that the rhythm does not drift: with an interval of 1000, a timer
        // at 1020 goes on from 20. The lower bound of 1 prevents a division by zero when the
        // interval is 0.
        _timeMs %= Math.Max(1, Meta.ItvlMs);
        UseOnTargets();
    }

    protected override void EnterUsing()
    {
        RefreshLockTarget();
        ChangeState(SkillState.Cooldown);
    }

    private void UseOnTargets()
    {
        if (FindTargets())
            ChangeState(SkillState.Using);
    }

    // The search radius depends on buffs and talents only. The record's radius only sets the displayed distance.
    private bool FindTargets() => FindTargets(_targetList, CastRadius, false);

    private void RefreshLockTarget()
    {
        // Comes before the new choice because Unmark works on _curTarget, which is overwritten
        // below.
        Unmark();
        if (_targetList.Count == 0)
            return;

        // A handle in the list can yield no entity; then no new target is marked.
        if (_targetList[Entity.GameContext.Random.NextInt(_targetList.Count)] is not { } target)
            return;

        _curTarget = target;
        Entity.Unit?.LockTarget = target.Unit;
        if (Meta.BuffId != 0)
            target.Buff.AddBuff(Meta.BuffId, SkinId, Entity, 1, 0);
    }

    private void Unmark()
    {
        // An id of 0 means that no buff is used, and a target that is gone is skipped.
        if (Meta.BuffId != 0)
            _curTarget.Value?.Buff.RemoveBuff(Meta.BuffId, Entity);

        _curTarget = default;
    }
}

public class SkillLockTargetMeta
{
    [ResId(typeof(BuffRes))] public uint BuffId;
    public long Radius = 10_000_000;
    /// <summary>Unused. Only kept for existing records: targets are filtered by <see cref="SkillRes.TgtFilter"/>.</summary>
    public TargetFilterRes[] Filter = [];
    public int ItvlMs = 1000;
}
