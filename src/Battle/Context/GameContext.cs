namespace Skirmish.Battle;

/// <summary>
/// The root of one battle. It owns the entities, players, map and modules, and runs the frames. The simulation is deterministic: it depends
/// only on the creation parameters and the commands.
/// </summary>
[TypeRegister(typeof(GameContext), ignoreThisType: true)]
public abstract partial class GameContext
{
    public readonly EntityManager EntityMgr = new();
    public readonly BattlePlayerManager PlayerMgr = new();
    public readonly FastList<ComGameUnit> GameUnitList = new(InitialCapacity.Large);
    public readonly CollisionManager CollisionMgr = new();
    public readonly FunctionSeqManager FuncSeqMgr;
    public readonly AiManager AiMgr = new();
    public readonly Map Map = new();
    public readonly BattleStatistics Statistics = new();
    public readonly FastRandom Random = new();
    public readonly List<uint> LimitTimeRoles = [];
    public readonly GameOptions Options = new();
    public readonly GameModeConfig ModeCfgBase;

    private uint _freeId;

    protected GameContext()
    {
        FuncSeqMgr = new FunctionSeqManager(this);
        Mode = GameModeAttribute.Get(GetType());
        ModeCfgBase = GameConfig.Instance.GetModeConfig(Mode);
    }

    public GameMode Mode { get; }
    public uint BattleId { get; set; }
    public GameCreateInfo CreateInfo { get; private set; } = null!;

    /// <summary>Set by <see cref="Initialize"/>. Without it, no frames run.</summary>
    public IFrameSynchr FrameSynchr { get; set; } = null!;
    public UpdateModule UpdateMdl { get; set; } = null!;

    public bool Started { get; private set; }
    public bool Finished { get; set; }

    /// <summary>A new id that is unique in this battle. Never 0.</summary>
    public uint NextFreeId => ++_freeId == 0 ? ++_freeId : _freeId;

    /// <summary>Creates the context for a mode and makes it the current one.</summary>
    public static GameContext Create(GameMode mode)
    {
        var context = TypeFactory.CreateInstance(GameModeAttribute.Find<GameContext>(mode)) as GameContext ?? new EmptyGameContext();
        BattleHost.Context = context;
        return context;
    }

    /// <summary>Collects the assets that the battle needs, so that they can be preloaded. Called before <see cref="Initialize"/>.</summary>
    public virtual void Warmup(GameCreateInfo info)
    {
        TargetFilter.Init();
        FunctionManager.Init();

        Tables.PrepareBattle();
        Warmupper.WarmupBuff(BpBuffId, 0);
        foreach (var player in info.PlayerDatas)
        {
            if (GraveId != 0)
                Warmupper.WarmupEntity(GraveId, player.GraveSkin);
            if (GhostId != 0)
                Warmupper.WarmupEntity(GhostId, player.GhostSkin);
        }
    }

    /// <summary>Sets up the battle in its state before the first frame.</summary>
    /// <exception cref="InvalidDataException">A record that the battle needs is invalid.</exception>
    public void Initialize(GameCreateInfo info)
    {
        RecordValidator.Check(info);
        BattleId = info.BattleId;
        CreateInfo = info;
        Random.InitSeed(BattleId);
        _frameUpdateList = null;
        _freeId = 0;

        // Registered first, so that they run before all other callbacks with the same priority.
        CreateFrameSynchr(info.FrameSynchrType);
        AddFrameUpdate(FrameUpdatePriority.Pre, UpdateFramePre);
        AddFrameUpdate(FrameUpdatePriority.Post, UpdateFramePost);

        LoadEnvironment();
        OnInitialize();
        CreatePlayers(info.PlayerDatas);

        // Updates the colliders, so that the first frame can use them.
        CollisionMgr.UpdateFrame();
    }

    public virtual void Uninitialize()
    {
        // Removing a weapon may still cause a death. The mode must no longer react to it.
        UnitDeathCallback = null;
        RunAll(EntityMgr.DestroyAllEntities, OnUninitialize, UnloadEnvironment, UnloadModules, DestroyFrameSynchr, ClearPools);
    }

    public virtual void Start()
    {
        if (Started)
            return;

        Started = true;
        Finished = false;
        FrameSynchr?.Start();
        OnStart();
    }

    /// <summary>Pauses the battle. It keeps its state and can be started again.</summary>
    public virtual void Stop()
    {
        if (!Started)
            return;

        OnStop();
        FrameSynchr?.Stop();
        Started = false;
    }

    protected virtual void OnInitialize()
    {
    }

    protected virtual void OnUninitialize()
    {
    }

    protected virtual void OnStart()
    {
    }

    protected virtual void OnStop()
    {
    }

    private void CreateFrameSynchr(Type? type)
    {
        if (TypeFactory.CreateInstance(type) is not BaseFrameSynchr synchr)
            return;

        FrameSynchr = synchr;
        synchr.FrameAction = UpdateFrame;
        synchr.Initialize(this);
        BattleHost.Synchr = synchr;
    }

    private void DestroyFrameSynchr()
    {
        if (FrameSynchr is not BaseFrameSynchr synchr)
            return;

        FrameSynchr = null!;
        synchr.FrameAction = null;
        synchr.Uninitialize();
    }

    private void CreatePlayers(List<BattlePlayerData> datas)
    {
        foreach (var data in datas)
        {
            if (PlayerMgr.CreatePlayer(data) is { } player)
                OnPlayerCreate(player);
        }

        InitPlayerEntities();
    }
}
