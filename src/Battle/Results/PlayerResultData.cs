namespace Skirmish.Battle;

/// <summary>The result of a player. It may be final before the battle has ended.</summary>
public class PlayerResultData
{
    public int Frame;
    public int Index;
    public readonly Msg.CSDTPvpPlayerStat PlayerStat = new();
}
