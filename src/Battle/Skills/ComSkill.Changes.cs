namespace Skirmish.Battle;

/// <content>Adding, removing and replacing skills.</content>
public partial class ComSkill
{
    // A skill may be removed from inside its own update.
    private readonly List<Skill> _toRemove = new(InitialCapacity.Small);
    private readonly List<Skill> _toReset = new(InitialCapacity.Large);

    /// <summary>Adds a skill without a slot; none when there is no such record.</summary>
    public Skill? AddSkill(uint skillId, bool useSkin)
    {
        var skill = Append(skillId, useSkin);
        if (skill != null)
            SkillAddCallback.Raise(skill);

        return skill;
    }

    /// <summary>The same, with the first free extra slot when the skill takes input.</summary>
    public Skill? AddExtSkill(uint skillId, bool useSkin)
    {
        var skill = AddSkill(skillId, useSkin);
        if (skill != null && skill.CastType != CastType.None)
            ExtSlots.Find(slot => slot.DefaultSkill == null)?.SetDefault(skill);

        return skill;
    }

    public void RemoveSkill(uint id)
    {
        foreach (var skill in Skills)
        {
            if (skill.Res.ResId != id)
                continue;

            RemoveSkill(skill);
            return;
        }
    }

    /// <summary>Slots that show the skill go back to what they had before.</summary>
    public void RemoveSkill(Skill skill)
    {
        if (!_updates.Remove(Skills, skill))
            return;

        foreach (var slot in Slots)
            slot.Remove(skill);

        foreach (var slot in ExtSlots)
            slot.Remove(skill);

        _toRemove.Add(skill);
        SkillRemoveCallback.Raise(skill);
    }

    /// <summary>Another level of a skill takes its place and its charges.</summary>
    public void ChangeSkill(uint skillId)
    {
        var skill = AddSkill(skillId, true);
        var old = Skills.Find(candidate => candidate.Res.BaseId == skill?.Res.BaseId);
        if (skill == null || old == null || old == skill)
            return;

        skill.SetStoreState(old.CurStoreCount, old.StoreRatio);
        old.Slot?.InternalChange(old, skill);
        RemoveSkill(old);
    }

    public void SetSlotDefault(int slotIdx, Skill? skill) => GetSlot(slotIdx)?.SetDefault(skill);
    public void ReplaceSkill(int slotIdx, Skill? skill, int priority) => GetSlot(slotIdx)?.Replace(skill, priority);
    public void RevertSkill(int slotIdx, Skill? skill, int priority) => GetSlot(slotIdx)?.Revert(skill, priority);
    public Skill? RevertSkill(int slotIdx, uint skillResId, int priority) => GetSlot(slotIdx)?.Revert(skillResId, priority);

    /// <summary>Shows a skill in a slot for a while: a new one, or one that the entity has. Without one the slot is blank.</summary>
    public void Lend(int slotIdx, uint skillId, int priority, bool create, bool useSkin) =>
        ReplaceSkill(slotIdx, create ? AddSkill(skillId, useSkin) : GetSkillByBaseId(skillId), priority);

    public void TakeBack(int slotIdx, uint skillId, int priority, bool created)
    {
        if (RevertSkill(slotIdx, skillId, priority) is not { } skill)
        {
            // There was no such skill to lend, and the slot has been blank since.
            if (skillId != 0)
                RevertSkill(slotIdx, 0, priority);
        }
        else if (created)
        {
            RemoveSkill(skill);
        }
    }

    /// <summary>Fills all that takes input, except what has to be charged first.</summary>
    public void ResetNormalSkills()
    {
        LastSkillCdFrame = 0;
        _cachedInput = null;
        _toReset.AddRange(Skills);
        foreach (var skill in _toReset)
        {
            if (!skill.IsGone && skill.CastType != CastType.None && (skill.Res.Flag & SkillFlag.InitCd) == 0)
                skill.ResetState(false);
        }

        _toReset.Clear();
    }

    private Skill? Append(uint skillId, bool useSkin)
    {
        var skill = SkillManager.CreateSkill(Entity, skillId, Skills.Count, useSkin);
        if (skill != null)
            Skills.Add(skill);

        return skill;
    }

    private void CreateSkills(SkillResMeta meta, bool forbidActive)
    {
        foreach (var id in meta.PassiveSkills)
            Append(id, true);

        if (forbidActive)
            return;

        for (var i = 0; i < meta.ActiveSkills.Length; i++)
            AppendToSlot(meta.ActiveSkills[i], i);

        foreach (var id in meta.ExtraSkill)
            Append(id, true);
    }

    private void AddOwnSkills(SkillDynMeta own)
    {
        foreach (var item in own.Skills)
        {
            if (item.SkillId != 0)
                AppendToSlot(item.SkillId, item.SlotIdx)?.InitStoreRatio(item.StoreRatio);
        }

        if (own.UltimateSkillEnergyRatio > 0 && Slots.Count > 0)
            Slots[^1].DefaultSkill?.InitStoreRatio(own.UltimateSkillEnergyRatio);

        var nextSlot = 0;
        foreach (var id in own.ExtSkills)
        {
            var skill = AddSkill(id, true);
            if (skill != null && skill.CastType != CastType.None && nextSlot < ExtSlots.Count)
                ExtSlots[nextSlot++].SetDefault(skill);
        }
    }

    private Skill? AppendToSlot(uint skillId, int slotIdx)
    {
        var skill = Append(skillId, true);
        if (skill != null && (uint)slotIdx < (uint)Slots.Count)
            Slots[slotIdx].SetDefault(skill);

        return skill;
    }

    private void DestroyRemovedSkills()
    {
        // A skill may take others with it.
        for (var i = 0; i < _toRemove.Count; i++)
            SkillManager.DestroySkill(_toRemove[i]);

        _toRemove.Clear();
    }
}
