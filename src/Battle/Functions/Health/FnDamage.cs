namespace Skirmish.Battle;

/// <summary>Attacks a unit.</summary>
[ResMeta(typeof(FnDamageMeta))]
public sealed class FnDamage : HpFunction<FnDamageMeta>
{
    // Dead units can be hit, too: this raises their callbacks, but does not kill them again.
    protected override bool CanAffect(ComGameUnit unit) => true;

    protected override void Apply(FnDamageMeta meta, ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && meta.AtkEffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, meta.GroupId, meta.AtkType, meta.Flag, meta.CanKill);
        unit.BeAttack(info, meta.HpStealRatio);
    }
}

public class FnDamageMeta : HpFunctionMeta
{
    public uint GroupId;
    public DamageType AtkType = DamageType.Physical;
    public AttackFlag Flag;

    /// <summary>The damage is multiplied by the attack ratio of the attacker's owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;

    /// <summary>Fraction of the damage that heals the attacker, or its owner if the attacker is not a unit.</summary>
    public long HpStealRatio;
}
