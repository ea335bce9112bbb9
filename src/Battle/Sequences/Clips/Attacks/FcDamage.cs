namespace Skirmish.Battle;

/// <summary>Attacks units.</summary>
[ResMeta(typeof(FcDamageMeta))]
public sealed class FcDamage : HpClip<FcDamage, FcDamageMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && Meta.AtkEffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, Meta.GroupId, Meta.AtkType, Meta.AtkFlag, Meta.CanKill);
        unit.BeAttack(info, Meta.HpStealRatio.GetLength(Param));
    }
}

public class FcDamageMeta : HpClipMeta
{
    public uint GroupId;
    public DamageType AtkType = DamageType.Physical;
    public AttackFlag AtkFlag;

    /// <summary>Applies the attack ratio of the attacker's owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;

    /// <summary>The fraction of the damage that heals the attacker's unit.</summary>
    public FsLengthParam HpStealRatio = new();
}
