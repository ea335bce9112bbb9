namespace Skirmish.Battle;

/// <summary>
/// A unit: an entity with hit points, a life from birth to the end of dying, and an AI.
/// Its callbacks are emptied when it is initialised, so components that subscribe come after it in the entity's record.
/// </summary>
[ResMeta(typeof(ResMetaGameUnit))]
[DynMeta(typeof(DynUnitMeta))]
[RequireCom(typeof(ComPhysics2D))]
public abstract partial class ComGameUnit : ComBase, IFrameUpdator
{
    public Vector2d BornPos;

    public BaseAttr HpAttr { get; private set; } = null!;
    public ResMetaGameUnit UnitMeta { get; private set; } = null!;
    public UnitTypeFlag UnitFlag => UnitMeta.UnitFlag != 0 ? UnitMeta.UnitFlag : InternalUnitFlag;
    public ComMovement? Move => Entity.Movable as ComMovement;

    /// <summary>The kind's own flags, for records that set none.</summary>
    protected virtual UnitTypeFlag InternalUnitFlag => 0;

    public override void Warmup(object? resMeta, uint skinId) => throw new NotSupportedException("ComGameUnit.Warmup");
    public virtual void UpdateFrame() => throw new NotSupportedException("ComGameUnit.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComGameUnit.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComGameUnit.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComGameUnit.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComGameUnit.OnDisable");

    protected virtual void InitAttr() => throw new NotSupportedException("ComGameUnit.InitAttr");
    protected virtual void UninitAttr() => HpAttr = null!;

    protected virtual void OnUnitInitialize(EntityCreateInfo createInfo)
    {
    }

    protected virtual void OnUnitUninitialize()
    {
    }
}
