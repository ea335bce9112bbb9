namespace Skirmish.Home;

/// <summary>The experience that players and their fighters gain in a battle.</summary>
internal static class Practice
{
    public static uint WeekLimit => Tables.GlobalCfgInfo.EvalWeekRoleExpLimit;

    /// <summary>Distributes the experience by the time that each fighter was played.</summary>
    /// <returns>For each fighter, the experience gained and the progress made with it.</returns>
    public static List<Msg.CSDTRoleExpChange> Learn(Msg.CSRspLogin login, Fight fight, BattleBook book)
    {
        if (!fight.Counts)
            return [];

        Purse.Learn(login, fight.Won ? 20u : 12);
        var lesson = Math.Min(fight.Won ? 40u : 25, Earnings.Room(WeekLimit, book.WeekPractice));
        book.WeekPractice += lesson;
        lesson *= fight.IsFirstWin ? 2u : 1;
        var time = fight.Stat.Roles.Sum(role => role.UseTime);
        return
        [
            .. from part in fight.Stat.Roles
               let role = login.Role.Roles.FirstOrDefault(role => role.Id == part.Id && role.ExperienceEndTime == 0)
               where role != null
               select Teach(login, role, time == 0 ? lesson : (uint)(lesson * (ulong)part.UseTime / (ulong)time)),
        ];
    }

    // Fighters at the highest level gain no more experience.
    private static Msg.CSDTRoleExpChange Teach(Msg.CSRspLogin login, Msg.RoleData role, uint lesson)
    {
        var before = role.Lvl;
        role.Exp += lesson;
        while (Tables.GetRoleLvData(role.Lvl + 1) is { } next && role.Exp >= next.Exp)
        {
            (role.Lvl, role.Exp) = (next.Lvl, role.Exp - next.Exp);
            Purse.Learn(login, next.AddExp);
        }
        if (Tables.GetRoleLvData(role.Lvl + 1) == null)
            (lesson, role.Exp) = (lesson - role.Exp, 0);
        return new() { Id = role.Id, AwardExp = lesson, Lvl = role.Lvl - before, LeftExp = role.Exp };
    }
}
