namespace Skirmish.Battle;

/// <summary>The skills of an entity, and the slots that show them.</summary>
[ResMeta(typeof(SkillResMeta))]
[DynMeta(typeof(SkillDynMeta))]
public partial class ComSkill : ComBase<SkillResMeta>, IFrameUpdator
{
    public const int ExtSlotStartIdx = 100;

    /// <summary>Can change the amount that is added to the charge of an ultimate skill.</summary>
    public delegate void StoreModifier(SkillStoreType storeType, ref long ratio);

    public StoreModifier? StoreModifiers;
    public Action<Skill>? SkillCastCallback;
    public Action<Skill>? SkillCooldownCallback;
    public Action<Skill>? SkillAddCallback;
    public Action<Skill>? SkillRemoveCallback;
    public Action<Skill, SkillInput, SkillInputResult>? ProcessSkillInputCallback;

    // The latest input whose skill was busy. It is processed once no skill is active.
    private SkillInput? _cachedInput;
    private ListCursor _updates;

    public List<SkillSlot> Slots { get; } = [];

    /// <summary>Their indices start at <see cref="ExtSlotStartIdx"/>.</summary>
    public List<SkillSlot> ExtSlots { get; } = [];

    /// <summary>All skills of the entity, in their update order.</summary>
    public List<Skill> Skills { get; } = [];

    /// <summary>The entities that were created by skills which share a group.</summary>
    public SkillEntityGroup EntityGroup { get; } = new();

    /// <summary>The skill that is currently being charged or used. Set by the skills themselves.</summary>
    public Skill? ActiveSkill { get; set; }

    /// <summary>The frame in which a skill was last cast or last started its cooldown.</summary>
    public int LastSkillCdFrame { get; private set; }

    public SkillSlot? GetSlot(int idx)
    {
        if ((uint)idx < (uint)Slots.Count)
            return Slots[idx];

        idx -= ExtSlotStartIdx;
        return (uint)idx < (uint)ExtSlots.Count ? ExtSlots[idx] : null;
    }

    public Skill? GetSkillBySlot(int idx) => GetSlot(idx)?.Skill;

    /// <summary>Returns the first skill whose record id or icon id matches.</summary>
    public Skill? GetSkillByBaseId(uint id)
    {
        foreach (var skill in Skills)
        {
            if (skill.Res.ResId == id || skill.Res.IconId == id)
                return skill;
        }

        return null;
    }

    public Skill? GetSkillById(uint id) => GetSkillByBaseId(id);

    public void ProcessInput(SkillInput input)
    {
        _cachedInput = input;
        if (GetSkillBySlot(input.Index) is { } skill && skill.CurrentInputType != CastType.None)
            ProcessCachedInput();
    }

    public void ProcessCachedInput()
    {
        var cached = _cachedInput;
        _cachedInput = null;
        if (cached is not { } input || GetSkillBySlot(input.Index) is not { } skill)
            return;

        var result = skill.ProcessInput(input);
        ProcessSkillInputCallback.Raise(skill, input, result);
    }

    /// <summary>Releases all buttons, and discards the cached input.</summary>
    public void ReleaseInput()
    {
        _cachedInput = null;

        // Uses an index, because callbacks may add and remove skills.
        for (var i = 0; i < Skills.Count; i++)
            Skills[i].ReleaseInput();
    }

    public void NotifySkillUseSkill(Skill skill)
    {
        LastSkillCdFrame = FrameSynchr.CurrentFrame;
        SkillCastCallback.Raise(skill);
    }

    public void NotifySkillCooldown(Skill skill)
    {
        LastSkillCdFrame = FrameSynchr.CurrentFrame;
        SkillCooldownCallback.Raise(skill);
    }

    public void UpdateFrame()
    {
        if (ActiveSkill == null && _cachedInput != null)
            ProcessCachedInput();

        for (_updates = default; _updates.Next(Skills) is { } skill;)
            skill.Update();

        DestroyRemovedSkills();
    }

    protected override void Warmup(SkillResMeta meta, uint skinId)
    {
        foreach (var ids in (uint[][])[meta.PassiveSkills, meta.ActiveSkills, meta.ExtraSkill])
        {
            foreach (var id in ids)
                Warmupper.WarmupSkill(id, skinId);
        }
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        Entity.Skill = this;
        Reset();
        CreateSlots(Slots, Meta.SlotCnt, 0);
        CreateSlots(ExtSlots, Meta.ExtSlotCnt, ExtSlotStartIdx);

        var dynMeta = createInfo.GetMeta<SkillDynMeta>();
        CreateSkills(Meta, dynMeta is { ForbidActiveSkill: true });
        if (dynMeta != null)
            AddDynSkills(dynMeta);
    }

    protected override void OnUninitialize()
    {
        _cachedInput = null;
        Slots.Clear();
        ExtSlots.Clear();
        DestroyRemovedSkills();
        while (Skills.Count > 0)
        {
            var skill = Skills[^1];
            Skills.RemoveAt(Skills.Count - 1);
            SkillManager.DestroySkill(skill);
        }

        // Includes skills that were removed by the destruction of others.
        DestroyRemovedSkills();
        ActiveSkill = null;
        EntityGroup.DestroyAll();
        SkillCastCallback = null;
        Entity.Skill = null;
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.Common);

    private void Reset()
    {
        StoreModifiers = null;
        SkillCastCallback = null;
        SkillCooldownCallback = null;
        SkillAddCallback = null;
        SkillRemoveCallback = null;
        ProcessSkillInputCallback = null;
        ActiveSkill = null;
        LastSkillCdFrame = 0;
        _cachedInput = null;
        _toRemove.Clear();
    }

    private static void CreateSlots(List<SkillSlot> slots, int count, int firstIdx)
    {
        slots.Clear();
        for (var i = 0; i < count; i++)
        {
            var slot = new SkillSlot();
            slot.Init(firstIdx + i);
            slots.Add(slot);
        }
    }
}
