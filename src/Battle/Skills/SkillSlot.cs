namespace Skirmish.Battle;

/// <summary>A slot that shows a skill: the top of a stack of replacements, or else the default skill.</summary>
public class SkillSlot
{
    /// <summary>Called with the skill that is shown now. Null if the slot is empty.</summary>
    public Action<Skill?>? SkillChangeCallback;

    private readonly ReplaceStack<Skill> _replacements = new();

    public int SlotIdx { get; private set; }
    public Skill? DefaultSkill { get; private set; }
    public Skill? Skill { get; private set; }

    public void Init(int idx)
    {
        SlotIdx = idx;
        SkillChangeCallback = null;
        DefaultSkill = null;
        Skill = null;
        _replacements.Clear();
    }

    public void SetDefault(Skill? skill)
    {
        if (skill == DefaultSkill)
            return;

        Unlink(DefaultSkill);
        DefaultSkill = skill;
        RefreshSlot();
        Link(skill);
    }

    public void RefreshSlot() => Show(_replacements.IsEmpty ? DefaultSkill : _replacements.Top);

    /// <summary>Adds a replacement. It is removed by a revert with the same skill and priority. Null shows an empty slot.</summary>
    public void Replace(Skill? skill, int priority)
    {
        if (_replacements.Push(skill, priority))
            RefreshSlot();

        Link(skill);
    }

    public void Revert(Skill? skill, int priority)
    {
        _replacements.Remove(skill, priority);
        if (skill == Skill)
            RefreshSlot();

        Unlink(skill);
    }

    /// <summary>Removes a replacement, and returns its skill. Id 0 means an empty replacement.</summary>
    public Skill? Revert(uint skillId, int priority)
    {
        for (var i = 0; i < _replacements.Count; i++)
        {
            var (skill, entryPriority) = _replacements[i];
            if (entryPriority != priority || !(skill == null ? skillId == 0 : skill.Res.ResId == skillId || skill.Res.BaseId == skillId))
                continue;

            _replacements.RemoveAt(i);
            if (skill == Skill)
                RefreshSlot();

            Unlink(skill);
            return skill;
        }

        return null;
    }

    /// <summary>Removes the skill from the slot and all replacements.</summary>
    public void Remove(Skill skill)
    {
        _replacements.RemoveAll(skill);
        if (DefaultSkill == skill)
            DefaultSkill = null;

        RefreshSlot();
        Unlink(skill);
    }

    /// <summary>Exchanges the skill in the slot and all replacements.</summary>
    public void InternalChange(Skill? oldSkill, Skill? newSkill)
    {
        _replacements.Exchange(oldSkill, newSkill);
        if (DefaultSkill == oldSkill)
            DefaultSkill = newSkill;

        if (Skill == oldSkill)
            Show(newSkill);

        Unlink(oldSkill);
        Link(newSkill);
    }

    private void Show(Skill? skill)
    {
        if (Skill == skill)
            return;

        Skill = skill;
        SkillChangeCallback.Raise(skill);
    }

    private void Link(Skill? skill) => skill?.Slot = this;

    private static void Unlink(Skill? skill) => skill?.Slot = null;
}
