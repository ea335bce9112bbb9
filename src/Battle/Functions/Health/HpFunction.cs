namespace Skirmish.Battle;

/// <summary>Base class for functions that damage or heal a unit. An amount of 0 or less has no effect.</summary>
public abstract class HpFunction<T> : Function<T>
    where T : HpFunctionMeta
{
    protected sealed override bool Exec(T meta, GameContext context, Entity? executor, Entity? target)
    {
        if (GameCommon.GetEntity(meta.TargetType, executor, target)?.Unit is not { } unit || !CanAffect(unit))
            return false;

        var amount = meta.Value;
        if (meta.AttrType != AttrType.None && meta.AttrSource != EntitySelection.None)
        {
            if (GameCommon.GetEntity(meta.AttrSource, executor, target) is not { } attrOwner)
                return false;

            amount = FixedMath.FixMul(amount, attrOwner.Attr.GetAttrValue(meta.AttrType));
        }

        if (amount > 0)
            Apply(meta, unit, amount, GameCommon.GetEntity(meta.SourceType, executor, target));

        return true;
    }

    protected virtual bool CanAffect(ComGameUnit unit) => unit.IsAlive;

    protected abstract void Apply(T meta, ComGameUnit unit, long amount, Entity? source);
}

public class HpFunctionMeta
{
    public EntitySelection SourceType = EntitySelection.ExecuterOwner;
    public EntitySelection TargetType = EntitySelection.Target;

    /// <summary>The amount, or a factor for the attribute if one is set.</summary>
    public long Value;
    public EntitySelection AttrSource;
    public AttrType AttrType;
}
