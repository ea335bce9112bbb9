namespace Skirmish.Battle;

public class OtherConfig
{
    /// <summary>The agents of bots are used again.</summary>
    public bool AgentPool = true;
}
