namespace Skirmish.Home;

/// <summary>What players and their fighters learn in a battle.</summary>
internal static class Practice
{
    public static uint WeekLimit => Tables.GlobalCfgInfo.EvalWeekRoleExpLimit;

    /// <summary>Each fighter learns as much as he was in it.</summary>
    /// <returns>What each has learned, and what he has come to by it.</returns>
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

    // Whoever is at the top has nothing more to learn.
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
