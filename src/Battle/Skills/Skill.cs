namespace Skirmish.Battle;

/// <summary>
/// Base class of all skills. To add a type, derive a class, declare its record type with <c>[ResMeta]</c>, and read the record from
/// <c>Res.Meta</c> in <see cref="OnInitialize"/>.
/// </summary>
[TypeRegister(typeof(Skill), ignoreThisType: true)]
public abstract partial class Skill
{
    private readonly EntityCreateInfo _createInfo = new(metas: 1);
    private SkillEntityGroup? _entityGroup;

    protected Skill()
    {
        _onCdRatioChange = (_, _, _) => RefreshCdRatio();
        _onDamage = OnDamage;
        _onCure = OnCure;
        _targetFilter = SkillTargetFilter;
        _targetPriority = SkillTargetPriorityFilter;
        _enemyPriority = SkillEnemyPriorityFilter;
        _bySelectionPriority = (a, b) => SelectionPriority(a).CompareTo(SelectionPriority(b));
    }

    public uint SkinId { get; private set; }

    /// <summary>The skill was removed from its owner. Sequences that it has started may still run.</summary>
    public bool IsRemoved => Entity == null;
    public SkillRes Res { get; private set; } = null!;
    public Entity Entity { get; private set; } = null!;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;

    /// <summary>Incremented when the display of the skill changes.</summary>
    public byte DisplayVersion { get; private set; }

    /// <summary>The slot that shows the skill. A change calls <see cref="OnDetachSlot"/> and <see cref="OnAttachSlot"/>.</summary>
    public SkillSlot? Slot
    {
        get;
        set
        {
            if (field == value)
                return;

            if (field != null)
                OnDetachSlot();

            field = value;
            if (value != null)
                OnAttachSlot();
        }
    }

    public int SlotIdx => Slot?.SlotIdx ?? -1;

    /// <summary>The entities that the skill has created.</summary>
    public SkillEntityGroup EntityGroup => HasFlag(SkillFlag.SharedEntityGroup)
        ? UnitSkills.EntityGroup
        : _entityGroup ??= ObjectPool<SkillEntityGroup>.DefaultAlloc();

    /// <summary>Indexed by <see cref="SkillAttrType"/>. Subclasses set the base values in <see cref="OnInitialize"/>.</summary>
    protected SkillAttrModify[] AttrModifies { get; } = [new(), new(), new(), new(), new(), new()];

    /// <summary>The skill component of the caster.</summary>
    protected ComSkill UnitSkills => Entity.Skill!;

    public void Initialize(Entity p1, SkillRes p2, bool useSkin)
    {
        Entity = p1;
        Res = p2;
        FrameSynchr = p1.GameContext.FrameSynchr;
        SkinId = useSkin ? p1.SkinId : 0;
        InitAttrs();
        InitCharging();
        foreach (var res in Res.Ents)
            CreateSkillEntity(res);

        OnInitialize();
        ResetState(false);
    }

    public void Uninitialize()
    {
        ChangeState(SkillState.Invalid);
        OnUninitialize();
        EndCharging();
        _entityGroup?.DestroyAll();
        ObjectPool<SkillEntityGroup>.DefaultRecycle(_entityGroup);
        _entityGroup = null;
        TargetEntity = default;
        Res = null!;
        Entity = null!;
        FrameSynchr = null!;
    }

    public void ChangeAttr(SkillAttrType attrType, SkillAttrModifyType param, long chgVal, bool inv) =>
        AttrModifies[(int)attrType].ChangeValue(param, chgVal, inv);

    public void IncDisplayVersion() => DisplayVersion++;

    /// <summary>Called on an instance that does not belong to an entity.</summary>
    public void WarmupSkillRes(SkillRes res, uint skinId)
    {
        // The record may reference another one of the same type, which is loaded with this instance too.
        var previousRes = Res;
        Res = res;
        Warmup(skinId);
        Res = previousRes;
    }

    /// <summary>Loads what the record will need. Only <see cref="Res"/> is set at this time.</summary>
    protected virtual void Warmup(uint skinId)
    {
        Warmupper.WarmupAudio(Res.Audio, skinId);
        Warmupper.WarmupArtRes(Res.IndicatorResPath, skinId, 1);
        foreach (var ent in Res.Ents)
            Warmupper.WarmupEntity(ent.ResId, skinId);
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnAttachSlot()
    {
    }

    protected virtual void OnDetachSlot()
    {
    }

    protected bool HasFlag(SkillFlag flag) => (Res.Flag & flag) != 0;

    private void InitAttrs()
    {
        foreach (var modify in AttrModifies)
            modify.Reset();

        AttrModifies[(int)SkillAttrType.MaxStoreCount].SetBaseVal(Res.MaxStoreCount);
        AttrModifies[(int)SkillAttrType.CdRatio].SetBaseVal(FixedMath.One);
        AttrModifies[(int)SkillAttrType.CastCount].SetBaseVal(1);
    }

    /// <summary>Returns 0 to 1. If no time is needed, the skill is fully charged immediately.</summary>
    protected static long GetChargeRatio(int timeMs, int maxTimeMs) =>
        maxTimeMs > 0 ? FixedMath.FixClamp01(timeMs * FixedMath.One / maxTimeMs) : FixedMath.One;

    /// <summary>Slows the caster down while the button is held. Ratios of 1.0 or more have no effect.</summary>
    protected void SlowDown(long speedRatio, bool inv)
    {
        if (speedRatio < FixedMath.One)
            Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, speedRatio, Entity, inv);
    }

    /// <summary>Returns the data to create an entity that belongs to the caster, at the position of the caster.</summary>
    protected EntityCreateInfo GetCreateInfo(uint resId, uint skinId)
    {
        _createInfo.Reset();
        _createInfo.OwnerPlayer = Entity.OwnerPlayer;
        _createInfo.Owner = Entity;
        _createInfo.ResId = resId;
        _createInfo.SkinId = skinId;
        _createInfo.CampId = Entity.CampId;
        _createInfo.Pos = Entity.Transform2D.Pos;
        return _createInfo;
    }

    private void CreateSkillEntity(SkillEntityRes res)
    {
        var info = GetCreateInfo(res.ResId, SkinId);
        info.HeightPos = res.Height;
        info.Enabled = res.Enable;
        EntityGroup.Create(Entity.GameContext, info);
    }
}
