namespace Skirmish.Battle;

/// <summary>Damages the owner repeatedly and heals the source's unit by the damage.</summary>
[ResMeta(typeof(BaHpStealMeta))]
public sealed class BaHpSteal : HpBuffAction<BaHpStealMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && Meta.AtkEffect)
            amount = FixedMath.FixMul(amount, source.Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, Meta.GroupId, Meta.AtkType, 0, Meta.CanKill);
        unit.BeAttack(info, FixedMath.One);
    }
}

public class BaHpStealMeta : HpBuffActionMeta
{
    public DamageType AtkType = DamageType.Magical;

    /// <summary>The damage is multiplied by the attack ratio of the source itself, not of its owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;
}
