namespace Skirmish.Backend;

/// <summary>The experience that players and their fighters gain in a battle.</summary>
internal static class BattleExperience
{
    public static uint WeekLimit => Tables.GlobalCfgInfo.EvalWeekRoleExpLimit;

    /// <summary>Distributes the experience by the time that each fighter was played.</summary>
    /// <returns>For each fighter, the experience gained and the progress made with it.</returns>
    public static List<Msg.CSDTRoleExpChange> Distribute(Msg.CSRspLogin login, BattleOutcome outcome, BattleBook book)
    {
        if (!outcome.Counts)
            return [];

        Purse.AddExperience(login, outcome.Won ? 20u : 12);
        var experience = Math.Min(outcome.Won ? 40u : 25, BattleRewards.Remaining(WeekLimit, book.WeekExperience));
        book.WeekExperience += experience;
        experience *= outcome.IsFirstWin ? 2u : 1;
        var totalTime = outcome.Stat.Roles.Sum(role => role.UseTime);
        return
        [
            .. from played in outcome.Stat.Roles
               let role = login.Role.Roles.FirstOrDefault(role => role.Id == played.Id && role.ExperienceEndTime == 0)
               where role != null
               let roleExperience = totalTime == 0 ? experience : (uint)(experience * (ulong)played.UseTime / (ulong)totalTime)
               select AddRoleExperience(login, role, roleExperience),
        ];
    }

    // Fighters at the highest level gain no more experience.
    private static Msg.CSDTRoleExpChange AddRoleExperience(Msg.CSRspLogin login, Msg.RoleData role, uint experience)
    {
        var previousLevel = role.Lvl;
        role.Exp += experience;
        while (Tables.GetRoleLvData(role.Lvl + 1) is { } next && role.Exp >= next.Exp)
        {
            (role.Lvl, role.Exp) = (next.Lvl, role.Exp - next.Exp);
            Purse.AddExperience(login, next.AddExp);
        }
        if (Tables.GetRoleLvData(role.Lvl + 1) == null)
            (experience, role.Exp) = (experience - role.Exp, 0);
        return new() { Id = role.Id, AwardExp = experience, Lvl = role.Lvl - previousLevel, LeftExp = role.Exp };
    }
}
