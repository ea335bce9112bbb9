namespace Skirmish.Battle;

/// <summary>Hits the first enemy that the caster touches on its way to a target. The movement itself is controlled elsewhere.</summary>
[ResMeta(typeof(SkillHitMeta))]
public sealed class SkillHit : Skill
{
    private readonly Action<Entity, CollisionPair> _onContact;

    public SkillHit() => _onContact = OnHitEntity;

    public override CastType CastType => CastType.Unit;
    public override CampTypeMask CampType => CampTypeMask.EnemyCamp;
    public override UnitTypeFlag TargetType => Meta.TargetType;
    public override long CastDistance => State == SkillState.Using ? 0 : Entity.Attr.GetAttrValue(AttrType.ViewDistance);

    private SkillHitMeta Meta => (SkillHitMeta)Res.Meta!;

    protected override void Warmup(uint skinId)
    {
        base.Warmup(skinId);
        Warmupper.WarmupFunction(Meta.HitFunc, skinId);
    }

    protected override void EnterUsing() => Entity.Physics2D!.EntityCollisionEvent += _onContact;
    protected override void ExitUsing() => Entity.Physics2D!.EntityCollisionEvent -= _onContact;

    protected override void UpdateUsing()
    {
        if (TargetEntity.Value is { Unit.IsAlive: true } target && !target.Abnormity.Check(EntityAbnormityType.IgnoreCollision))
            return;

        EndCast(SkillHitFlag.SuicideOnMissTarget);
    }

    private void OnHitEntity(Entity touched, CollisionPair pair)
    {
        if (!pair.InCollision || !CanHit(touched))
            return;

        FunctionManager.ExecFunction(Meta.HitFunc, Entity.GameContext, Entity, touched);
        EndCast(SkillHitFlag.SuicideOnHit);
    }

    private bool CanHit(Entity ent) =>
        (!Has(SkillHitFlag.OnlyHitTarget) || ent == TargetEntity.Value)
        && GameCommon.Check(Meta.TargetType, ent)
        && ent.CampId != Entity.CampId
        && ent.Unit!.IsAlive;

    private void EndCast(SkillHitFlag suicide)
    {
        ChangeState(SkillState.Cooldown);
        if (Has(suicide))
            Entity.Unit?.GoDie(DeathReason.Logic, Entity);
    }

    private bool Has(SkillHitFlag flag) => (Meta.Flag & flag) != 0;
}
