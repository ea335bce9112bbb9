namespace Skirmish.Battle;

/// <summary>An attribute of an entity. Each change can be reverted.</summary>
public abstract class BaseAttr : IAttr
{
    /// <summary>Raised with the old value, the new value and the causer.</summary>
    public Action<long, long, Entity?>? ValueUpdateDelg;

    private readonly Action<long, long, Entity?> _onMaxValueChange;
    private BaseAttr? _maxValAttr;

    protected BaseAttr() => _onMaxValueChange = OnMaxValueChange;

    public long Value { get; private set; }

    /// <summary>The value of the limiting attribute, such as the maximum health. Without one, the attribute's own value.</summary>
    public long MaxValue => _maxValAttr?.Value ?? Value;
    public long ValueRatio => _maxValAttr == null ? FixedMath.One : FixedMath.FixDiv(Value, _maxValAttr.Value);

    /// <summary>The value of the attribute that limits this one. Unlimited without one.</summary>
    protected long UpperLimit => _maxValAttr?.Value ?? long.MaxValue;

    public virtual void Initialize(long initialValue, BaseAttr? maxValAttr)
    {
        Value = initialValue;
        _maxValAttr = maxValAttr;
        maxValAttr?.ValueUpdateDelg += _onMaxValueChange;
    }

    /// <summary>Does not remove other subscribers of <see cref="ValueUpdateDelg"/>.</summary>
    public void Uninitialize()
    {
        _maxValAttr?.ValueUpdateDelg -= _onMaxValueChange;

        _maxValAttr = null;
    }

    public abstract void Recycle();

    /// <summary>If <paramref name="inv"/> is true, reverts an earlier change by the same amount.</summary>
    public abstract void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv);
    public abstract void SetBaseValue(long val, Entity? causer);
    public abstract long GetParamValue(AttrParam param);

    protected abstract long Clamp(long val);

    /// <summary>Clamps and stores the value, and raises the event if it has changed.</summary>
    protected void RefreshValue(long val, Entity? causer)
    {
        val = Clamp(val);
        var old = Value;
        if (val == old)
            return;

        Value = val;
        ValueUpdateDelg.Raise(old, val, causer);
    }

    protected virtual void OnMaxValueChange(long oldVal, long newVal, Entity? causer) => RefreshValue(Value, causer);
}
