namespace Skirmish.Battle;

/// <content>Adding, removing and replacing skills.</content>
public partial class ComSkill
{
    // Destroyed after the update, because a skill may be removed during its own update.
    private readonly List<Skill> _toRemove = new(InitialCapacity.Small);
    private readonly List<Skill> _toReset = new(InitialCapacity.Large);

    /// <summary>Adds a skill without a slot. Returns null if there is no such record.</summary>
    public Skill? AddSkill(uint skillId, bool useSkin)
    {
        var skill = Append(skillId, useSkin);
        if (skill != null)
            SkillAddCallback.Raise(skill);

        return skill;
    }

    /// <summary>Adds a skill, and puts it into the first free extra slot if it takes input.</summary>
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

    /// <summary>Slots with this skill show the previous one again.</summary>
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

    /// <summary>Replaces a skill with another level of it. Its slot and charges are kept.</summary>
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

    /// <summary>
    /// Temporarily replaces the skill in a slot: with a new one, or with one that the entity already has. If there is none, the slot is
    /// empty.
    /// </summary>
    public void ReplaceTemporarily(int slotIdx, uint skillId, int priority, bool create, bool useSkin) =>
        ReplaceSkill(slotIdx, create ? AddSkill(skillId, useSkin) : GetSkillByBaseId(skillId), priority);

    public void EndReplacement(int slotIdx, uint skillId, int priority, bool created)
    {
        if (RevertSkill(slotIdx, skillId, priority) is not { } skill)
        {
            // The skill did not exist, so an empty replacement was added.
            if (skillId != 0)
                RevertSkill(slotIdx, 0, priority);
        }
        else if (created)
        {
            RemoveSkill(skill);
        }
    }

    /// <summary>Recharges all skills that take input, except those that start with a cooldown.</summary>
    public void ResetNormalSkills()
    {
        LastSkillCdFrame = 0;
        _cachedInput = null;
        _toReset.AddRange(Skills);
        foreach (var skill in _toReset)
        {
            if (!skill.IsRemoved && skill.CastType != CastType.None && (skill.Res.Flag & SkillFlag.InitCd) == 0)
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

    private void AddDynSkills(SkillDynMeta dynMeta)
    {
        foreach (var item in dynMeta.Skills)
        {
            if (item.SkillId != 0)
                AppendToSlot(item.SkillId, item.SlotIdx)?.InitStoreRatio(item.StoreRatio);
        }

        if (dynMeta.UltimateSkillEnergyRatio > 0 && Slots.Count > 0)
            Slots[^1].DefaultSkill?.InitStoreRatio(dynMeta.UltimateSkillEnergyRatio);

        var nextSlot = 0;
        foreach (var id in dynMeta.ExtSkills)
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
        // Destroying a skill may remove others.
        for (var i = 0; i < _toRemove.Count; i++)
            SkillManager.DestroySkill(_toRemove[i]);

        _toRemove.Clear();
    }
}
