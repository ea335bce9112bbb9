namespace Skirmish.Battle;

/// <summary>The current activity of an agent. Only its tree reads and sets it.</summary>
public enum AgentState
{
    Init = 0,
    Idle = 1,
    Attack = 2,
    Recover = 3,
    Collection = 4,
    GamePlay = 5,
    GamePlay2 = 6,
}
