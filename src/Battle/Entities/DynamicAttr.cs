namespace Skirmish.Battle;

/// <summary>An attribute whose changes are permanent, such as health.</summary>
public sealed class DynamicAttr : BaseAttr
{
    public override void Recycle() => ObjectPool<DynamicAttr>.DefaultRecycle(this);

    public override void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv)
    {
        if (inv)
            return;

        switch (param)
        {
            case AttrParam.Base:
            case AttrParam.Add1:
                RefreshValue(Value + chgVal, causer);
                break;
            case AttrParam.Mul1:
                RefreshValue(chgVal >= 0 ? FixedMath.FixMul(Value, chgVal) : FixedMath.FixDiv(Value, -chgVal), causer);
                break;
        }
    }

    public override void SetBaseValue(long val, Entity? causer) => RefreshValue(val, causer);
    public override long GetParamValue(AttrParam param) => param == AttrParam.Base ? Value : 0;

    protected override long Clamp(long val) => FixedMath.Clamp(val, 0, UpperLimit);

    // Keeps the ratio of the value to the maximum.
    protected override void OnMaxValueChange(long oldVal, long newVal, Entity? causer)
    {
        var growth = FixedMath.FixDivSafe(FixedMath.FixMul(Value, newVal - oldVal), oldVal);
        RefreshValue(Value + growth, causer);
    }
}
