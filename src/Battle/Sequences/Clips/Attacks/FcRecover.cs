/*
 * Passes the amounts that HpClip computes for each target on to the unit's Recover, after applying
 * the healing ratio.
 */
namespace Skirmish.Battle;

/// <summary>Heals units.</summary>
[ResMeta(typeof(FcRecoverMeta))]
public sealed class FcRecover : HpClip<FcRecover, FcRecoverMeta>
{
    protected override void Apply(ComGameUnit unit, long amount, Entity? source)
    {
        // HpClip calls this only with an amount above 0. Without a source, no ratio is applied.
        if (source != null && Meta.CureAffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.HpCureRatio));

        unit.Recover(amount, Meta.GroupId, source);
    }
}

public class FcRecoverMeta : HpClipMeta
{
    public uint GroupId;

    /// <summary>Applies the healing ratio of the healer's owner.</summary>
    public bool CureAffect = true;
}
