namespace Skirmish.Battle;

/// <summary>Heals the owner again and again.</summary>
[ResMeta(typeof(BaRecoverMeta))]
public sealed class BaRecover : HpBuffAction<BaRecoverMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && Meta.CureAffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.HpCureRatio));

        if (GameCommon.GetEntity(Meta.AttrSrc, source, Owner) is { } scaler)
            amount = FixedMath.FixMul(amount, scaler.Attr.GetAttrValue(Meta.AttrType));

        unit.Recover(amount, Meta.GroupId, source);
    }
}

public class BaRecoverMeta : HpBuffActionMeta
{
    /// <summary>The source's owner makes the healing stronger.</summary>
    public bool CureAffect = true;

    /// <summary>Whose attribute multiplies the amount.</summary>
    public EntitySelection AttrSrc;
    public AttrType AttrType;
}
