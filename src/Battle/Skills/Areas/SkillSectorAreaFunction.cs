namespace Skirmish.Battle;

/// <summary>Does something to everything in a sector before the caster.</summary>
[ResMeta(typeof(SkillSectorAreaFunctionMeta))]
public sealed class SkillSectorAreaFunction : TimedSkill
{
    private readonly Predicate<SimCollider> _filter;
    private readonly Action<SimCollider> _exec;

    public SkillSectorAreaFunction()
    {
        _filter = collider => collider.UserData is Entity { Enabled: true } ent
            && !ent.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
            && TargetFilter.Check(Meta.Filters, Entity.GameContext, Entity, ent);
        _exec = collider => Exec(Meta.Funcs, (Entity)collider.UserData!);
    }

    public override CastType CastType => CastType.Direction;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.DelayMs;
    private SkillSectorAreaFunctionMeta Meta => (SkillSectorAreaFunctionMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Funcs, skinId);
        Warmupper.WarmupArtRes(Meta.Effect, skinId, 1);
    }

    protected override void OnInitialize()
    {
        AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);
        AttrModifies[(int)SkillAttrType.CastAngle].SetBaseVal(Meta.Angle);
    }

    protected override void Act()
    {
        Collisions.QuerySector(
            Entity.Transform2D.Pos, CastDistance, TargetDir, CastAngle, Camp, CampCheckType.All, (uint)Meta.Mask, _filter, _exec);
        ShowArea(Meta.Effect, CastDistance);
    }
}
