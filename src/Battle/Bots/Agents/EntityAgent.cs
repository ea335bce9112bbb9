namespace Skirmish.Battle;

/// <summary>
/// Controls an entity with an <see cref="AgentTree"/>. The tree accesses the battle only through operations. They identify entities by id,
/// with 0 for none. An operation on a missing entity does nothing and returns a default value.
/// </summary>
public sealed partial class EntityAgent
{
    public const int MaxAgentLevel = 10;

    private AgentTree? _tree;
    private AgentState _agentState;

    public Entity? Entity { get; private set; }
    public uint TreeId { get; private set; }

    public int AgentLevel
    {
        get;
        set => field = Math.Clamp(value, 0, MaxAgentLevel);
    }

    /// <summary>Variables that the tree has stored for later steps.</summary>
    internal Dictionary<string, long> Variables { get; } = [];

    private GameContext? Context => Entity?.GameContext;
    private Vector2d Pos => Entity?.Transform2D.Pos ?? Vector2d.Zero;
    private ComGameUnit? Unit => Entity?.Unit;
    private ComMovement? Move => Entity?.Movable as ComMovement;

    public void SetOwnerEntity(Entity? entity) => Entity = entity;

    public void Intitialize(int level)
    {
        AgentLevel = level;
        _agentState = AgentState.Idle;
    }

    public void Uninitialize() => Variables.Clear();

    /// <summary>If there is no such tree, the agent does nothing.</summary>
    public void LoadAgent(uint treeId)
    {
        TreeId = treeId;
        _tree = ResMetaManager<AgentTree>.Instance.GetRes(treeId);
    }

    public AgentStatus Tick() => _tree?.Root.Run(this) ?? AgentStatus.Failure;

    /// <summary>0 if the variable was never stored.</summary>
    public long GetVariable(string name) => Variables.GetValueOrDefault(name);

    [AgentOperation] public int GetAgentLevel() => AgentLevel;
    [AgentOperation] public AgentState GetAgentState() => _agentState;
    [AgentOperation] public void SetAgentState(AgentState s) => _agentState = s;
    [AgentOperation] public uint GetEntityID() => Entity?.ID ?? 0;
    [AgentOperation] public uint GetCampID() => Entity?.CampId ?? 0;
    [AgentOperation] public bool IsCtrlByPlayer() => Entity?.OwnerPlayer is { IsCtrling: true };

    public GameContext? GetGameContext() => Context;

    [AgentOperation]
    public uint RandomUint(uint min, uint max) =>
        Context == null ? 0 : Math.Min(min, max) + (uint)Context.Random.NextInt((int)(Math.Max(min, max) - Math.Min(min, max)));

    [AgentOperation]
    public int RandomInt(int min, int max) =>
        Context == null ? 0 : Math.Min(min, max) + Context.Random.NextInt(Math.Max(min, max) - Math.Min(min, max));

    [AgentOperation] public int TimeToFrame(int ms) => Context == null ? 0 : ms / Context.FrameSynchr.MsPerFrame;
    [AgentOperation] public long GetAttr(AttrType attr) => Entity?.Attr.GetAttrValue(attr) ?? 0;
    [AgentOperation] public int GetAttrInt(AttrType attr) => (int)(GetAttr(attr) / FixedMath.One);
    [AgentOperation] public int GetAttrPercent(AttrType attr) => (int)((Entity?.Attr.GetAttrRatio(attr) ?? 0) * 100 / FixedMath.One);
    [AgentOperation] public bool CheckAbnormity(EntityAbnormityType abn) => Entity?.Abnormity.Check(abn) == true;
    [AgentOperation] public UnitState GetUnitState() => Unit?.UnitState ?? default;

    private Entity? Find(uint id) => id == 0 ? null : Context?.EntityMgr.GetEntity(id);
}
