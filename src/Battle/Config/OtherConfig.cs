namespace Skirmish.Battle;

public class OtherConfig
{
    /// <summary>True to pool the agents of bots.</summary>
    public bool AgentPool = true;
}
