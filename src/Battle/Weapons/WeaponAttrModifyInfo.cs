namespace Skirmish.Battle;

public class WeaponAttrModifyInfo : IAuthoredRecord
{
    public WeaponAttrType Attr;
    public WeaponAttrModifyType Mt = WeaponAttrModifyType.Mul1;

    /// <summary>An integer if it is added to a count. Otherwise a fixed-point number.</summary>
    public long ChgVal;

    void IAuthoredRecord.OnAuthored()
    {
        if (Mt == WeaponAttrModifyType.Add1 && Attr is WeaponAttrType.ClipCount or WeaponAttrType.CastCount)
            ChgVal /= FixedMath.One;
    }
}
