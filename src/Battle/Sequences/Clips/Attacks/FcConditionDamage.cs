/*
 * Walks through Cnt consecutive slots from Target on, and attacks the living unit in each at most
 * once. FindItem picks the item, GetAmount computes its amount, and Attack applies the ratio and
 * passes the result to the unit. Without a matching item, there is no attack.
 */
namespace Skirmish.Battle;

/// <summary>Attacks living units. For each, the first item with a matching filter is used.</summary>
[ResMeta(typeof(FcConditionDamageMeta))]
public sealed class FcConditionDamage : FunctionClipTick<FcConditionDamage, FcConditionDamageMeta>
{
    public override void OnTick()
    {
        var source = Meta.Source.GetEntity(Param);
        var count = Meta.Cnt.GetInt(Param);
        for (var i = 0; i < count; i++)
        {
            if (Meta.Target.GetEntity(Param, i) is { Unit: { IsAlive: true } unit } target
                && FindItem(source, target) is { } item)
                Attack(unit, item, item.GetAmount(Param, Meta.Target, i), source);
        }
    }

    private void Attack(ComGameUnit unit, FcConditionDamageItem item, long amount, Entity? source)
    {
        // Also stops here if the item's attribute source is missing, because GetAmount then
        // returns 0. Later items are not tried instead.
        if (amount <= 0)
            return;

        // Without a source there is no ratio to read, and the amount stays as it is.
        if (source != null && item.AtkEffect)
            amount = FixedMath.FixMul(amount, source.Attr.GetAttrValue(AttrType.AttackPointRatio));

        var info = new AttackInfo(source, amount, item.GroupId, item.AtkType, item.AtkFlag, item.CanKill);
        unit.BeAttack(info, item.HpStealRatio.GetLength(Param));
    }

    private FcConditionDamageItem? FindItem(Entity? source, Entity target)
    {
        // The order is the priority: a narrow filter must stand before a wider one, or its item is
        // not reached.
        foreach (var item in Meta.Items)
        {
            if (TargetFilter.Check(item.Filter, Context, source, target))
                return item;
        }

        return null;
    }
}

public class FcConditionDamageMeta : FunctionClipTickMeta
{
    public FsParamIndex Source;
    public FsParamIndex Target = FsParamIndex.Param1;
    public FsIntParam Cnt = new() { Int = 1 };
    public FcConditionDamageItem[] Items = [];
}

public class FcConditionDamageItem : ConditionHpItem
{
    public DamageType AtkType = DamageType.Physical;
    public AttackFlag AtkFlag;

    /// <summary>Applies the attack ratio of the attacker itself, not of its owner.</summary>
    public bool AtkEffect = true;
    public bool CanKill = true;
    public FsLengthParam HpStealRatio = new();
}
