namespace Skirmish.Battle;

public class WeaponAttrModifyInfo : IAuthoredRecord
{
    public WeaponAttrType Attr;
    public WeaponAttrModifyType Mt = WeaponAttrModifyType.Mul1;

    /// <summary>Whole where it is added to a number of things.</summary>
    public long ChgVal;

    void IAuthoredRecord.OnAuthored()
    {
        if (Mt == WeaponAttrModifyType.Add1 && Attr is WeaponAttrType.ClipCount or WeaponAttrType.CastCount)
            ChgVal /= FixedMath.One;
    }
}
