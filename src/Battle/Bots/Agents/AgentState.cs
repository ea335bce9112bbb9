namespace Skirmish.Battle;

/// <summary>What an agent is at. Only its tree writes and reads it.</summary>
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
