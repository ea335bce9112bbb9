namespace Skirmish.Battle;

/// <summary>Heals the owner repeatedly.</summary>
[ResMeta(typeof(BaRecoverMeta))]
public sealed class BaRecover : HpBuffAction<BaRecoverMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && Meta.CureAffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.HpCureRatio));

        if (GameCommon.GetEntity(Meta.AttrSrc, source, Owner) is { } attrOwner)
            amount = FixedMath.FixMul(amount, attrOwner.Attr.GetAttrValue(Meta.AttrType));

        unit.Recover(amount, Meta.GroupId, source);
    }
}

public class BaRecoverMeta : HpBuffActionMeta
{
    /// <summary>The amount is multiplied by the healing ratio of the source's owner.</summary>
    public bool CureAffect = true;

    /// <summary>The entity whose attribute multiplies the amount.</summary>
    public EntitySelection AttrSrc;
    public AttrType AttrType;
}
