namespace Skirmish.Battle;

/// <summary>Turns the server's records into those of a battle.</summary>
public static class Extnesion
{
    public static BattlePlayerData ToPlayerData(this Msg.PvpPlayerData pvpPlayer, GameCreateInfo info) => throw new NotSupportedException("Extnesion.ToPlayerData");
}
