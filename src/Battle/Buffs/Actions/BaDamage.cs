namespace Skirmish.Battle;

/// <summary>Damages the owner repeatedly.</summary>
[ResMeta(typeof(BaDamageMeta))]
public sealed class BaDamage : HpBuffAction<BaDamageMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && Meta.AtkEffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, Meta.GroupId, Meta.AtkType, Meta.AtkFlag, Meta.CanKill);
        unit.BeAttack(ref info);
    }
}

public class BaDamageMeta : HpBuffActionMeta
{
    public DamageType AtkType = DamageType.Magical;
    public AttackFlag AtkFlag;

    /// <summary>The damage is multiplied by the attack ratio of the source's owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;
}
