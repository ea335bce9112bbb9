namespace Skirmish.Battle;

/// <summary>
/// The root of one battle: owns its entities, players, map and modules, and runs its frames. What happens in them depends on
/// the creation parameters and the commands alone.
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

    /// <summary>Set by <see cref="Initialize"/>; a context without one runs no frames.</summary>
    public IFrameSynchr FrameSynchr { get; set; } = null!;
    public UpdateModule UpdateMdl { get; set; } = null!;

    public bool Started { get; private set; }
    public bool Finished { get; set; }

    /// <summary>Ids of this battle, never 0.</summary>
    public uint NextFreeId => ++_freeId == 0 ? ++_freeId : _freeId;

    /// <summary>A new context of the class made for the mode, which becomes the running one.</summary>
    public static GameContext Create(GameMode mode)
    {
        var context = TypeFactory.CreateInstance(GameModeAttribute.Find<GameContext>(mode)) as GameContext ?? new EmptyGameContext();
        BattleHost.Context = context;
        return context;
    }

    /// <summary>Collects what the battle will need; called before <see cref="Initialize"/>.</summary>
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

    /// <summary>Makes the battle as it stands before its first frame.</summary>
    /// <exception cref="InvalidDataException">A record that the battle needs is wrong.</exception>
    public void Initialize(GameCreateInfo info)
    {
        RecordWalk.Check(info);
        BattleId = info.BattleId;
        CreateInfo = info;
        Random.InitSeed(BattleId);
        _frameUpdateList = null;
        _freeId = 0;

        // The first callbacks of their priorities: nothing else is there yet.
        CreateFrameSynchr(info.FrameSynchrType);
        AddFrameUpdate(FrameUpdatePriority.Pre, UpdateFramePre);
        AddFrameUpdate(FrameUpdatePriority.Post, UpdateFramePost);

        LoadEnvironment();
        OnInitialize();
        CreatePlayers(info.PlayerDatas);

        // So that the colliders are in place for the first frame.
        CollisionMgr.UpdateFrame();
    }

    public virtual void Uninitialize()
    {
        // A weapon that is taken away may still hit somebody; no rule of the mode is to judge that any more.
        UnitDeathCallback = null;
        RunAll(EntityMgr.DestroyAllEntities, OnUninitialize, UnloadEnvironment, UnloadModules, DropFrameSynchr, EmptyPools);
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

    /// <summary>The battle keeps its state and may go on later.</summary>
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

    private void DropFrameSynchr()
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
