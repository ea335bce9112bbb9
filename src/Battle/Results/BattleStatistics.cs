namespace Skirmish.Battle;

/// <summary>The statistics of the whole battle.</summary>
public class BattleStatistics : IInitializable<GameContext>
{
    /// <summary>The statistics of a role, summed over all players of a camp.</summary>
    public sealed class RoleStatistic : PlayerRoleStat;

    public int TotalKillNumber;
    public int TotalDeathNumber;
    public int TerrainDeathNumber;
    public int EntityDeathNumber;

    /// <summary>The id of the player who made the first kill. 0 if there was none yet.</summary>
    public uint RoleFirstBloodPlayerId;

    /// <summary>By camp and role id.</summary>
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

    public RoleStatistic? GetRoleStat(uint campId, uint roleId, bool autoCreate)
    {
        var roles = GetRoles(campId);
        if (!roles.TryGetValue(roleId, out var stat) && autoCreate)
            roles[roleId] = stat = new() { RoleId = roleId };
        return stat;
    }

    /// <summary>Deaths by terrain are counted as such, even if a player caused them.</summary>
    public void ProcessPlayerDeath(DeathReason reason, BattlePlayer? killer)
    {
        TotalDeathNumber++;
        if (reason == DeathReason.Terrain)
        {
            TerrainDeathNumber++;
            return;
        }

        if (killer == null)
        {
            EntityDeathNumber++;
            return;
        }

        TotalKillNumber++;
        if (RoleFirstBloodPlayerId == 0)
        {
            RoleFirstBloodPlayerId = killer.ID;
            killer.Stat.IncStat(Msg.CONDTYPE.FirstKill, 1);
        }
    }

    /// <summary>
    /// Adds the statistics of a camp to the records. If several camps used the same role, the last one replaces the numbers.
    /// </summary>
    public void CollectRoleStats(uint campId, SortedDictionary<uint, Msg.CSDTRoleStat> statDict)
    {
        if (Context!.RoleStatatisticType == RoleStatatisticType.AllRole)
        {
            foreach (var stat in GetRoles(campId).Values)
                stat.Report(statDict, Context.FrameSynchr.MsPerFrame);
        }

        foreach (var player in Context.PlayerMgr.GetTeam(campId)?.PlayerList ?? [])
        {
            if (!player.IsComputer)
                player.AddCurrentRole(statDict);
        }
    }

    private Dictionary<uint, RoleStatistic> GetRoles(uint campId)
    {
        if (!RoleStats.TryGetValue(campId, out var roles))
            RoleStats[campId] = roles = [];
        return roles;
    }
}
