namespace Skirmish.Battle;

/// <summary>The skills of an entity and the slots that show them.</summary>
[ResMeta(typeof(SkillResMeta))]
[DynMeta(typeof(SkillDynMeta))]
public partial class ComSkill : ComBase, IFrameUpdator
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

    public List<SkillSlot> Slots { get; } = [];

    /// <summary>Their indices begin at <see cref="ExtSlotStartIdx"/>.</summary>
    public List<SkillSlot> ExtSlots { get; } = [];

    /// <summary>Every skill of the entity, in the order of their updates.</summary>
    public List<Skill> Skills { get; } = [];

    /// <summary>What the unit's skills created.</summary>
    public SkillEntityGroup EntityGroup { get; } = new();

    /// <summary>The skill now charging or in use, written by the skills themselves.</summary>
    public Skill? ActiveSkill { get; set; }
    public int LastSkillCdFrame { get; private set; }

    public SkillSlot? GetSlot(int idx) => throw new NotSupportedException("ComSkill.GetSlot");
    public Skill? GetSkillBySlot(int idx) => GetSlot(idx)?.Skill;

    /// <summary>The first skill whose record or icon has the id.</summary>
    public Skill? GetSkillByBaseId(uint id) => throw new NotSupportedException("ComSkill.GetSkillByBaseId");
    public Skill? GetSkillById(uint id) => GetSkillByBaseId(id);

    public void ProcessInput(SkillInput input) => throw new NotSupportedException("ComSkill.ProcessInput");
    public void ProcessCachedInput() => throw new NotSupportedException("ComSkill.ProcessCachedInput");

    public void NotifySkillUseSkill(Skill skill) => throw new NotSupportedException("ComSkill.NotifySkillUseSkill");
    public void NotifySkillCooldown(Skill skill) => throw new NotSupportedException("ComSkill.NotifySkillCooldown");

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComSkill.Warmup");
    public void UpdateFrame() => throw new NotSupportedException("ComSkill.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComSkill.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComSkill.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComSkill.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComSkill.OnDisable");
}
