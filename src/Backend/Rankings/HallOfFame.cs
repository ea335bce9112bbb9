namespace Skirmish.Backend;

/// <summary>The best players of past seasons.</summary>
public static class HallOfFame
{
    private const int MaxPlayers = 20;

    // The values in which the three star players lead, in the order in which the client shows them.
    private static readonly Func<SeasonTotals, uint>[] Titles =
        [totals => totals.Kills, totals => totals.Assists, totals => totals.Battles];

    [RequestHandler(Msg.CSMsgID.ReqRankseasonHalloffame)]
    public static Msg.CSRspRankSeasonHallOfFame Show(Player player, Msg.CSReqRankSeasonHallOfFame request)
    {
        var server = player.Server;
        if (request.Index == 0 || request.Index >= server.Calendar.Season)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var info = new Msg.CSDTRankSeasonHallInfo { Index = request.Index };
        info.TopPlayers.AddRange(ScoresIn(server, request.Index).OrderByDescending(player => player.Value).Take(MaxPlayers));
        foreach (var (i, title) in Titles.Index())
        {
            var best = TotalsIn(server, request.Index).MaxBy(player => title(player.Totals));
            info.StarPlayers[i + 1] = new() { Id = best.Id, Value = title(best.Totals) };
        }
        return new() { Info = info };
    }

    /// <summary>Adds a ranked battle.</summary>
    internal static SeasonTotals AddBattle(BattleBook book, uint season, BattleOutcome outcome)
    {
        if (!book.Seasons.TryGetValue(season, out var totals))
            book.Seasons[season] = totals = new();
        totals.Battles++;
        totals.Kills += outcome.Stat.KillNum;
        totals.Assists += outcome.Stat.AssistKillNum;
        return totals;
    }

    private static IEnumerable<Msg.CSDTPlayerValue> ScoresIn(GameServer server, uint season)
    {
        var lastDay = DateOnly.FromDateTime(Tables.DateRankSeason1.AddMonths((int)season).AddDays(-1));
        return
        [
            .. from account in server.Store.ReadAll<Account>()
               let info = account.Record.Login.Stat.SeasonInfo.GetValueOrDefault(season)
               where info is { CompetitionCnt: > 0 }
               select new Msg.CSDTPlayerValue { Id = account.Id, Value = info.MaxMMR },
            .. from neighbour in Neighbours.Instance.People
               select new Msg.CSDTPlayerValue { Id = neighbour.Id, Value = NeighbourStats.Describe(neighbour, lastDay).Stat.MMR },
        ];
    }

    private static IEnumerable<(string Id, SeasonTotals Totals)> TotalsIn(GameServer server, uint season) =>
    [
        .. from book in server.Store.ReadAll<BattleBook>()
           let totals = book.Record.Seasons.GetValueOrDefault(season)
           where totals != null
           select (book.Id, totals),
        .. Neighbours.Instance.People.Select(neighbour => (neighbour.Id, NeighbourStats.TotalsIn(neighbour, season))),
    ];
}
