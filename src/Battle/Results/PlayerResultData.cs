namespace Skirmish.Battle;

/// <summary>The result of a player. It may be final before the battle has ended.</summary>
public class PlayerResultData
{
    public int Frame;

    /// <summary>The number of players who finished earlier. In modes without early finishes, the player's index in the list.</summary>
    public int Index;
    public readonly Msg.CSDTPvpPlayerStat PlayerStat = new();
}
