namespace Skirmish.Backend;

/// <summary>A finished battle from the point of view of one player.</summary>
/// <param name="WasAway">A bot played for the player most of the time.</param>
/// <param name="IsFirstWin">The player's first win of the day. Its rewards are doubled.</param>
public sealed record BattleOutcome(
    Msg.PVPMODE Mode, Msg.MAPTYPE Game, Msg.CSDTCampData Camp, Msg.CSDTPvpPlayerStat Stat, bool WasAway, bool IsFirstWin)
{
    private const uint BestPlayerTitle = 1;

    /// <summary>False if the player was away, and a bot won the battle for them.</summary>
    public bool Won => Camp.WinType == Msg.WINTYPE.Win && !WasAway;

    /// <summary>Free-for-all battles award no titles: there, the winner is the best player.</summary>
    public bool IsBest => Mode == Msg.PVPMODE.ModeEscapeKill ? Won : Stat.TitleIds.ContainsKey(BestPlayerTitle) && !WasAway;
    public bool IsRanked => Mode == Msg.PVPMODE.ModeRank;

    /// <summary>Battles against the computer are neither won nor lost.</summary>
    public bool HasWinner => Mode != Msg.PVPMODE.Pve;

    /// <summary>False if the battle brings no rewards: in custom rooms, or if a bot played most of the time.</summary>
    public bool Counts => !WasAway && !Mode.IsCustom;

    public static BattleOutcome Of(GameServer server, Msg.PVPMODE mode, Msg.MAPTYPE game, Msg.CSDTCampData camp, string id, bool wasAway)
    {
        var stat = camp.PlayerStat.First(stat => stat.Id == id);

        // The simulation does not know the teams, so their size is added here.
        var team = server.Teams.Of(id);
        stat.TeamPlayerNum = (uint)Math.Max(1, camp.PlayerStat.Count(member => team?.Members.Contains(member.Id) == true));

        var (calendar, lastFirstWin) = (server.Calendar, server.Store.Get<Account>(id).Login.LastFirstWinTime);
        var isFirst = DayRules.IsNew(calendar.Now, calendar.DateOf(lastFirstWin));
        var canBeFirstWin = mode.IsThreeAgainstThree && camp.WinType == Msg.WINTYPE.Win && !wasAway;
        return new(mode, game, camp, stat, wasAway, canBeFirstWin && isFirst);
    }
}
