namespace Skirmish.Backend;

/// <summary>The ranking lists, in which players compete with neighbours.</summary>
public static class Rankings
{
    private const int MaxListed = 50;
    private const uint MaxRank = 1000;

    [RequestHandler(Msg.CSMsgID.ReqGetNumRank)]
    public static Msg.CSRspGetNumRank Show(Player player, Msg.CSReqGetNumRank request)
    {
        if (request.Type is Msg.RANKTYPE.Null or >= Msg.RANKTYPE.Max)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        var all = List(player.Server, request.Type, player.Server.Calendar.Today);
        return new()
        {
            Type = request.Type,
            Rank = all.Find(item => item.Id == player.Id)?.Rank ?? 0,
            Items = { all.Take(MaxListed).Select(item => Describe(player.Server, item)) },
            RankThreshold = MaxRank,
            RankTopCount = MaxListed,
        };
    }

    /// <summary>
    /// Ends the weekly challenges when the first player enters the new week. All participants get their awards by mail, and the weekly
    /// scores are reset.
    /// </summary>
    internal static void CloseWeek(GameServer server)
    {
        var players = server.Store.ReadAll<Account>().FindAll(account => account.Record.Login.WeekIndex < server.Calendar.WeekIndex)
            .ConvertAll(account => server.Store.Get<Account>(account.Id));
        foreach (var type in new[] { Msg.RANKTYPE.Escape, Msg.RANKTYPE.Pve })
        {
            foreach (var group in players.Where(account => ValueOf(account.Login, type) > 0).GroupBy(account => account.Login.WeekIndex))
            {
                var sunday = DateOnly.FromDayNumber((int)group.Key * 7 + 6);
                var ranks = List(server, type, sunday).ToDictionary(item => item.Id, item => item.Rank);
                foreach (var account in group)
                    Reward(server, account, type, ranks[account.Login.Id]);
            }
        }
        players.ForEach(account => Statistics.BeginWeek(account.Login.Stat));
    }

    private static void Reward(GameServer server, Account account, Msg.RANKTYPE type, int rank)
    {
        var awards = type == Msg.RANKTYPE.Escape ? Tables.GetEscapeRankAwards(rank) : Tables.GetPveRankAwards(rank);
        if (awards.Count > 0)
            Mail.Send(server, account, $"Last week's challenge: place {rank}",
                "The list was taken down on Monday. This was pinned to your name.", awards);
    }

    private static List<Msg.CSDTNumRankItem> List(GameServer server, Msg.RANKTYPE type, DateOnly day)
    {
        var players = server.Store.ReadAll<Account>()
            .Where(account => type != Msg.RANKTYPE.Mmr || League.IsIn(account.Record.Login.Stat, server.Calendar.Season))
            .Select(account => (account.Id, Value: ValueOf(account.Record.Login, type)));
        var neighbours = Neighbours.Instance.People
            .Select(neighbour => (neighbour.Id, Value: ValueOf(NeighbourStats.Describe(neighbour, day), type)));
        return
        [
            .. players.Concat(neighbours).Where(player => player.Value > 0)
                .OrderByDescending(player => player.Value).ThenBy(player => player.Id, StringComparer.Ordinal)
                .Select((player, i) => new Msg.CSDTNumRankItem
                {
                    Id = player.Id, Rank = i + 1, Number = player.Value, Cup = type == Msg.RANKTYPE.Mmr ? League.TierOf(player.Value) : 0,
                }),
        ];
    }

    private static Msg.CSDTNumRankItem Describe(GameServer server, Msg.CSDTNumRankItem item)
    {
        var card = Cards.Describe(server, item.Id)!;
        (item.UsrName, item.HeadPic, item.HeadPicFrame) = (card.UsrName, card.HeadPic, card.HeadPicFrame);
        (item.VipLvl, item.MonthCardUser) = (card.VipLvl, card.MonthCardUser);
        (item.CorpsId, item.CorpsName) = (card.CorpsId, card.CorpsName);
        return item;
    }

    private static uint ValueOf(Msg.CSRspLogin login, Msg.RANKTYPE type) => type switch
    {
        Msg.RANKTYPE.Mmr => login.Stat.MMR,
        Msg.RANKTYPE.Mvp => login.Stat.MvpCnt,
        Msg.RANKTYPE.TotalEscape => login.Stat.EscapeTotalMvpCnt,
        Msg.RANKTYPE.Achievement => login.Achievement?.Star ?? 0,
        Msg.RANKTYPE.Escape => login.Stat.EscapeMvpCnt,
        Msg.RANKTYPE.Pve => login.Stat.PveWeekScore,
        _ => 0,
    };
}
