namespace Skirmish.Battle;

/// <summary>
/// A skill of a unit: cools down, waits, charges, is used. To add a kind, derive a class, name its record with
/// <c>[ResMeta]</c> and read it from <c>Res.Meta</c> in <see cref="OnInitialize"/>.
/// </summary>
[TypeRegister(typeof(Skill), ignoreThisType: true)]
public abstract partial class Skill
{
    private readonly EntityCreateInfo _creation = new(metas: 1);
    private SkillEntityGroup? _ownGroup;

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

    /// <summary>It was taken from its owner. Sequences that it began may still run.</summary>
    public bool IsGone => Entity == null;
    public SkillRes Res { get; private set; } = null!;
    public Entity Entity { get; private set; } = null!;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;

    /// <summary>Grows when the skill looks different.</summary>
    public byte DisplayVersion { get; private set; }

    /// <summary>The slot that shows the skill. A change runs both hooks.</summary>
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

    /// <summary>What the skill created.</summary>
    public SkillEntityGroup EntityGroup => HasFlag(SkillFlag.SharedEntityGroup)
        ? UnitSkills.EntityGroup
        : _ownGroup ??= ObjectPool<SkillEntityGroup>.DefaultAlloc();

    /// <summary>One for each <see cref="SkillAttrType"/>; the kinds seed them in <see cref="OnInitialize"/>.</summary>
    protected SkillAttrModify[] AttrModifies { get; } = [new(), new(), new(), new(), new(), new()];

    /// <summary>The skills of the caster.</summary>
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
            CreateOwnEntity(res);

        OnInitialize();
        ResetState(false);
    }

    public void Uninitialize()
    {
        ChangeState(SkillState.Invalid);
        OnUninitialize();
        EndCharging();
        _ownGroup?.DestroyAll();
        ObjectPool<SkillEntityGroup>.DefaultRecycle(_ownGroup);
        _ownGroup = null;
        TargetEntity = default;
        Res = null!;
        Entity = null!;
        FrameSynchr = null!;
    }

    public void ChangeAttr(SkillAttrType attrType, SkillAttrModifyType param, long chgVal, bool inv) =>
        AttrModifies[(int)attrType].ChangeValue(param, chgVal, inv);

    public void IncDisplayVersion() => DisplayVersion++;

    /// <summary>Called on an object that belongs to no entity.</summary>
    public void WarmupSkillRes(SkillRes res, uint skinId)
    {
        // One record may lead to another of the same kind, while the object still works on the first.
        var outer = Res;
        Res = res;
        Warmup(skinId);
        Res = outer;
    }

    /// <summary>Collects what the record will need. Nothing but the record is there yet.</summary>
    protected virtual void Warmup(uint skinId)
    {
        Warmupper.WarmupAudio(Res.Audio);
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

    /// <summary>Up to 1.0. What needs no time is charged at once.</summary>
    protected static long GetChargeRatio(int timeMs, int maxTimeMs) =>
        maxTimeMs > 0 ? FixedMath.FixClamp01(timeMs * FixedMath.One / maxTimeMs) : FixedMath.One;

    /// <summary>While the button is held. A ratio of 1.0 or more changes nothing.</summary>
    protected void SlowDown(long speedRatio, bool inv)
    {
        if (speedRatio < FixedMath.One)
            Entity.Attr.ChangeAttr(AttrType.MoveSpeed, AttrParam.Mul1, speedRatio, Entity, inv);
    }

    /// <summary>Something that belongs to the caster and appears where he stands.</summary>
    protected EntityCreateInfo CreationOf(uint resId, uint skinId)
    {
        _creation.Reset();
        _creation.OwnerPlayer = Entity.OwnerPlayer;
        _creation.Owner = Entity;
        _creation.ResId = resId;
        _creation.SkinId = skinId;
        _creation.CampId = Entity.CampId;
        _creation.Pos = Entity.Transform2D.Pos;
        return _creation;
    }

    private void CreateOwnEntity(SkillEntityRes res)
    {
        var info = CreationOf(res.ResId, SkinId);
        info.HeightPos = res.Height;
        info.Enabled = res.Enable;
        EntityGroup.Create(Entity.GameContext, info);
    }
}
