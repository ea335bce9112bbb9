namespace Skirmish.Battle;

/// <summary>Runs functions on all matching entities in a sector in front of the caster.</summary>
[ResMeta(typeof(SkillSectorAreaFunctionMeta))]
public sealed class SkillSectorAreaFunction : TimedSkill
{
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
        // Find all targets before any function runs, because the functions may search for entities as well.
        var found = Collisions.GetObjectsInSector<Entity>(
            Entity.Transform2D.Pos, CastDistance, TargetDir, CastAngle, Camp, CampCheckType.All, (uint)Meta.Mask);
        foreach (var entity in found)
        {
            if (CanHit(entity))
                Exec(Meta.Funcs, entity);
        }

        found.RecycleToObjectPool();
        ShowArea(Meta.Effect, CastDistance);
    }

    private bool CanHit(Entity entity) =>
        entity.Enabled
        && !entity.Abnormity.Check(EntityAbnormityType.IgnoreCollision)
        && TargetFilter.Check(Meta.Filters, Entity.GameContext, Entity, entity);
}
