namespace Skirmish.Battle;

/// <summary>The skills of an entity and the slots that show them.</summary>
[ResMeta(typeof(SkillResMeta))]
[DynMeta(typeof(SkillDynMeta))]
public partial class ComSkill : ComBase<SkillResMeta>, IFrameUpdator
{
    public const int ExtSlotStartIdx = 100;

    /// <summary>May change a charge gain before it is added.</summary>
    public delegate void StoreModifier(SkillStoreType storeType, ref long ratio);

    public StoreModifier? StoreModifiers;
    public Action<Skill>? SkillCastCallback;
    public Action<Skill>? SkillCooldownCallback;
    public Action<Skill>? SkillAddCallback;
    public Action<Skill>? SkillRemoveCallback;
    public Action<Skill, SkillInput, SkillInputResult>? ProcessSkillInputCallback;

    // The newest input that found its skill busy. It is handed over when no skill is active any more.
    private SkillInput? _cachedInput;
    private ListCursor _updates;

    public List<SkillSlot> Slots { get; } = [];

    /// <summary>Their indices begin at <see cref="ExtSlotStartIdx"/>.</summary>
    public List<SkillSlot> ExtSlots { get; } = [];

    /// <summary>Every skill of the entity, in the order of their updates.</summary>
    public List<Skill> Skills { get; } = [];

    /// <summary>What the unit's skills created.</summary>
    public SkillEntityGroup EntityGroup { get; } = new();

    /// <summary>The skill that was cast and is now charging or in use, written by the skills themselves.</summary>
    public Skill? ActiveSkill { get; set; }
    public int LastSkillCdFrame { get; private set; }

    public SkillSlot? GetSlot(int idx)
    {
        if ((uint)idx < (uint)Slots.Count)
            return Slots[idx];

        idx -= ExtSlotStartIdx;
        return (uint)idx < (uint)ExtSlots.Count ? ExtSlots[idx] : null;
    }

    public Skill? GetSkillBySlot(int idx) => GetSlot(idx)?.Skill;

    /// <summary>The first skill whose record or icon has the id.</summary>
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

    /// <summary>Nobody holds a button any more, and none that was pressed waits for its turn.</summary>
    public void LetGo()
    {
        _cachedInput = null;

        // By index: whoever hears of it may add and remove skills.
        for (var i = 0; i < Skills.Count; i++)
            Skills[i].LetGo();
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

        var own = createInfo.GetMeta<SkillDynMeta>();
        CreateSkills(Meta, own is { ForbidActiveSkill: true });
        if (own != null)
            AddOwnSkills(own);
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

        // Those that went together with the skill that had brought them.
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
