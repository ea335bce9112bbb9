namespace Skirmish.Battle;

/// <summary>A place that shows a skill: the top of a stack of replacements, or its default skill.</summary>
public class SkillSlot
{
    /// <summary>The skill that is shown now, possibly none.</summary>
    public Action<Skill?>? SkillChangeCallback;

    public int SlotIdx { get; private set; }
    public Skill? DefaultSkill { get; private set; }
    public Skill? Skill { get; private set; }

    public void Init(int idx) => throw new NotSupportedException("SkillSlot.Init");

    public void Uninit()
    {
    }

    public void SetDefault(Skill? skill) => throw new NotSupportedException("SkillSlot.SetDefault");
    public void RefreshSlot() => throw new NotSupportedException("SkillSlot.RefreshSlot");

    /// <summary>A revert takes back the replacement of the same skill and priority.</summary>
    public void Replace(Skill? skill, int priority) => throw new NotSupportedException("SkillSlot.Replace");
    public void Revert(Skill? skill, int priority) => throw new NotSupportedException("SkillSlot.Revert");
    public Skill? Revert(uint skillId, int priority) => throw new NotSupportedException("SkillSlot.Revert");
    public void InternalChange(Skill? oldSkill, Skill? newSkill) => throw new NotSupportedException("SkillSlot.InternalChange");
}
