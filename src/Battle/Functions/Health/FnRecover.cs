namespace Skirmish.Battle;

/// <summary>Heals a unit.</summary>
[ResMeta(typeof(FnRecoverMeta))]
public sealed class FnRecover : HpFunction<FnRecoverMeta>
{
    protected override void Apply(FnRecoverMeta meta, ComGameUnit unit, long amount, Entity? source)
    {
        if (source != null && meta.CureAffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.HpCureRatio));

        unit.Recover(amount, meta.GroupId, source);
    }
}

public class FnRecoverMeta : HpFunctionMeta
{
    public uint GroupId;

    /// <summary>The amount is multiplied by the healing ratio of the healer's owner.</summary>
    public bool CureAffect = true;
}
