namespace Skirmish.Battle;

/// <summary>Computed from a base value, ratios, additions, multipliers and bounds.</summary>
public sealed class NormalAttr : BaseAttr
{
    public static NormalAttr Alloc() => throw new NotSupportedException("NormalAttr.Alloc");
    public override void Recycle() => throw new NotSupportedException("NormalAttr.Recycle");

    public override void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv) => throw new NotSupportedException("NormalAttr.ChangeValue");
    public override void SetBaseValue(long val, Entity? causer) => throw new NotSupportedException("NormalAttr.SetBaseValue");
    public override long GetParamValue(AttrParam param) => throw new NotSupportedException("NormalAttr.GetParamValue");
}
