namespace Skirmish.Backend;

/// <summary>
/// What members do for their clan. Their contributions ("thread" in the game) raise its level, and can be spent in its shop. Their wins
/// fill a weekly chest.
/// </summary>
public static class ClanContributions
{
    /// <returns>The player's contribution for the battle.</returns>
    internal static uint AddBattle(GameServer server, Account account, BattleOutcome outcome)
    {
        if (!outcome.Counts || Clans.Of(server, account.Login.Id) is not { } clan)
            return 0;
        if (outcome.Won)
            CountWin(server, clan, account.Login.Id);
        var common = Tables.CommonCfgInfo;
        var teamBonus = outcome.Stat.TeamPlayerNum > 1 ? common.CorpsTeamContribute : 0;
        return Contribute(server, clan, account, common.CorpsPvpContribute + teamBonus);
    }

    internal static void BeginWeek(Account account) => account.Login.Corps.Goods.Clear();

    internal static void BeginDay(Account account) =>
        (account.Login.Corps.IsGetDayAward, account.Login.Corps.DayAddContribute) = (false, 0);

    /// <summary>Called when a player is online for the first time on a day. This may also start the clan's day.</summary>
    internal static void OnFirstVisitOfDay(GameServer server, Account account)
    {
        if (Clans.Of(server, account.Login.Id) is not { } clan)
            return;
        BeginClanDay(server, clan);
        UpdateCaptainStatus(server, clan);
        Contribute(server, clan, account, Tables.CommonCfgInfo.CorpsLoginContribute);
    }

    /// <summary>Adds a contribution to the clan and to the member's totals.</summary>
    internal static void Add(GameServer server, Clan clan, string playerId, uint amount)
    {
        var (corps, member) = (clan.Corps, clan.Get(playerId));
        member.WeekContribute += amount;
        member.TotalContribute += amount;

        // The clan's progress per day is limited.
        corps.Contribute += Math.Min(amount, clan.Level.DayContribute - Math.Min(clan.Level.DayContribute, corps.DayContribute));
        corps.DayContribute += amount;
        var previousLevel = corps.Level;
        while (Tables.GetCorpsLevel(corps.Level + 1) is { } next && corps.Contribute >= next.Contribute)
            (corps.Level, corps.Contribute) = (next.Level, corps.Contribute - next.Contribute);
        server.Notify(clan.MemberIds, new Msg.CSNtfAddCorpsContribute
        {
            Id = playerId, AddContribute = amount, Level = corps.Level, Contribute = corps.Contribute,
        });
        if (corps.Level > previousLevel)
            ClanChat.AddMessage(server, clan, Msg.CORPSCHATTYPE.Upgrade, $"{corps.Level}");
    }

    internal static void CountWin(GameServer server, Clan clan, string playerId)
    {
        clan.Get(playerId).WinCount++;
        clan.Corps.WeekWinCount++;
        server.Notify(clan.MemberIds, new Msg.CSNtfModifyCorpsData
        {
            Type = Msg.CORPSMODIFYTYPE.WeekWinCount, PlayerId = playerId, WeekWinCount = clan.Corps.WeekWinCount,
        });
    }

    /// <summary>Adds a contribution of the player, up to the daily limit.</summary>
    private static uint Contribute(GameServer server, Clan clan, Account account, uint amount)
    {
        var membership = account.Login.Corps;
        amount = Math.Min(amount, BattleRewards.Remaining(Tables.CommonCfgInfo.DayCorpsContributeLimit, membership.DayAddContribute));
        if (amount == 0)
            return 0;
        membership.Contribute += amount;
        membership.TotalContribute += amount;
        membership.DayAddContribute += amount;
        server.Find(account.Login.Id)?.Push(
            new Msg.CSNtfPlayerCorpsContribute { AddContribute = amount, DayLimit = true });
        Add(server, clan, account.Login.Id, amount);
        ProgressTracker.Apply(server, account, ProgressEvent.Of(Msg.CONDTYPE.CorpsContribute, amount));
        return amount;
    }

    /// <summary>Starts a new day for the clan, if no other member has done so yet.</summary>
    internal static void BeginClanDay(GameServer server, Clan clan)
    {
        var today = server.Calendar.Today.DayNumber;
        if (clan.Week != server.Calendar.WeekIndex)
            EndWeek(server, clan);
        if (clan.Day == today)
            return;
        (clan.Day, clan.Corps.DayContribute) = (today, 0);
        Membership.RejectOldApplications(server, clan);
        ClanBots.AddDailyContributions(server, clan);
    }

    /// <summary>If the captain stays away, other members may take over. Members who are online are notified when that changes.</summary>
    private static void UpdateCaptainStatus(GameServer server, Clan clan)
    {
        var status = DaysAway(server, clan.Captain) switch
        {
            var days when days >= Tables.GlobalCfgInfo.CorpsCaptainNoLoginDaysMax => Msg.CORPSCAPTAINREPLACE_TYPE.All,
            var days when days >= Tables.GlobalCfgInfo.CorpsCaptainNoLoginDaysLimit => Msg.CORPSCAPTAINREPLACE_TYPE.Vice,
            _ => Msg.CORPSCAPTAINREPLACE_TYPE.Null,
        };
        if (status == clan.Corps.CaptainStatus)
            return;
        clan.Corps.CaptainStatus = status;
        foreach (var member in clan.MemberIds.Select(server.Find).OfType<Player>())
            Clans.Notify(member);
    }

    private static void EndWeek(GameServer server, Clan clan)
    {
        var level = Tables.GetBoxDataByWinCnt(clan.Corps.WeekWinCount)?.Level ?? 0;
        (clan.Week, clan.Corps.WeekWinCount) = (server.Calendar.WeekIndex, 0);
        foreach (var member in clan.Corps.Members)
        {
            (member.WeekContribute, member.WinCount) = (0, 0);
            if (server.Store.Find<Account>(member.Id) is not { } account)
                continue;

            // A chest that was not opened is kept, unless the new one is better.
            account.Login.Corps.WeekBoxLevel = Math.Max(account.Login.Corps.WeekBoxLevel, level);
            server.Find(member.Id)?.Push(
                new Msg.CSNtfCorpsWeekEval { BoxLevel = account.Login.Corps.WeekBoxLevel });
        }
    }

    // Neighbours are never away.
    private static int DaysAway(GameServer server, string playerId) =>
        server.Store.Find<Diary>(playerId) is { } diary ? server.Calendar.Today.DayNumber - diary.Day : 0;
}
