namespace Skirmish.Battle;

public class WeaponAttrModifyInfo
{
    public WeaponAttrType Attr;
    public WeaponAttrModifyType Mt = WeaponAttrModifyType.Mul1;
    public long ChgVal;
}
