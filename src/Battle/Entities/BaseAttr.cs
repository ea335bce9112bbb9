namespace Skirmish.Battle;

/// <summary>A number of an entity that many causes change and take back.</summary>
public abstract class BaseAttr : IAttr
{
    /// <summary>The old value, the new value and the causer.</summary>
    public Action<long, long, Entity?>? ValueUpdateDelg;

    private readonly Action<long, long, Entity?> _onMaxValueChange;
    private BaseAttr? _maxValAttr;

    protected BaseAttr() => _onMaxValueChange = OnMaxValueChange;

    public long Value { get; private set; }

    /// <summary>The value of the range attribute, or the own value without one.</summary>
    public long MaxValue => _maxValAttr?.Value ?? Value;
    public long ValueRatio => _maxValAttr == null ? FixedMath.One : FixedMath.FixDiv(Value, _maxValAttr.Value);

    /// <summary>What the range attribute allows; anything without one.</summary>
    protected long Ceiling => _maxValAttr?.Value ?? long.MaxValue;

    public virtual void Initialize(long initialValue, BaseAttr? maxValAttr)
    {
        Value = initialValue;
        _maxValAttr = maxValAttr;
        maxValAttr?.ValueUpdateDelg += _onMaxValueChange;
    }

    /// <summary>Other subscribers of <see cref="ValueUpdateDelg"/> have to leave by themselves.</summary>
    public void Uninitialize()
    {
        _maxValAttr?.ValueUpdateDelg -= _onMaxValueChange;

        _maxValAttr = null;
    }

    public abstract void Recycle();

    /// <summary><paramref name="inv"/> takes back an earlier change of the same amount.</summary>
    public abstract void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv);
    public abstract void SetBaseValue(long val, Entity? causer);
    public abstract long GetParamValue(AttrParam param);

    protected abstract long Bounded(long val);

    /// <summary>Stores the value within its bounds and tells of a change.</summary>
    protected void RefreshValue(long val, Entity? causer)
    {
        val = Bounded(val);
        var old = Value;
        if (val == old)
            return;

        Value = val;
        ValueUpdateDelg.Raise(old, val, causer);
    }

    protected virtual void OnMaxValueChange(long oldVal, long newVal, Entity? causer) => RefreshValue(Value, causer);
}
