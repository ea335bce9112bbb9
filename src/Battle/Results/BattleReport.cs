namespace Skirmish.Battle;

/// <summary>Creates the messages that report the result of a battle to the server.</summary>
public static class BattleReport
{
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

        IEnumerable<Msg.CSDTRoleStat> RolesOf(Msg.WINTYPE winType)
        {
            var roles = new SortedDictionary<uint, Msg.CSDTRoleStat>();
            foreach (var camp in result.TeamResult.Where(camp => camp.WinType == winType))
                statistics.CollectRoleStats(camp.Camp, roles);
            return roles.Values;
        }
    }

    /// <summary>The report for a player who is eliminated while the battle goes on.</summary>
    public static Msg.CSDTEscapeDeath Of(BattlePlayer player)
    {
        var data = player.Context.CollectPlayerResultData(player);
        var killer = player.Context.PlayerMgr.GetPlayer(player.KillerIdx);
        // The killer was already eliminated, and plays on as a ghost ("gorlin").
        if (killer is { IsComputer: false, RoleEntity: null, CtrlEntity: not null })
            data.PlayerStat.GorlinKiller = killer.UserId;
        return new()
        {
            PlayerIndex = player.ID,
            DeathIndex = (uint)data.Index,
            FrameIndex = (uint)data.Frame,
            PlayerStat = data.PlayerStat,
        };
    }
}
