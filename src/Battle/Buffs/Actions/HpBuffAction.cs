namespace Skirmish.Battle;

/// <summary>
/// Damages or heals the owner once per effect interval of the buff. Without an interval, this happens once at the start, and only if
/// <see cref="HpBuffActionMeta.RealTime"/> is set.
/// </summary>
public abstract class HpBuffAction<TMeta> : BuffAction<TMeta>
    where TMeta : HpBuffActionMeta
{
    private long _amountAtStart;

    public sealed override void OnEffect()
    {
        if (Owner.Unit is not { IsAlive: true } unit)
            return;

        var amount = Meta.RealTime ? GetAmount() : _amountAtStart;
        if (amount > 0)
            Apply(unit, amount, Source);
    }

    // The effect may end the buff and this action. Without RealTime the amount is still 0 here, so nothing happens.
    protected sealed override void OnStart()
    {
        var realTime = Meta.RealTime;
        if (Buff.Res.EffectIntervalMs == 0)
            OnEffect();

        if (!realTime)
            _amountAtStart = GetAmount();
    }

    protected sealed override void OnStop() => _amountAtStart = 0;

    protected abstract void Apply(ComGameUnit unit, long amount, Entity? source);

    private long GetAmount() => Meta.ChangeType switch
    {
        HpChangeType.FixedValue => Meta.Value,
        HpChangeType.SelfTotalRatio => GetFraction(Owner, AttrType.MaxHp),
        HpChangeType.SelfCurrentRatio => GetFraction(Owner, AttrType.Hp),
        HpChangeType.SourceTotalRatio => GetFraction(Source, AttrType.MaxHp),
        HpChangeType.SourceCurrentRatio => GetFraction(Source, AttrType.Hp),
        _ => 0,
    };

    private long GetFraction(Entity? entity, AttrType type) =>
        entity == null ? 0 : FixedMath.FixMul(Meta.Value, entity.Attr.GetAttrValue(type));
}

public class HpBuffActionMeta
{
    public uint GroupId;

    /// <summary>Computes the amount for each effect instead of once at the start.</summary>
    public bool RealTime;
    public HpChangeType ChangeType;
    public long Value;
}

/// <summary>A fixed amount, or a share of an entity's health.</summary>
public enum HpChangeType
{
    FixedValue,
    SelfTotalRatio,
    SelfCurrentRatio,
    SourceTotalRatio,
    SourceCurrentRatio,
}
