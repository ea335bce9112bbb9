namespace Skirmish.Battle;

/// <summary>What a machine tells the server about the battle that it has simulated.</summary>
public static class BattleReport
{
    /// <summary>Somebody is out while the others fight on.</summary>
    public static Msg.CSDTEscapeDeath Of(BattlePlayer player, PlayerResultData result)
    {
        // Whoever is out himself may still have sent him to bed.
        if (player.Context.PlayerMgr.GetPlayer(player.KillerIdx) is { IsComputer: false, RoleEntity: null, TmpCtrlEntity: not null } killer)
            result.PlayerStat.GorlinKiller = killer.UserId;
        return new()
        {
            PlayerIndex = player.ID, DeathIndex = (uint)result.Index, FrameIndex = (uint)result.Frame, PlayerStat = result.PlayerStat,
        };
    }

    public static Msg.CSReqPvpEnd Of(GameContext battle, GameResultData result)
    {
        var statistics = battle.Statistics;
        return new()
        {
            PvpId = battle.BattleId,
            CampResult = new()
            {
                Camp = { result.TeamResult },
                Camp1Score = result.CampValues[0],
                Camp2Score = result.CampValues[1],
            },
            Stat = new()
            {
                DeathNum = (uint)statistics.TotalDeathNumber,
                KillNum = (uint)statistics.TotalKillNumber,
                WaterDeathNum = (uint)statistics.TerrainDeathNumber,
                HurtGroundDeathNum = (uint)statistics.EntityDeathNumber,
                MvpRoleId = result.MvpRoleId,
                MvpSkills = { result.MvpSkillIds },
                WinRoleStat = { RolesOf(Msg.WINTYPE.Win) },
                DrawRoleStat = { RolesOf(Msg.WINTYPE.Draw) },
                FailRoleStat = { RolesOf(Msg.WINTYPE.Fail) },
            },
        };

        IEnumerable<Msg.CSDTRoleStat> RolesOf(Msg.WINTYPE end)
        {
            var roles = new SortedDictionary<uint, Msg.CSDTRoleStat>();
            foreach (var camp in result.TeamResult.Where(camp => camp.WinType == end))
                statistics.CollectRoleStats(camp.Camp, roles);
            return roles.Values;
        }
    }
}
