namespace Skirmish.Battle;

/// <summary>A beam between its entity and the owner, which runs functions on everything that it crosses.</summary>
[ResMeta(typeof(ResLink))]
public sealed class ComLink : ComBase<ResLink>, IFrameUpdator
{
    private readonly Predicate<SimCollider> _checkFilter;
    private readonly Action<SimCollider> _collectEntity;
    private readonly PoolObjectHandleList<Entity> _entList = [];
    private PoolObjectHandle<Entity> _linkTarget;
    private IVisual? _visual;
    private int _timeMs;

    public ComLink()
    {
        _checkFilter = CheckFilter;
        _collectEntity = CollectEntity;
    }

    /// <summary>The entity that was the owner at creation.</summary>
    public Entity? Target => _linkTarget.Value;

    public void UpdateFrame()
    {
        if (Target is not { } target)
            return;

        _timeMs += FrameSynchr.MsPerFrame;
        if (_timeMs <= Meta.ItvlMs)
            return;

        _timeMs = Meta.ItvlMs < 1 ? 0 : _timeMs % Meta.ItvlMs;
        CollectTargets(Entity.Transform2D.Pos, target.Transform2D.Pos);
        for (var i = 0; i < _entList.Count; i++)
        {
            if (_entList[i] is { } entity)
                FunctionManager.ExecFunction(Meta.Fn, Entity.GameContext, Entity, entity);
        }
    }

    protected override void Warmup(ResLink meta, uint skinId)
    {
        Warmupper.WarmupFunction(meta.Fn, skinId);
        Warmupper.WarmupArtRes(meta.ResPath, skinId, 1);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        _timeMs = 0;
        _linkTarget = Entity.DirectOwner;
    }

    protected override void OnUninitialize()
    {
        _visual?.Release();
        _visual = null;
        _linkTarget = default;
        _entList.Clear();
    }

    protected override void OnEnable()
    {
        UpdateAt(FrameUpdatePriority.Common);
        _timeMs = 0;
        if (Meta.ResPath != "")
            _visual ??= BattleHost.View.Attach(this);

        _visual?.Changed();
    }

    protected override void OnDisable() => _visual?.Changed();

    /// <summary>
    /// Collects the targets before any function runs, because the functions may cast rays themselves. With a single ray, an entity is
    /// listed once for each collider that is hit. With several rays, each entity is listed once.
    /// </summary>
    private void CollectTargets(Vector2d start, Vector2d end)
    {
        _entList.FastClear();
        if (Meta.RayCnt < 2)
        {
            CastRay(start, end);
            return;
        }

        var offset = end - start;
        var side = offset.Normalized.rotatedLeft;
        var step = Meta.RayWidth / (Meta.RayCnt - 1);
        for (var i = 0; i < Meta.RayCnt; i++)
        {
            var from = start + side.FixMul(i * step - Meta.RayWidth / 2);
            CastRay(from, from + offset);
        }
    }

    private void CastRay(Vector2d from, Vector2d to) => Entity.GameContext.CollisionMgr.RayCastAll(
        from, to, false, (int)Entity.CampId, CampCheckType.All, (uint)Meta.Mask, _checkFilter, _collectEntity);

    // Shields of other teams are hit even if they do not match the filter. They do not stop the beam.
    private bool CheckFilter(SimCollider collider)
    {
        if (collider.UserData is not Entity { Enabled: true } entity)
            return false;

        if (PhysicsUtility.Check((PhysicsLayer)collider.Mask, PhysicsLayer.Shield))
            return entity.CampId != Entity.CampId;

        return Entity.CheckSelection(entity) && TargetFilter.Check(Meta.Filter, Entity.GameContext, Entity, entity);
    }

    private void CollectEntity(SimCollider collider)
    {
        var entity = (Entity)collider.UserData!;
        if (Meta.RayCnt < 2 || !_entList.Contains(entity))
            _entList.Add(entity);
    }
}
