namespace Skirmish.Home;

/// <summary>A battle as one of those who fought it has seen it.</summary>
/// <param name="WasAway">The computer had to play for him most of the time.</param>
/// <param name="IsFirstWin">The first one that he has won today, which counts twice.</param>
public sealed record Fight(
    Msg.PVPMODE Mode, Msg.MAPTYPE Game, Msg.CSDTCampData Camp, Msg.CSDTPvpPlayerStat Stat, bool WasAway, bool IsFirstWin)
{
    private const uint BestOfBattle = 1;

    /// <summary>He himself, not the computer in his place.</summary>
    public bool Won => Camp.WinType == Msg.WINTYPE.Win && !WasAway;

    /// <summary>Where everybody fights for himself there are no titles: the last one up was the best.</summary>
    public bool IsBest => Mode == Msg.PVPMODE.ModeEscapeKill ? Won : Stat.TitleIds.ContainsKey(BestOfBattle) && !WasAway;
    public bool IsRanked => Mode == Msg.PVPMODE.ModeRank;

    /// <summary>A watch is only over.</summary>
    public bool HasWinner => Mode != Msg.PVPMODE.Pve;

    /// <summary>He has fought it himself, and not in a room of one's own, where nothing is at stake.</summary>
    public bool Counts => !WasAway && !Mode.IsCustom;

    public static Fight Of(HomeServer home, Msg.PVPMODE mode, Msg.MAPTYPE game, Msg.CSDTCampData camp, string id, bool wasAway)
    {
        var stat = camp.PlayerStat.First(stat => stat.Id == id);

        // Who came together is the server's business, too.
        var party = home.Teams.Of(id);
        stat.TeamPlayerNum = (uint)Math.Max(1, camp.PlayerStat.Count(other => party?.Members.Contains(other.Id) == true));

        var (calendar, last) = (home.Calendar, home.Store.Get<Account>(id).Login.LastFirstWinTime);
        var isFirst = DayRules.IsNew(calendar.Now, calendar.DateOf(last));
        var counts = mode.IsThreeAgainstThree && camp.WinType == Msg.WINTYPE.Win && !wasAway;
        return new(mode, game, camp, stat, wasAway, counts && isFirst);
    }
}
