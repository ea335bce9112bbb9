/*
 * Selects whether WeaponAttrModify.ChangeValue adds the amount or multiplies by it.
 */
namespace Skirmish.Battle;

public enum WeaponAttrModifyType
{
    Add1,
    Mul1,
}
