namespace Skirmish.Battle;

/// <summary>
/// An object that both camps push from the center along their own routes. It moves while only one camp has players near it. If it is pushed
/// back to the center, it belongs to no camp.
/// </summary>
[ResMeta(typeof(ResTwoWayEscortObject))]
[DynMeta(typeof(DynMetaTwoEscortObject))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComTwoWayEscortObject : ComBase<ResTwoWayEscortObject>, IFrameUpdator
{
    public Action? PathUpdateCallback;

    private readonly NearbyPlayers _players = new();
    private readonly PoolObjectHandleList<Entity> _targetList = [];
    private PoolObjectHandle<Entity> _checkPoint;

    public long Radius => Meta.Raidus;

    /// <summary>The number of players of camp 1 and camp 2 near the object.</summary>
    public int[] CampPlayerCount => _players.Counts;

    /// <summary>The only camp that has players near the object. 0 for none, <see cref="NearbyPlayers.BothCamps"/> for both.</summary>
    public uint CurrentOccupyCamp => _players.Camp;

    /// <summary>True if the owner has pushed the object to the end of its route.</summary>
    public bool IsFinish => Owner != 0 && _curPathIdx >= _route.Path.Length;

    // The object belongs to the camp of its entity.
    private uint Owner => Entity.CampId;

    public bool CheckInArea(Entity? entity) => NearbyPlayers.IsNear(Entity, Radius, entity);

    /// <summary>The goal marker that belongs to the camp.</summary>
    public Entity? GetTargetEntity(uint campId)
    {
        for (var i = 0; i < _targetList.Count; i++)
        {
            if (_targetList[i] is { } mark && mark.CampId == campId)
                return mark;
        }
        return null;
    }

    public void UpdateFrame()
    {
        _players.Update(Entity, Radius);
        var camp = CurrentOccupyCamp;
        if (camp is not (1 or 2) || _curPathIdx >= _route.Path.Length)
            return;

        if (Owner == 0)
        {
            SetOwner(camp);
            _curPathIdx = 0;
            PathUpdateCallback.Raise();
        }

        if (camp == Owner)
            PushForward();
        else
            PushBack();
    }

    protected override void Warmup(ResTwoWayEscortObject meta, uint skinId)
    {
        Warmupper.WarmupEntity(meta.TargetEntResId, skinId);
        Warmupper.WarmupEntity(meta.CheckPointResId, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        PathUpdateCallback = null;
        _route = createInfo.GetMeta<DynMetaTwoEscortObject>() ?? new();
        (_curPathIdx, CurrentRatio) = (0, 0);
        _players.Clear();
        _targetList.Clear();
        Entity.Transform2D.SetPosition(_route.Pos, TransformType.Warp, null);
        (Entity.GameContext as TwoWayEscortModeContext)?.EscortObject = this;
        CreateMarks();
    }

    protected override void OnUninitialize()
    {
        (Entity.GameContext as TwoWayEscortModeContext)?.EscortObject = null;
        _players.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    // The marker at the end of a camp's route belongs to the other camp, which defends it.
    private void CreateMarks()
    {
        if (Meta.TargetEntResId != 0 && _route.Path is [.., var last])
        {
            IntVec2 end = new(last.x + _route.TargetOffset.x, last.y + _route.TargetOffset.y);
            _targetList.Add(CreateMark(Meta.TargetEntResId, 1, GridToPos(ConvertPos(end, 2))));
            _targetList.Add(CreateMark(Meta.TargetEntResId, 2, GridToPos(end)));
        }
        _checkPoint = CreateMark(Meta.CheckPointResId, Owner, _route.Pos);
    }

    private Entity? CreateMark(uint resId, uint camp, Vector2d pos) =>
        Entity.GameContext.EntityMgr.CreateEntity(new() { ResId = resId, CampId = camp, Pos = pos });

    private void SetOwner(uint camp)
    {
        Entity.CampId = camp;
        _checkPoint.Value?.CampId = camp;
    }
}
