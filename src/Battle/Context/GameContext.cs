namespace Skirmish.Battle;

/// <summary>The root of one battle: owns its entities, players, map and modules, and runs its frames.</summary>
[TypeRegister(typeof(GameContext), true)]
public abstract partial class GameContext
{
    public readonly EntityManager EntityMgr = new();
    public readonly BattlePlayerManager PlayerMgr = new();
    public readonly FastList<ComGameUnit> GameUnitList = new();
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
    public static GameContext Create(GameMode mode) => throw new NotSupportedException("GameContext.Create");

    /// <summary>Collects what the battle will need; called before <see cref="Initialize"/>.</summary>
    public virtual void Warmup(GameCreateInfo info) => throw new NotSupportedException("GameContext.Warmup");

    public void Initialize(GameCreateInfo info) => throw new NotSupportedException("GameContext.Initialize");
    public virtual void Uninitialize() => throw new NotSupportedException("GameContext.Uninitialize");
    public virtual void Start() => throw new NotSupportedException("GameContext.Start");
    public virtual void Stop() => throw new NotSupportedException("GameContext.Stop");

    /// <summary>The first module of the class, or none.</summary>
    public T? QueryModule<T>()
        where T : class => throw new NotSupportedException("GameContext.QueryModule");

    public virtual GameOptions GetDefaultOption() => throw new NotSupportedException("GameContext.GetDefaultOption");

    protected virtual void LoadEnvironment() => throw new NotSupportedException("GameContext.LoadEnvironment");
    protected virtual void UnloadEnvironment() => throw new NotSupportedException("GameContext.UnloadEnvironment");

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
}
