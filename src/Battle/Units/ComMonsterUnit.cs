namespace Skirmish.Battle;

/// <summary>A monster. It guards its position, wanders or follows a path, and chases enemies that come near or attack it.</summary>
[ResMeta(typeof(ResMonsterUnit))]
[DynMeta(typeof(MonsterDynData))]
public partial class ComMonsterUnit : ComGameUnit
{
    private readonly Action<Entity, uint> _onCampChange;
    private MonsterDynData? _dynMeta;
    private GridPathInfo? _path;
    private int _findItvlFrames;
    private int _lastTargetFindFrame;

    /// <summary>Milliseconds without a target while in the attack state.</summary>
    private int _oocTimeMs;

    public ComMonsterUnit() => _onCampChange = OnCampChange;

    public ResMonsterUnit MonsterMeta { get; private set; } = null!;

    protected override UnitTypeFlag InternalUnitFlag => UnitTypeFlag.Monster | UnitTypeFlag.WildMonster;

    /// <summary>The position from which the distance to targets is measured.</summary>
    private Vector2d SearchCenter =>
        _path == null && CheckFlag(MonsterAiFlag.MoveAroundBornPos) ? BornPos : Entity.Transform2D.Pos;

    public bool CheckFlag(MonsterAiFlag flag) => (MonsterMeta.AiFlag & flag) != 0;

    /// <summary>Selects the path for the monster's current camp.</summary>
    public void RefreshPath()
    {
        var pathId = _dynMeta?.PathId ?? 0;
        foreach (var path in _dynMeta?.CampPaths ?? [])
        {
            if (path.CampId != Entity.CampId)
                continue;

            pathId = path.PathId;
            break;
        }

        _path = Entity.GameContext.Map.GetGridPath(pathId);
    }

    protected override void OnUnitInitialize(EntityCreateInfo createInfo)
    {
        MonsterMeta = (ResMonsterUnit)UnitMeta;
        _dynMeta = createInfo.GetMeta<MonsterDynData>();
        _oocTimeMs = 0;

        // Spread the searches over several frames, for monsters that were created together.
        _findItvlFrames = Math.Max(1, MonsterMeta.TargetFindItvlMs / FrameSynchr.MsPerFrame);
        _lastTargetFindFrame = -(int)(Entity.ID % _findItvlFrames);

        RefreshPath();
        Entity.CampChangeCallback += _onCampChange;
    }

    protected override void OnUnitUninitialize()
    {
        Entity.CampChangeCallback -= _onCampChange;
        _path = null;
        _dynMeta = null;
        MonsterMeta = null!;
    }

    protected override void OnSuffer(Entity sufferEnt, Entity? atkEnt, ref AttackInfo info)
    {
        base.OnSuffer(sufferEnt, atkEnt, ref info);
        if (AiState == AiState.Idle)
            TryFight(LastAttacker.Value?.Entity);
    }

    protected override void OnDeath(DeathReason reason, Entity? causer)
    {
        base.OnDeath(reason, causer);
        FunctionManager.ExecFunction(_dynMeta?.DieFn, Entity.GameContext, Entity, causer);
    }

    private void OnCampChange(Entity entity, uint campId)
    {
        if (_dynMeta is not { CampPaths.Length: > 0 })
            return;

        RefreshPath();
        if (AiState == AiState.Idle)
            RefreshIdleRoutine();
    }
}
