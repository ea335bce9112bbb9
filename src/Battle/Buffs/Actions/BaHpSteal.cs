namespace Skirmish.Battle;

/// <summary>Attacks the owner again and again and heals the source's unit by the damage.</summary>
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

    /// <summary>The source's own strength counts, not its owner's.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;
}
