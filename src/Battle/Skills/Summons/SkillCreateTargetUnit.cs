namespace Skirmish.Battle;

/// <summary>Creates units that attack the selected target.</summary>
[ResMeta(typeof(SkillCreateTargetUnitMeta))]
public sealed class SkillCreateTargetUnit : SkillCreateEntity
{
    public override CastType CastType => CastType.Unit;
    public override CampTypeMask CampType => Meta.CampFilter;
    public override UnitTypeFlag TargetType => Meta.TargetFilter;

    protected override int TimeMs => Meta.DelayMs;
    private SkillCreateTargetUnitMeta Meta => (SkillCreateTargetUnitMeta)Res.Meta!;

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);

    protected override void Act()
    {
        MakeRoom(Meta.EachCount);
        var count = LimitCount(Meta.EachCount);
        var target = TargetEntity.Value?.Unit;
        for (var i = 0; i < count; i++)
        {
            Create(Entity.Transform2D.Pos)?.Unit?.LockTarget = target;
        }
    }
}

public class SkillCreateTargetUnitMeta : SkillCreateEntityMeta
{
    public CampTypeMask CampFilter = CampTypeMask.EnemyCamp;
    public UnitTypeFlag TargetFilter = UnitTypeFlag.AllUnit;
    public long Radius = 5_000_000;
    public int EachCount = 1;
}
