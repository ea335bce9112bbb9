namespace Skirmish.Battle;

/// <summary>A number of a weapon that can be modified.</summary>
public sealed class WeaponAttrModify : AttrModify
{
    /// <summary>If <paramref name="inv"/> is set, reverts an earlier change by the same amount.</summary>
    public void ChangeValue(WeaponAttrModifyType type, long chgVal, bool inv)
    {
        if (type == WeaponAttrModifyType.Add1)
            Add(chgVal, inv);
        else if (type == WeaponAttrModifyType.Mul1)
            Multiply(chgVal, inv);
    }
}
