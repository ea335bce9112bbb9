namespace Skirmish.Backend;

public sealed partial class Month
{
    /// <summary>The player's current month.</summary>
    public static Month Of(Msg.CSRspLogin login) => new()
    {
        Season = login.Stat.CurSeason, Passport = login.BattleStage, Visits = login.MonthLogin ?? new(), Standing = login.Stat.Clone(),
    };
}
