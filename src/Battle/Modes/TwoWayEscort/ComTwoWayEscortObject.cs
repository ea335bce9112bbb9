namespace Skirmish.Battle;

/// <summary>
/// Both camps push this thing, each along its own way from the middle. Whoever stands at it alone moves it; once pushed back to
/// the middle it belongs to nobody.
/// </summary>
[ResMeta(typeof(ResTwoWayEscortObject))]
[DynMeta(typeof(DynMetaTwoEscortObject))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComTwoWayEscortObject : ComBase<ResTwoWayEscortObject>, IFrameUpdator
{
    public Action? PathUpdateCallback;

    private readonly PlayersAround _players = new();
    private readonly PoolObjectHandleList<Entity> _targetList = [];
    private PoolObjectHandle<Entity> _checkPoint;

    public long Radius => Meta.Raidus;

    /// <summary>Of camp 1 and of camp 2.</summary>
    public int[] CampPlayerCount => _players.Counts;

    /// <summary>The camp that is there alone, 0 for none; all bits are set when both are.</summary>
    public uint CurrentOccupyCamp => _players.Camp;

    /// <summary>The owner pushed it all the way.</summary>
    public bool IsFinish => Owner != 0 && _curPathIdx >= _way.Path.Length;

    // It belongs to the camp of its entity.
    private uint Owner => Entity.CampId;

    public bool CheckInArea(Entity? entity) => PlayersAround.IsNear(Entity, Radius, entity);

    /// <summary>The mark at the end that belongs to the camp.</summary>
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
        if (camp is not (1 or 2) || _curPathIdx >= _way.Path.Length)
            return;

        if (Owner == 0)
        {
            SetOwner(camp);
            _curPathIdx = 0;
            PathUpdateCallback.Raise();
        }

        if (camp == Owner)
            PushOn();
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
        _way = createInfo.GetMeta<DynMetaTwoEscortObject>() ?? new();
        (_curPathIdx, CurrentRatio) = (0, 0);
        _players.Clear();
        _targetList.Clear();
        Entity.Transform2D.SetPosition(_way.Pos, TransformType.Warp, null);
        (Entity.GameContext as TwoWayEscortModeContext)?.EscortObject = this;
        CreateMarks();
    }

    protected override void OnUninitialize()
    {
        (Entity.GameContext as TwoWayEscortModeContext)?.EscortObject = null;
        _players.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    // The end of a camp's way is the other camp's to defend.
    private void CreateMarks()
    {
        if (Meta.TargetEntResId != 0 && _way.Path is [.., var last])
        {
            IntVec2 end = new(last.x + _way.TargetOffset.x, last.y + _way.TargetOffset.y);
            _targetList.Add(CreateMark(Meta.TargetEntResId, 1, GridToPos(ConvertPos(end, 2))));
            _targetList.Add(CreateMark(Meta.TargetEntResId, 2, GridToPos(end)));
        }
        _checkPoint = CreateMark(Meta.CheckPointResId, Owner, _way.Pos);
    }

    private Entity? CreateMark(uint kind, uint camp, Vector2d pos) =>
        Entity.GameContext.EntityMgr.CreateEntity(new() { ResId = kind, CampId = camp, Pos = pos });

    private void SetOwner(uint camp)
    {
        Entity.CampId = camp;
        _checkPoint.Value?.CampId = camp;
    }
}
