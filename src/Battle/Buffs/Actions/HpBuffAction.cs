namespace Skirmish.Battle;

/// <summary>Hurts or heals the owner in each effect interval of the buff; without an interval once, when it starts.</summary>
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

    // The effect may end the buff, and this action with it. Without RealTime it has no amount yet and does nothing.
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
        HpChangeType.SelfTotalRatio => ShareOf(Owner, AttrType.MaxHp),
        HpChangeType.SelfCurrentRatio => ShareOf(Owner, AttrType.Hp),
        HpChangeType.SourceTotalRatio => ShareOf(Source, AttrType.MaxHp),
        HpChangeType.SourceCurrentRatio => ShareOf(Source, AttrType.Hp),
        _ => 0,
    };

    private long ShareOf(Entity? entity, AttrType type) =>
        entity == null ? 0 : FixedMath.FixMul(Meta.Value, entity.Attr.GetAttrValue(type));
}

public class HpBuffActionMeta
{
    public uint GroupId;

    /// <summary>The amount is found anew each time, not once at the start.</summary>
    public bool RealTime;
    public HpChangeType ChangeType;
    public long Value;
}

/// <summary>Hit points, or a share of somebody's.</summary>
public enum HpChangeType
{
    FixedValue,
    SelfTotalRatio,
    SelfCurrentRatio,
    SourceTotalRatio,
    SourceCurrentRatio,
}
