/*
 * Works on the owners of the executor and target, and changes nothing unless both have health
 * above zero.
 */
namespace Skirmish.Battle;

/// <summary>Swaps the health ratios of two units.</summary>
public sealed class FnHpExchange : FunctionNoMeta
{
    protected override bool Exec(GameContext context, Entity? executor, Entity? target)
    {
        var first = executor.GetOwnerEntity();
        var second = target.GetOwnerEntity();
        if (first?.Attr.GetAttr(AttrType.Hp, true) is not DynamicAttr { Value: > 0 } firstHp
            || second?.Attr.GetAttr(AttrType.Hp, true) is not DynamicAttr { Value: > 0 } secondHp)
            return false;

        // Both ratios are read before either write. With 100 of 200 and 30 of 100, the results are
        // 60 and 50.
        var (firstRatio, secondRatio) = (firstHp.ValueRatio, secondHp.ValueRatio);
        firstHp.SetBaseValue(FixedMath.FixMul(firstHp.MaxValue, secondRatio), first);
        secondHp.SetBaseValue(FixedMath.FixMul(secondHp.MaxValue, firstRatio), first);
        return true;
    }
}
