namespace Skirmish.Battle;

/// <summary>Creates and pools agents, which control entities by behaviour trees, and lets at most one of them update per frame.</summary>
public sealed class EntityAgentManager
{
    private readonly KeyedPool<uint, EntityAgent> _pool = new(Load);
    private GameContext? _context;
    private int _lastUpdateFrame;
    private int _updatePriority;

    private static bool Pooled => GameConfig.Instance.OtherCfg.AgentPool;

    public void Initialize(GameContext context)
    {
        _context = context;
        _lastUpdateFrame = _updatePriority = 0;
    }

    public void Uninitialize() => _context = null;

    /// <summary>Null without an entity or a tree.</summary>
    public EntityAgent? CreateAgent(Entity? entity, uint treeId, int agentLevel)
    {
        if (entity == null || treeId == 0)
            return null;

        var agent = Pooled ? _pool.Take(treeId)! : Load(treeId);
        agent.SetOwnerEntity(entity);
        agent.Intitialize(agentLevel);
        return agent;
    }

    public void DestroyAgent(ref EntityAgent? agent)
    {
        if (agent == null)
            return;

        agent.Uninitialize();
        agent.SetOwnerEntity(null);
        if (Pooled)
            _pool.Return(agent.TreeId, agent);
        agent = null;

        // Otherwise, agents with a lower priority than this one could wait forever.
        _updatePriority = 0;
    }

    private static EntityAgent Load(uint treeId)
    {
        var agent = new EntityAgent();
        agent.LoadAgent(treeId);
        return agent;
    }

    /// <summary>
    /// Returns false if the agent has to wait. It then raises the minimum priority for the next frame, so that important agents go first.
    /// </summary>
    public bool TryUpdateAgent(EntityAgent agent, int priority)
    {
        var frame = _context!.FrameSynchr.CurrentFrame;
        if (_lastUpdateFrame >= frame)
        {
            _updatePriority = Math.Max(_updatePriority, priority);
            return false;
        }
        if (priority < _updatePriority)
            return false;

        _lastUpdateFrame = frame;
        _updatePriority = 0;
        agent.Tick();
        return true;
    }
}
