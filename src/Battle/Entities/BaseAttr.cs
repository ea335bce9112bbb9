namespace Skirmish.Battle;

/// <summary>A number of an entity that many causes change and take back.</summary>
public abstract class BaseAttr : IAttr
{
    /// <summary>The old value, the new value and the causer.</summary>
    public Action<long, long, Entity?>? ValueUpdateDelg;

    public virtual long Value => CurrentValue;

    /// <summary>The value of the range attribute, or the own value without one.</summary>
    public long MaxValue => MaxValAttr?.Value ?? Value;
    public long ValueRatio => MaxValAttr == null ? FixedMath.One : FixedMath.FixDiv(Value, MaxValAttr.Value);

    protected long CurrentValue { get; set; }
    protected BaseAttr? MaxValAttr { get; private set; }

    public virtual void Initialize(long initialValue, BaseAttr? maxValAttr) => throw new NotSupportedException("BaseAttr.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("BaseAttr.Uninitialize");
    public abstract void Recycle();

    /// <summary><paramref name="inv"/> takes back an earlier change of the same amount.</summary>
    public abstract void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv);
    public abstract void SetBaseValue(long val, Entity? causer);
    public abstract long GetParamValue(AttrParam param);

    protected virtual void RefreshValue(long val, Entity? causer) => throw new NotSupportedException("BaseAttr.RefreshValue");
    protected virtual void OnMaxValueChange(long oldVal, long newVal, Entity? causer) => throw new NotSupportedException("BaseAttr.OnMaxValueChange");
}
