namespace Skirmish.Battle;

/// <summary>One modifiable number of a skill.</summary>
public sealed class SkillAttrModify : AttrModify
{
    /// <summary><paramref name="inv"/> takes back an earlier change of the same amount.</summary>
    public void ChangeValue(SkillAttrModifyType type, long chgVal, bool inv)
    {
        if (type == SkillAttrModifyType.Add1)
            Add(chgVal, inv);
        else if (type == SkillAttrModifyType.Mul1)
            Multiply(chgVal, inv);
    }
}
