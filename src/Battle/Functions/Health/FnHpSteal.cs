namespace Skirmish.Battle;

/// <summary>Attacks a unit and heals the attacker's unit by the damage.</summary>
[ResMeta(typeof(FnHpStealMeta))]
public sealed class FnHpSteal : HpFunction<FnHpStealMeta>
{
    protected override bool CanAffect(ComGameUnit unit) => true;

    protected override void Apply(FnHpStealMeta meta, ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && meta.AtkEffect)
            amount = FixedMath.FixMul(amount, source.Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, meta.GroupId, meta.AtkType, 0, meta.CanKill);
        unit.BeAttack(info, FixedMath.One);
    }
}

public class FnHpStealMeta : HpFunctionMeta
{
    public uint GroupId;
    public DamageType AtkType = DamageType.Physical;

    /// <summary>The damage is multiplied by the attack ratio of the attacker itself, not of its owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;
}
