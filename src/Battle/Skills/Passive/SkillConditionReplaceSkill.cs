/*
 * Tests the filter on the owner during Using and stores the result in IsActive, whose setter does
 * the work. A change to true puts the replacement in the slot, and a change to false takes it out
 * with the same slot and priority.
 */
namespace Skirmish.Battle;

/// <summary>Shows another skill in a slot while a condition is met.</summary>
[ResMeta(typeof(SkillConditionReplaceSkillMeta))]
public sealed class SkillConditionReplaceSkill : PassiveSkill
{
    public bool IsActive
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                Replace();
            else if (Replacement is { } skill)
                UnitSkills.RevertSkill(Meta.Slot, skill, Meta.Priority);
        }
    }

    private SkillConditionReplaceSkillMeta Meta => (SkillConditionReplaceSkillMeta)Res.Meta!;
    private Skill? Replacement => UnitSkills.GetSkillByBaseId(Meta.SkillId);

    protected override void OnUninitialize()
    {
        // Reverts the slot first, while the replacement can still be looked up among the unit's
        // skills; only then may it be removed.
        IsActive = false;
        if (Meta.CreateSkill && Replacement is { } skill)
            UnitSkills.RemoveSkill(skill);
    }

    protected override void UpdateUsing() => IsActive = TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, Entity);

    private void Replace()
    {
        // A skill that the unit already has comes first, so a second activation finds the one
        // added before instead of adding another.
        var skill = Replacement ?? (Meta.CreateSkill ? UnitSkills.AddSkill(Meta.SkillId, true) : null);
        if (skill != null)
            UnitSkills.ReplaceSkill(Meta.Slot, skill, Meta.Priority);
    }
}

public class SkillConditionReplaceSkillMeta
{
    public TargetFilterRes[] Filter = [];
    public int Slot;
    [ResId(typeof(SkillRes))] public uint SkillId;
    public int Priority;

    /// <summary>Adds the skill if the unit does not have it, and removes it at the end.</summary>
    public bool CreateSkill = true;
}
