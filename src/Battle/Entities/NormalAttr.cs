namespace Skirmish.Battle;

/// <summary>An attribute that is computed from a base value, ratios, additions, multipliers and limits.</summary>
public sealed class NormalAttr : BaseAttr
{
    public const long LogRangeMin = -9_007_199_254_740_992;
    public const long LogRangeMax = 9_007_199_254_740_991;

    private long _base;
    private long _addRatio1;
    private long _add1;

    // The sum of the logarithms of all multipliers. Unlike a product, it can be reverted exactly and in any order.
    private long _mul1;
    private List<long>? _overlappedMin;
    private List<long>? _overlappedMax;

    public override void Initialize(long initialValue, BaseAttr? maxValAttr)
    {
        base.Initialize(initialValue, maxValAttr);
        _base = initialValue;
        _addRatio1 = _add1 = _mul1 = 0;
        _overlappedMin?.Clear();
        _overlappedMax?.Clear();
    }

    public override void Recycle() => ObjectPool<NormalAttr>.DefaultRecycle(this);

    public override void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv)
    {
        switch (param)
        {
            case AttrParam.Base:
                Change(ref _base, chgVal, inv);
                break;
            case AttrParam.AddRatio1:
                Change(ref _addRatio1, chgVal, inv);
                break;
            case AttrParam.Add1:
                Change(ref _add1, chgVal, inv);
                break;
            case AttrParam.Mul1:
                Change(ref _mul1, Logarithm(chgVal), inv);
                break;
            case AttrParam.Min:
                Change(ref _overlappedMin, chgVal, inv);
                break;
            case AttrParam.Max:
                Change(ref _overlappedMax, chgVal, inv);
                break;
            default:
                return;
        }

        Recompute(causer);
    }

    public override void SetBaseValue(long val, Entity? causer)
    {
        if (val == _base)
            return;

        _base = val;
        Recompute(causer);
    }

    public override long GetParamValue(AttrParam param) => param switch
    {
        AttrParam.Base => _base,
        AttrParam.AddRatio1 => _addRatio1,
        AttrParam.Add1 => _add1,
        AttrParam.Mul1 => _mul1,
        AttrParam.Min => LowerBound,
        AttrParam.Max => UpperBound,
        _ => 0,
    };

    protected override long Clamp(long val) => FixedMath.Clamp(val, LowerBound, UpperBound);

    private long LowerBound
    {
        get
        {
            var bound = 0L;
            for (var i = 0; i < _overlappedMin?.Count; i++)
                bound = Math.Max(bound, _overlappedMin[i]);

            return bound;
        }
    }

    private long UpperBound
    {
        get
        {
            var bound = UpperLimit;
            for (var i = 0; i < _overlappedMax?.Count; i++)
                bound = Math.Min(bound, _overlappedMax[i]);

            return bound;
        }
    }

    private static void Change(ref long sum, long val, bool inv) => sum += inv ? -val : val;

    private static void Change(ref List<long>? bounds, long val, bool inv)
    {
        if (inv)
            bounds?.Remove(val);
        else
            (bounds ??= []).Add(val);
    }

    // A negative multiplier stands for a division.
    private static long Logarithm(long multiplier)
    {
        var log = FixedMath.Clamp(FixedMath.FixLog(FixedMath.Abs(multiplier)), LogRangeMin, LogRangeMax);
        return multiplier < 0 ? -log : log;
    }

    private void Recompute(Entity? causer)
    {
        var ratio = Math.Max(0, FixedMath.One + _addRatio1);
        var sum = FixedMath.FixMul(_base, ratio) + _add1;
        RefreshValue(FixedMath.FixMul(sum, FixedMath.FixExp(_mul1)), causer);
    }
}
