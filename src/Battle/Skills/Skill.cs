namespace Skirmish.Battle;

/// <summary>
/// A skill of a unit: cools down, waits, charges, is used. To add a kind, derive a class, name its record with
/// <c>[ResMeta]</c> and read it from <c>Res.Meta</c> in <see cref="OnInitialize"/>.
/// </summary>
[TypeRegister(typeof(Skill), true)]
public abstract partial class Skill
{
    public uint SkinId { get; private set; }
    public SkillRes Res { get; private set; } = null!;
    public Entity Entity { get; private set; } = null!;
    public IFrameSynchr FrameSynchr { get; private set; } = null!;
    public SkillState State { get; private set; }
    public int CurStateLastTimeMs => throw new NotSupportedException("Skill.CurStateLastTimeMs");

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

    /// <summary>What the skill created; made on first use.</summary>
    public SkillEntityGroup EntityGroup => throw new NotSupportedException("Skill.EntityGroup");

    /// <summary>One for each <see cref="SkillAttrType"/>; the kinds seed them in <see cref="OnInitialize"/>.</summary>
    protected SkillAttrModify[] AttrModifies { get; } = [new(), new(), new(), new(), new(), new()];

    public void Initialize(Entity p1, SkillRes p2, bool useSkin) => throw new NotSupportedException("Skill.Initialize");
    public void Uninitialize() => throw new NotSupportedException("Skill.Uninitialize");

    public virtual void Update() => throw new NotSupportedException("Skill.Update");

    /// <summary>Ends a cast.</summary>
    public virtual void Break() => throw new NotSupportedException("Skill.Break");

    /// <summary>Full and ready, or empty and cooling down.</summary>
    public void ResetState(bool enterCd) => throw new NotSupportedException("Skill.ResetState");
    public void ChangeState(SkillState state) => throw new NotSupportedException("Skill.ChangeState");

    public void ChangeAttr(SkillAttrType attrType, SkillAttrModifyType param, long chgVal, bool inv) =>
        AttrModifies[(int)attrType].ChangeValue(param, chgVal, inv);

    public void IncDisplayVersion() => DisplayVersion++;

    /// <summary>Collects what the record will need. Called on an object that belongs to no entity.</summary>
    public virtual void WarmupSkillRes(SkillRes res, uint skinId) => throw new NotSupportedException("Skill.WarmupSkillRes");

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

    protected virtual void OnUpdate()
    {
    }

    protected virtual void EnterCooldown()
    {
    }

    protected virtual void UpdateCooldown() => throw new NotSupportedException("Skill.UpdateCooldown");

    protected virtual void ExitCooldown()
    {
    }

    protected virtual void EnterReady()
    {
    }

    protected virtual void UpdateReady() => throw new NotSupportedException("Skill.UpdateReady");

    protected virtual void ExitReady()
    {
    }

    protected virtual void EnterCharge()
    {
    }

    protected virtual void UpdateCharge()
    {
    }

    protected virtual void ExitCharge()
    {
    }

    protected virtual void PreEnterUsing() => throw new NotSupportedException("Skill.PreEnterUsing");

    protected virtual void EnterUsing()
    {
    }

    protected virtual void UpdateUsing()
    {
    }

    protected virtual void ExitUsing()
    {
    }

    protected virtual void PostExitUsing() => throw new NotSupportedException("Skill.PostExitUsing");
}
