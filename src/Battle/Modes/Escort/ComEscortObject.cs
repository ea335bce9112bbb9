namespace Skirmish.Battle;

public enum EscortState { Running, Fail, Success }
public enum EscortMoveState { None, Forward, Backword }

/// <summary>Which players are near the cart: none, escorts, enemies, or both.</summary>
public enum EscortOccupyState { None, Move, Stop, Fight }

/// <summary>
/// A cart that camp 1 pushes along a route. It moves while only escorts are near it. If they stay away, it rolls back to the last
/// checkpoint.
/// </summary>
[ResMeta(typeof(ResEscortObject))]
[DynMeta(typeof(DynMetaEscortObject))]
[RequireCom(typeof(ComPhysics2D))]
public partial class ComEscortObject : ComBase<ResEscortObject>, IFrameUpdator
{
    private const uint Escorts = 1;
    private const uint Defenders = 2;

    /// <summary>Raised with the index of the completed segment.</summary>
    public Action<int>? ReachCheckPointCallback;
    public Action? PathUpdateCallback;
    public Action<EscortState>? EscortStateChgCallback;

    private readonly NearbyPlayers _players = new();
    private readonly PoolObjectHandleList<Entity> _checkPointList = [];
    private PoolObjectHandle<Entity> _targetEntity;
    private int _backDelayFrame;

    public EscortState State
    {
        get;
        private set
        {
            if (field == value)
                return;

            field = value;
            EscortStateChgCallback.Raise(value);
        }
    }

    public EscortMoveState MoveState { get; private set; }
    public int EscortCount => _players.Counts[0];
    public int EnemyCount => _players.Counts[1];

    public EscortOccupyState OccupyState => (EscortCount > 0, EnemyCount > 0) switch
    {
        (true, true) => EscortOccupyState.Fight,
        (true, false) => EscortOccupyState.Move,
        (false, true) => EscortOccupyState.Stop,
        _ => EscortOccupyState.None,
    };

    public long Radius => Meta.Raidus is [.., var last] radii ? CurNodeIdx < radii.Length ? radii[CurNodeIdx] : last : 0;

    /// <summary>The marker at the end of the route.</summary>
    public Entity? TargetEntity => _targetEntity.Value;

    public Entity? GetCheckPoint(int idx) => idx >= 0 && idx < _checkPointList.Count ? _checkPointList[idx] : null;

    public bool CheckInArea(Entity? entity) => NearbyPlayers.IsNear(Entity, Radius, entity);

    public void UpdateFrame()
    {
        if (State != EscortState.Running)
            return;

        _players.Update(Entity, Radius);
        UpdateBuffs();
        if (EscortCount < 1)
        {
            RollBack();
            return;
        }

        _backDelayFrame = 0;
        if (EnemyCount > 0)
            MoveState = EscortMoveState.None;
        else
            MoveCart();
    }

    protected override void Warmup(ResEscortObject meta, uint skinId)
    {
        Warmupper.WarmupBuff(meta.EscortBuffId, skinId);
        Warmupper.WarmupEntity(meta.TargetEntResId, skinId);
        Warmupper.WarmupEntity(meta.CheckPointResId, skinId);
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        ReachCheckPointCallback = null;
        PathUpdateCallback = null;
        EscortStateChgCallback = null;
        _backDelayFrame = 0;
        _players.Clear();
        _checkPointList.Clear();
        MoveState = EscortMoveState.None;
        Entity.CampId = Escorts;

        var dynMeta = createInfo.GetMeta<DynMetaEscortObject>();
        SetRoute(createInfo.Pos, dynMeta?.Nodes ?? []);
        CreateMarks(dynMeta?.TargetOffset ?? default);
        (Entity.GameContext as IEscortObjectMonitor)?.EscortObject = this;
        State = Nodes.Length > 0 ? EscortState.Running : EscortState.Success;
    }

    protected override void OnUninitialize()
    {
        (Entity.GameContext as IEscortObjectMonitor)?.EscortObject = null;
        ReachCheckPointCallback = null;
        _players.Clear();
    }

    protected override void OnEnable() => UpdateAt(FrameUpdatePriority.GamePlay);

    private void CreateMarks(IntVec2 targetOffset)
    {
        for (var i = 0; i < Nodes.Length - 1; i++)
        {
            if (Nodes[i].Path.Count > 0)
                _checkPointList.Add(CreateMark(Meta.CheckPointResId, Defenders, GetEndPos(i)));
        }
        var goal = GetEndPos(Nodes.Length - 1) + FixedMathUtility.ToVector2D(targetOffset);
        _targetEntity = CreateMark(Meta.TargetEntResId, Escorts, goal);
    }

    private Entity? CreateMark(uint resId, uint camp, Vector2d pos) =>
        Entity.GameContext.EntityMgr.CreateEntity(new() { ResId = resId, CampId = camp, Pos = pos });

    private void UpdateBuffs()
    {
        if (Meta.EscortBuffId == 0)
            return;

        foreach (var contact in _players.Contacts)
        {
            if (contact.Entity.Value is not { CampId: Escorts } escort)
                continue;

            if (contact.Status == (int)CollisionStatus.Exit)
                escort.Buff.RemoveBuff(Meta.EscortBuffId, Entity);
            else if (contact.Status == (int)CollisionStatus.Enter)
                escort.Buff.AddBuff(Meta.EscortBuffId, Entity.SkinId, Entity, 1, 0);
        }
    }

    private void MoveCart()
    {
        MoveState = EscortMoveState.Forward;
        var speed = Meta.FrontSpeed is [.., var last] speeds ? EscortCount < speeds.Length ? speeds[EscortCount - 1] : last : 0;
        if (speed <= 0 || !Step(CurPathIdx, speed) || GoNextPath())
            return;

        MoveState = EscortMoveState.None;
        State = EscortState.Success;
    }

    private void RollBack()
    {
        if (_backDelayFrame * FrameSynchr.MsPerFrame < Meta.BackDelayMs)
        {
            MoveState = EscortMoveState.None;
            _backDelayFrame++;
            return;
        }

        if (Meta.BackSpeed <= 0)
            return;

        MoveState = EscortMoveState.Backword;
        if (!Step(CurPathIdx - 1, Meta.BackSpeed))
            return;

        // The cart never rolls back past a checkpoint.
        if (CurPathIdx < 1)
            MoveState = EscortMoveState.None;
        else
            GoPreviousPath();
    }

    private bool Step(int pathIdx, long speed) =>
        Entity.Transform2D.MoveTowards(GetPos(CurNodeIdx, pathIdx), speed * FrameSynchr.MsPerFrame / 1000);
}
