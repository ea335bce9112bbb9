namespace Skirmish.Battle;

/// <summary>What is counted about the whole battle.</summary>
public class BattleStatistics : IInitializable<GameContext>
{
    /// <summary>The same counters, for everyone of a camp who played the role.</summary>
    public sealed class RoleStatistic : PlayerRoleStat;

    public int TotalKillNumber;
    public int TotalDeathNumber;
    public int TerrainDeathNumber;
    public int EntityDeathNumber;

    /// <summary>The player who made the first kill, 0 before it.</summary>
    public uint RoleFirstBloodPlayerId;

    /// <summary>By camp and role.</summary>
    public readonly Dictionary<uint, Dictionary<uint, RoleStatistic>> RoleStats = [];

    public GameContext? Context { get; private set; }

    public void Initialize(GameContext p)
    {
        Clear();
        Context = p;
    }

    public void Uninitialize() => Context = null;

    public void Clear()
    {
        TotalKillNumber = TotalDeathNumber = TerrainDeathNumber = EntityDeathNumber = 0;
        RoleFirstBloodPlayerId = 0;
        RoleStats.Clear();
    }

    public RoleStatistic? GetRoleStat(uint campId, uint roleId, bool autoCreate) => throw new NotSupportedException("BattleStatistics.GetRoleStat");
    public void ProcessPlayerDeath(BattlePlayer player, DeathReason reason, BattlePlayer? killer) => throw new NotSupportedException("BattleStatistics.ProcessPlayerDeath");
    public void CollectRoleStats(uint campId, SortedDictionary<uint, Msg.CSDTRoleStat> statDict) => throw new NotSupportedException("BattleStatistics.CollectRoleStats");
}
