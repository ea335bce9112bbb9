namespace Skirmish.Home;

/// <summary>Applies the results of battles to the players' accounts.</summary>
public static class Settlement
{
    /// <summary>Applies a result to an account. The player may be offline.</summary>
    /// <returns>The notification for the player, without the details of the battle.</returns>
    public static Msg.CSNtfPvpStatus Settle(HomeServer home, string id, Fight fight)
    {
        var account = home.Store.Get<Account>(id);
        var (login, book) = (account.Login, BookOf(home, id));
        var status = new Msg.CSNtfPvpStatus
        {
            Status = 1,
            Mode = fight.Mode,
            TitleIds = { fight.Stat.TitleIds },
            IsHook = fight.WasAway,
            IsTeam = fight.Stat.TeamPlayerNum > 1,
        };
        Statistics.Count(account, fight);
        Rank(status, login.Stat, book, fight);
        Reward(status, login, book, fight);
        status.AddCorpsContribute = ClanWork.Count(home, account, fight);
        if (League.TakeOutfit(login.Stat, book) is { } outfit)
            status.SeasonAwards.Add(Purse.Give(login, outfit));
        if (fight.IsFirstWin)
            login.LastFirstWinTime = home.Now;
        if (fight.Counts)
            Deeds.Count(home, account, Deed.OfBattle(fight));
        Deeds.Count(home, account, Deed.OfStanding(account));
        Offer(status, home, login, fight);
        (status.Stat, status.Lvl, status.CrystalWholeExp) = (login.Stat.Clone(), login.Base.Lvl, login.Base.Exp);
        return status;
    }

    /// <summary>Saves a result in the account. It is applied and shown when the player is back in the lobby.</summary>
    /// <param name="result">The result so far, if the player has left before the end.</param>
    /// <param name="wasAway">A bot played for the player most of the time.</param>
    internal static void Apply(HomeServer home, Seat seat, Msg.CSDTPvpCampResult result, bool wasAway)
    {
        var (battle, id) = (seat.Battle, seat.Data.Id);
        home.Store.Get<Account>(id).Battles.Add(new Msg.CSNtfPvpStatus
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
        home.Find(id)?.ResultsSince = Clock.RealTime - (seat is { IsHere: true, Report: null } ? 0 : Peer.HeartbeatInterval);
    }

    internal static void TellResults(Player player)
    {
        foreach (var battle in player.Account.Battles)
        {
            var camp = battle.CampResult.Camp.First(camp => camp.PlayerStat.Any(stat => stat.Id == player.Id));
            var game = Tables.MapInfo.Datas.FirstOrDefault(map => map.Id == battle.MapId)?.Type ?? Msg.MAPTYPE.Null;
            var status = Settle(player.Home, player.Id, Fight.Of(player.Home, battle.Mode, game, camp, player.Id, battle.IsHook));
            status.MergeFrom(battle);
            player.Push(status);
        }
        player.Account.Battles.Clear();
    }

    private static void Rank(Msg.CSNtfPvpStatus status, Msg.CSDTStat stat, BattleBook book, Fight fight)
    {
        var points = League.Count(stat, fight);
        HallOfFame.Note(book, stat.CurSeason, fight);
        (status.MMRChangeOne, status.MMRCupAdd, status.MMRAward) = (points.Change, points.ForStep, points.ForTheBest);
    }

    private static void Reward(Msg.CSNtfPvpStatus status, Msg.CSRspLogin login, BattleBook book, Fight fight)
    {
        var earnings = Earnings.Of(fight, book);
        status.RoleExpChange.Add(Practice.Learn(login, fight, book));
        status.Award.Add(Purse.Give(login, earnings.Awards));
        (status.TeamAdd, status.EscapeKillMoney) = (earnings.ForCompany, earnings.ForKills);
        (status.EvalWeekMoney, status.EvalWeekMoneyLimit) = (book.WeekMoney, Earnings.WeekMoney);
        (status.EvalWeekMedal, status.EvalWeekMedalLimit) = (book.WeekMedals, Earnings.WeekMedals);
        (status.EvalWeekRoleExp, status.EvalWeekRoleExpLimit) = (book.WeekPractice, Practice.WeekLimit);
    }

    // Time-limited offers, after several defeats or at a new tier.
    private static void Offer(Msg.CSNtfPvpStatus status, HomeServer home, Msg.CSRspLogin login, Fight fight)
    {
        if (fight is { Counts: true, HasWinner: true } && Consolation.Count(home, login, fight.Won) is { } consolation)
            (status.CanBuyStreakFailPackage, status.StreakFailPackageEndTime) = (true, consolation.PackageEndTime);
        if (RankOffers.Make(home, login) is { } offer)
            (status.CupPackage, status.CupPackageEndTime) = (offer.CupPackage, offer.PackageEndTime);
    }

    // The weekly limits start again on Monday.
    private static BattleBook BookOf(HomeServer home, string id)
    {
        var book = home.Store.Get<BattleBook>(id);
        if (book.Week != home.Calendar.WeekIndex)
            (book.Week, book.WeekMoney, book.WeekPractice, book.WeekMedals) = (home.Calendar.WeekIndex, 0, 0, 0);
        return book;
    }
}
