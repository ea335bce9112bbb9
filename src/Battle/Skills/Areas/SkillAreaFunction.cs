namespace Skirmish.Battle;

/// <summary>Runs functions on all matching units around the caster, and then on the caster.</summary>
[ResMeta(typeof(SkillAreaFunctionMeta))]
public sealed class SkillAreaFunction : TimedSkill
{
    private readonly Predicate<Entity> _filter;
    private Vector2d _startPos;

    public SkillAreaFunction() => _filter = IsTarget;

    public override CastType CastType => CastType.Self;
    public override CampTypeMask CampType => Meta.TargetCamp;
    public override UnitTypeFlag TargetType => Meta.TargetType;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.DelayMs;
    protected override bool PausesAttack => true;
    private SkillAreaFunctionMeta Meta => (SkillAreaFunctionMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Funcs, skinId);
        Warmupper.WarmupFunction(Meta.SelfFuncs, skinId);
        Warmupper.WarmupArtRes(Meta.Effect, skinId, 1);
    }

    protected override void OnInitialize() => AttrModifies[(int)SkillAttrType.CastDistance].SetBaseVal(Meta.Radius);

    protected override void EnterUsing()
    {
        base.EnterUsing();
        _startPos = Entity.Transform2D.Pos;
    }

    protected override void Act()
    {
        var entities = Collisions.GetObjectsIncircle(
            Meta.RealtimePos ? Entity.Transform2D.Pos : _startPos, CastDistance, Camp, GameCommon.ToCampCheckType(CampType),
            (uint)PhysicsLayer.Unit, _filter);
        foreach (var ent in entities)
            Exec(Meta.Funcs, ent);

        entities.RecycleToObjectPool();
        Exec(Meta.SelfFuncs);
        ShowArea(Meta.Effect, CastDistance, Meta.RealtimePos ? null : _startPos);
    }

    private bool IsTarget(Entity ent) =>
        ent.Unit is { IsAlive: true } && GameCommon.Check(CampType, Entity, ent) && GameCommon.Check(TargetType, ent);
}
