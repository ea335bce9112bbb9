namespace Skirmish.Backend;

/// <summary>After the end of a season, players see its summary once, in the lobby.</summary>
public static class Seasons
{
    /// <summary>Sends the awards of an earlier season by mail, if the player has never opened its summary.</summary>
    internal static void End(GameServer server, Account account)
    {
        if (account.Login.LoginDays == 0)
            return;
        var (diary, stat) = (server.Store.Get<Diary>(account.Login.Id), account.Login.Stat);
        UnclaimedAwards.Send(server, account, "An earlier season", TakeAwards(diary, stat, diary.SeasonOver));
        diary.SeasonOver = stat.CurSeason;
    }

    /// <summary>Called if the season continues after all, because the clock was wrong.</summary>
    internal static void Restore(Diary diary, Msg.CSDTStat stat, Msg.CSDTStat previous)
    {
        diary.SeasonOver = 0;
        League.Restore(stat, previous);
    }

    /// <summary>Notifies the player, unless they have already opened the summary.</summary>
    public static void Announce(Player player)
    {
        if (player.Server.Store.Get<Diary>(player.Id).SeasonOver is not 0 and var season)
            player.Push(new Msg.CSNtfRankSeasonEval { Index = season });
    }

    [RequestHandler(Msg.CSMsgID.ReqRankseasonEval)]
    public static Msg.CSRspRankSeasonEval OpenSummary(Player player, Msg.CSReqRankSeasonEval request)
    {
        var (diary, stat) = (player.Server.Store.Get<Diary>(player.Id), player.Login.Stat);
        if (diary.SeasonOver == 0 || diary.SeasonOver != request.Index)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        diary.SeasonOver = 0;
        var awards = player.Give(TakeAwards(diary, stat, request.Index));
        League.EnterSeason(stat);
        return new()
        {
            Awards = { awards },
            OldIndex = request.Index, NewIndex = stat.CurSeason, NewInitMMR = stat.MMR, NewInitCup = stat.Cup,
            BattleStage = player.Login.BattleStage.Clone(),
        };
    }

    private static IReadOnlyList<Msg.Award> TakeAwards(Diary diary, Msg.CSDTStat stat, uint season)
    {
        var awards = diary.SeasonPaid == season ? [] : League.AwardsOf(stat, season);
        if (awards.Count > 0)
            diary.SeasonPaid = season;
        return awards;
    }
}
