namespace Skirmish.Battle;

/// <content>Adding, removing and replacing skills.</content>
public partial class ComSkill
{
    /// <summary>Adds a skill without a slot; none when there is no such record.</summary>
    public Skill? AddSkill(uint skillId, bool useSkin) => throw new NotSupportedException("ComSkill.AddSkill");

    /// <summary>The same, with the first free extra slot when the skill takes input.</summary>
    public Skill? AddExtSkill(uint skillId, bool useSkin) => throw new NotSupportedException("ComSkill.AddExtSkill");

    /// <summary>Callers take the skill out of its slots first.</summary>
    public void RemoveSkill(uint id) => throw new NotSupportedException("ComSkill.RemoveSkill");
    public void RemoveSkill(Skill skill) => throw new NotSupportedException("ComSkill.RemoveSkill");
    public void ChangeSkill(uint skillId) => throw new NotSupportedException("ComSkill.ChangeSkill");

    public void SetSlotDefault(int slotIdx, Skill? skill) => GetSlot(slotIdx)?.SetDefault(skill);
    public void ReplaceSkill(int slotIdx, Skill? skill, int priority) => GetSlot(slotIdx)?.Replace(skill, priority);
    public void RevertSkill(int slotIdx, Skill? skill, int priority) => GetSlot(slotIdx)?.Revert(skill, priority);
    public Skill? RevertSkill(int slotIdx, uint skillResId, int priority) => GetSlot(slotIdx)?.Revert(skillResId, priority);

    public void ResetNormalSkills() => throw new NotSupportedException("ComSkill.ResetNormalSkills");
}
