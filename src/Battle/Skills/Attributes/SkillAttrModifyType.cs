/*
 * Selects how SkillAttrModify.ChangeValue applies an amount: Add1 joins the base value before Mul1
 * scales the sum.
 */
namespace Skirmish.Battle;

public enum SkillAttrModifyType
{
    Add1,
    Mul1,
}
