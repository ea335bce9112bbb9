namespace Skirmish.Backend;

/// <summary>Applies the results of battles to the players' accounts.</summary>
public static class Settlement
{
    /// <summary>Applies a result to an account. The player may be offline.</summary>
    /// <returns>The notification for the player, without the details of the battle.</returns>
    public static Msg.CSNtfPvpStatus Settle(GameServer server, string id, BattleOutcome outcome)
    {
        var account = server.Store.Get<Account>(id);
        var (login, book) = (account.Login, BookOf(server, id));
        var status = new Msg.CSNtfPvpStatus
        {
            Status = 1,
            Mode = outcome.Mode,
            TitleIds = { outcome.Stat.TitleIds },
            IsHook = outcome.WasAway,
            IsTeam = outcome.Stat.TeamPlayerNum > 1,
        };

        // Resets the statistics of the last season.
        if (outcome.IsRanked)
            League.EnterSeason(login.Stat);
        Statistics.AddBattle(account, book, outcome);
        ApplyScore(status, login.Stat, outcome);
        ApplyRewards(status, login, book, outcome);
        status.AddCorpsContribute = ClanContributions.AddBattle(server, account, outcome);
        if (League.TakeOutfit(login.Stat, book) is { } outfit)
            status.SeasonAwards.Add(Purse.Give(login, outfit));
        if (outcome.IsFirstWin)
            login.LastFirstWinTime = server.Now;
        if (outcome.Counts)
            ProgressTracker.Apply(server, account, ProgressEvent.OfBattle(outcome));
        ProgressTracker.Apply(server, account, ProgressEvent.OfAccount(account));
        AddOffers(status, server, login, outcome);
        (status.Stat, status.Lvl, status.CrystalWholeExp) = (login.Stat.Clone(), login.Base.Lvl, login.Base.Exp);
        return status;
    }

    /// <summary>Saves a result in the account. It is applied and shown when the player is back in the lobby.</summary>
    /// <param name="result">The result so far, if the player has left before the end.</param>
    /// <param name="wasAway">A bot played for the player most of the time.</param>
    internal static void Save(GameServer server, Seat seat, Msg.CSDTPvpCampResult result, bool wasAway)
    {
        var (battle, id) = (seat.Battle, seat.Data.Id);
        server.Store.Get<Account>(id).Battles.Add(new Msg.CSNtfPvpStatus
        {
            PvpId = battle.Id,
            MapId = battle.Setup.MapId,
            Mode = battle.Setup.Mode,
            Duration = (uint)(battle.Sequences.Count * battle.MsPerSequence / 1000),
            IsHook = wasAway,
            CampResult = result.Clone(),
            Camp1Score = result.Camp1Score,
            Camp2Score = result.Camp2Score,
        });

        // A client that has not reported the end may have lost its connection, so wait until it sends something.
        server.Find(id)?.ResultsSince = Clock.RealTime - (seat is { IsConnected: true, Report: null } ? 0 : Peer.HeartbeatInterval);
    }

    internal static void DeliverResults(Player player)
    {
        foreach (var battle in player.Account.Battles)
        {
            var camp = battle.CampResult.Camp.First(camp => camp.PlayerStat.Any(stat => stat.Id == player.Id));
            var game = Tables.MapInfo.Datas.FirstOrDefault(map => map.Id == battle.MapId)?.Type ?? Msg.MAPTYPE.Null;
            var outcome = BattleOutcome.Of(player.Server, battle.Mode, game, camp, player.Id, battle.IsHook);
            var status = Settle(player.Server, player.Id, outcome);
            status.MergeFrom(battle);
            player.Push(status);
        }
        player.Account.Battles.Clear();
    }

    private static void ApplyScore(Msg.CSNtfPvpStatus status, Msg.CSDTStat stat, BattleOutcome outcome)
    {
        var points = League.AddBattle(stat, outcome);
        (status.MMRChangeOne, status.MMRCupAdd, status.MMRAward) = (points.Change, points.TierBonus, points.MvpBonus);
    }

    private static void ApplyRewards(Msg.CSNtfPvpStatus status, Msg.CSRspLogin login, BattleBook book, BattleOutcome outcome)
    {
        var rewards = BattleRewards.Of(outcome, book);
        status.RoleExpChange.Add(BattleExperience.Distribute(login, outcome, book));
        status.Award.Add(Purse.Give(login, rewards.Awards));
        (status.TeamAdd, status.EscapeKillMoney) = (rewards.TeamBonus, rewards.KillBonus);
        (status.EvalWeekMoney, status.EvalWeekMoneyLimit) = (book.WeekMoney, BattleRewards.WeekMoney);
        (status.EvalWeekMedal, status.EvalWeekMedalLimit) = (book.WeekMedals, BattleRewards.WeekMedals);
        (status.EvalWeekRoleExp, status.EvalWeekRoleExpLimit) = (book.WeekExperience, BattleExperience.WeekLimit);
    }

    // Time-limited offers, after several defeats or at a new tier.
    private static void AddOffers(Msg.CSNtfPvpStatus status, GameServer server, Msg.CSRspLogin login, BattleOutcome outcome)
    {
        if (outcome is { Counts: true, HasWinner: true } && LossStreakOffer.AddBattle(server, login, outcome.Won) is { } package)
            (status.CanBuyStreakFailPackage, status.StreakFailPackageEndTime) = (true, package.PackageEndTime);
        if (RankOffers.Make(server, login) is { } offer)
            (status.CupPackage, status.CupPackageEndTime) = (offer.CupPackage, offer.PackageEndTime);
    }

    // The weekly limits start again on Monday.
    private static BattleBook BookOf(GameServer server, string id)
    {
        var book = server.Store.Get<BattleBook>(id);
        if (book.Week != server.Calendar.WeekIndex)
            (book.Week, book.WeekMoney, book.WeekExperience, book.WeekMedals) = (server.Calendar.WeekIndex, 0, 0, 0);
        return book;
    }
}
