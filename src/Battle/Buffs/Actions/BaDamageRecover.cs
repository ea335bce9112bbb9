namespace Skirmish.Battle;

/// <summary>Heals the owner by a share of the damage that it deals.</summary>
[ResMeta(typeof(BaDamageRecoverMeta))]
public sealed class BaDamageRecover : DamageBuffAction<BaDamageRecoverMeta>
{
    protected override void React(Entity? causer, Entity target, in AttackInfo info) =>
        Owner.Unit!.Recover(FixedMath.FixMul(info.Damage, Meta.RecoverRatio), Meta.RecoverGroupId, info.Attacker);
}

public class BaDamageRecoverMeta : DamageBuffActionMeta
{
    public long RecoverRatio = 1_000_000;
    public uint RecoverGroupId;
}
