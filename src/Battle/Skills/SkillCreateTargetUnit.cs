/*
 * Creates units at the caster's position and locks them on the chosen target. The record decides
 * which camps and unit types can be chosen and how far away. Act makes room in the entity group
 * first, then creates as many as fit and hands each unit the same target.
 */
namespace Skirmish.Battle;

/// <summary>Creates units that go for the chosen target.</summary>
[ResMeta(typeof(SkillCreateTargetUnitMeta))]
public sealed class SkillCreateTargetUnit : SkillCreateEntity
{
    public override CastType CastType => CastType.Unit;
    public override CampTypeMask CampType => Meta.CampFilter;
    public override UnitTypeFlag TargetType => Meta.TargetFilter;

    protected override int TimeMs => Meta.DelayMs;
    protected override int DelayMs => Meta.DelayMs;
    protected override uint EntityResId => Meta.EntityResId;
    private SkillCreateTargetUnitMeta Meta => (SkillCreateTargetUnitMeta)Res.Meta!;

    public override void WarmupSkillRes(SkillRes res, uint skinId)
    {
        base.WarmupSkillRes(res, skinId);
        Warmupper.WarmupEntity(((SkillCreateTargetUnitMeta)res.Meta!).EntityResId, skinId);
    }

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);

    protected override void Act()
    {
        // With MaxCount 5 and EachCount 3 the group is cut to 2, so that all 3 new ones fit.
        MakeRoom(Meta.MaxCount, Meta.EachCount, Meta.DestroyOldWhenFull);
        var count = CountThatFits(Meta.MaxCount, Meta.EachCount);
        // Null if the handle is empty; the units are then created all the same, without a locked
        // target.
        var target = TargetEntity.Value?.Unit;
        for (var i = 0; i < count; i++)
        {
            if (Create(Entity.Transform2D.Pos)?.Unit is { } unit)
                unit.LockTarget = target;
        }
    }
}

public class SkillCreateTargetUnitMeta
{
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public long Radius = 5_000_000;
    [ResId(typeof(EntityRes))] public uint EntityResId;
    public int EachCount = 1;
    /// <summary>
    /// 0 means no limit: nothing is removed, and EachCount entities are created.
    /// </summary>
    public int MaxCount;
    public bool DestroyOldWhenFull = true;
    public int DelayMs;
}
