namespace Skirmish.Battle;

/// <summary>A number with additive and multiplicative modifiers. Removing them restores the exact old value.</summary>
public abstract class AttrModify
{
    private const long LogRangeMin = -(1L << 53);
    private const long LogRangeMax = (1L << 53) - 1;

    private long _base;
    private long _add1;
    private long _mul1 = FixedMath.One;

    // The sum of the multipliers' logarithms, so that removing a multiplier leaves no rounding error.
    private long _mul1Log;

    public long Value { get; private set; }
    public int IntValue => (int)Value;

    public void Reset()
    {
        _base = 0;
        _add1 = 0;
        _mul1 = FixedMath.One;
        _mul1Log = 0;
        Value = 0;
    }

    public void SetBaseVal(long v)
    {
        _base = v;
        Value = GetValue(v);
    }

    /// <summary>Returns the value that would result from another base value.</summary>
    public long GetValue(long baseVal) => _mul1 * (baseVal + _add1) / FixedMath.One;
    public int GetValue(int baseVal) => (int)GetValue((long)baseVal);

    protected void Add(long chgVal, bool inv)
    {
        _add1 += inv ? -chgVal : chgVal;
        Value = GetValue(_base);
    }

    /// <summary>A negative factor divides by its absolute value.</summary>
    protected void Multiply(long chgVal, bool inv)
    {
        var log = FixedMath.Clamp(FixedMath.FixLog(FixedMath.Abs(chgVal)), LogRangeMin, LogRangeMax);
        _mul1Log += chgVal < 0 == inv ? log : -log;
        _mul1 = FixedMath.FixExp(_mul1Log);
        Value = GetValue(_base);
    }
}
