/*
 * Heals the living units in Cnt consecutive slots from Target on. Each matching item computes its
 * own amount with GetAmount and calls the unit's Recover separately: two matching items of 100 and
 * 50 make two heals, not one of 150.
 */
namespace Skirmish.Battle;

/// <summary>Heals living units, once for each item with a matching filter.</summary>
[ResMeta(typeof(FcConditionRecoverMeta))]
public sealed class FcConditionRecover : FunctionClipTick<FcConditionRecover, FcConditionRecoverMeta>
{
    public override void OnTick()
    {
        var source = Meta.Source.GetEntity(Param);
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            if (Meta.Target.GetEntity(Param, i) is not { Unit: { IsAlive: true } unit } target)
                continue;

            foreach (var item in Meta.Items)
            {
                // GetAmount runs per item, after the heals of earlier items, so an attribute is
                // read as it is at that moment.
                if (TargetFilter.Check(item.Filter, Context, source, target))
                    Recover(unit, item, item.GetAmount(Param, Meta.Target, i), source);
            }
        }
    }

    private static void Recover(ComGameUnit unit, FcConditionRecoverItem item, long amount, Entity? source)
    {
        // An amount of 0, as from a missing attribute source, skips only this item. The next ones
        // still run.
        if (amount <= 0)
            return;

        if (source != null && item.CureAffect)
            amount = FixedMath.FixMul(amount, source.GetOwnerEntity().Attr.GetAttrValue(AttrType.HpCureRatio));

        unit.Recover(amount, item.GroupId, source);
    }
}

public class FcConditionRecoverMeta : FunctionClipTickMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public FcConditionRecoverItem[] Items = [];
}

public class FcConditionRecoverItem : ConditionHpItem
{
    /// <summary>Applies the healing ratio of the healer's owner.</summary>
    public bool CureAffect = true;
}
