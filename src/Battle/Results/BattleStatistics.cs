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

    public RoleStatistic? GetRoleStat(uint campId, uint roleId, bool autoCreate)
    {
        var roles = GetRoles(campId);
        if (!roles.TryGetValue(roleId, out var stat) && autoCreate)
            roles[roleId] = stat = new() { RoleId = roleId };
        return stat;
    }

    /// <summary>A fall counts as one, whoever caused it.</summary>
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

    /// <summary>Fills the records of a camp. Of camps that share them, the last one's numbers stay.</summary>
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
                player.AddPresentRole(statDict);
        }
    }

    private Dictionary<uint, RoleStatistic> GetRoles(uint campId)
    {
        if (!RoleStats.TryGetValue(campId, out var roles))
            RoleStats[campId] = roles = [];
        return roles;
    }
}
