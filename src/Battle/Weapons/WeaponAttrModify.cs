namespace Skirmish.Battle;

/// <summary>One modifiable number of a weapon.</summary>
public sealed class WeaponAttrModify : AttrModify
{
    /// <summary><paramref name="inv"/> takes back an earlier change of the same amount.</summary>
    public void ChangeValue(WeaponAttrModifyType type, long chgVal, bool inv)
    {
        if (type == WeaponAttrModifyType.Add1)
            Add(chgVal, inv);
        else if (type == WeaponAttrModifyType.Mul1)
            Multiply(chgVal, inv);
    }
}
