namespace Skirmish.Battle;

/// <summary>The result of one player, who may be done before the battle is.</summary>
public class PlayerResultData
{
    public int Frame;
    public int Index;
    public readonly Msg.CSDTPvpPlayerStat PlayerStat = new();
}
