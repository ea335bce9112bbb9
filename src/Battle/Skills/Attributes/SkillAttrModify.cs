namespace Skirmish.Battle;

/// <summary>A number of a skill that can be modified.</summary>
public sealed class SkillAttrModify : AttrModify
{
    /// <summary>If <paramref name="inv"/> is set, reverts an earlier change by the same amount.</summary>
    public void ChangeValue(SkillAttrModifyType type, long chgVal, bool inv)
    {
        if (type == SkillAttrModifyType.Add1)
            Add(chgVal, inv);
        else if (type == SkillAttrModifyType.Mul1)
            Multiply(chgVal, inv);
    }
}
