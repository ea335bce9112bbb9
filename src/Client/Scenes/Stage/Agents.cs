namespace Skirmish.Scenes;

/// <summary>Fighters that are controlled by behaviour trees.</summary>
public sealed class Agents : BattlePage
{
    private const uint Sentry = 1;

    private readonly EntityAgentManager _manager = new();
    private readonly List<EntityAgent> _agents = [];

    protected override void Arrange()
    {
        _manager.Initialize(Battle);
        Drive(11, -4, 1, camp: 1);
        Drive(12, -4, -1, camp: 1);
        Drive(13, 4, 1, camp: 2);
        Drive(11, 4, -1, camp: 2);
        Battle.AddFrameUpdate(FrameUpdatePriority.AI, Think);
    }

    protected override void OnDestroy()
    {
        _manager.Uninitialize();
        base.OnDestroy();
    }

    private void Drive(uint role, float x, float y, uint camp) =>
        _agents.Add(_manager.CreateAgent(Add(role, x, y, camp), Sentry, agentLevel: 8)!);

    // Updates the agents in turn, at most one per frame.
    private void Think()
    {
        for (var i = 0; i < _agents.Count; i++)
            _manager.TryUpdateAgent(_agents[i], (Battle.FrameSynchr.CurrentFrame + i) % _agents.Count);
    }
}
