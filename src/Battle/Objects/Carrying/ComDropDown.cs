/*
 * Lowers its entity each frame with a created load hanging underneath, and destroys the entity
 * once the load's underside would reach the ground. OnEnable sets the starting height and creates
 * the load, UpdateFrame moves both, and OnDisable frees the load, so any disabling releases it,
 * not just a landing.
 */
namespace Skirmish.Battle;

/// <summary>Descends to the ground with another entity hanging below it, which is released at the landing.</summary>
[ResMeta(typeof(ResMetaDropDown))]
[DynMeta(typeof(DynDropDownData))]
public sealed class ComDropDown : ComBase<ResMetaDropDown>, IFrameUpdator
{
    private static readonly MovementLock LoadLock = new(
        PhysicsLayer.None,
        EntityAbnormityType.ForbidMove, EntityAbnormityType.ForbidAttack, EntityAbnormityType.ForbidSkill,
        EntityAbnormityType.IgnoreDamage);

    private DynDropDownData? _dynMeta;
    /// <summary>
    /// Its Value is null when there is no load; the carrier then descends alone.
    /// </summary>
    private PoolObjectHandle<Entity> _ent;

    public void UpdateFrame()
    {
        var carrier = Entity.Transform2D;
        var height = carrier.HeightPos - FixedMath.FixMul(Meta.Speed, FrameSynchr.FixedSecondPerFrame());
        var load = _ent.Value?.Transform2D;
        var loadHeight = load?.Height ?? 0;
        // The load hangs by its full height. With a load 1,500,000 high, a new carrier height of
        // 1,520,000 puts it at 20,000; at 1,500,000 or less the descent ends.
        if (height > loadHeight)
        {
            carrier.HeightPos = height;
            load?.HeightPos = height - loadHeight;
            return;
        }

        carrier.HeightPos = 0;
        Entity.DestroySelf();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _dynMeta = createInfo.GetMeta<DynDropDownData>();
        _ent = default;
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        // Must precede CreateLoad, which reads this height. A dynamic height of zero or less falls
        // back to Meta.Height.
        Entity.Transform2D.HeightPos = _dynMeta is { Height: > 0 } dynMeta ? dynMeta.Height : Meta.Height;
        if (_dynMeta != null)
            CreateLoad(_dynMeta.EntResId);
    }

    protected override void OnDisable()
    {
        if (_ent.Value is not { } load)
            return;

        _ent = default;
        // Grounds the load even if the descent was cut short.
        load.Transform2D.HeightPos = 0;
        load.Physics2D?.RemoveDisable();
        LoadLock.ReleaseAndFall(load, Entity);
    }

    private void CreateLoad(uint resId)
    {
        var height = Entity.Transform2D.HeightPos;
        _ent = Entity.GameContext.EntityMgr.CreateEntity(new EntityCreateInfo
        {
            OwnerPlayer = Entity.OwnerPlayer,
            Owner = Entity,
            ResId = resId,
            Pos = Entity.Transform2D.Pos,
            HeightPos = height,
            CampId = Entity.CampId,
        });
        if (_ent.Value is not { } load)
            return;

        LoadLock.Apply(load);
        load.Physics2D?.AddDisable();
        // The load's own height is only readable after creation, so it is lowered here.
        load.Transform2D.HeightPos = height - load.Transform2D.Height;
    }
}
