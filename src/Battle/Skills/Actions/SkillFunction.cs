namespace Skirmish.Battle;

/// <summary>Runs functions on the caster.</summary>
[ResMeta(typeof(SkillFunctionMeta))]
public sealed class SkillFunction : TimedSkill, ITriggerableSkill
{
    public override CastType CastType => CastType.Self;

    protected override int TimeMs => Meta.TimeMs;
    protected override int DelayMs => Meta.DelayMs;
    protected override bool PausesAttack => true;
    private SkillFunctionMeta Meta => (SkillFunctionMeta)Res.Meta!;

    public void Trigger(int cnt) => Act();

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.Funcs, skinId);
        Warmupper.WarmupArtRes(Meta.Effect, skinId, 1);
    }

    protected override void Act()
    {
        Exec(Meta.Funcs);
        ShowArea(Meta.Effect, Entity.Physics2D?.Radius ?? 0);
    }
}
