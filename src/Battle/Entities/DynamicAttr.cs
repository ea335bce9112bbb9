namespace Skirmish.Battle;

/// <summary>Changed for good by every cause, such as hit points.</summary>
public sealed class DynamicAttr : BaseAttr
{
    public static DynamicAttr Alloc() => throw new NotSupportedException("DynamicAttr.Alloc");
    public override void Recycle() => throw new NotSupportedException("DynamicAttr.Recycle");

    public override void ChangeValue(AttrParam param, long chgVal, Entity? causer, bool inv) => throw new NotSupportedException("DynamicAttr.ChangeValue");
    public override void SetBaseValue(long val, Entity? causer) => throw new NotSupportedException("DynamicAttr.SetBaseValue");
    public override long GetParamValue(AttrParam param) => throw new NotSupportedException("DynamicAttr.GetParamValue");
}
