namespace Skirmish.Home;

/// <summary>What a battle brings to those who fought it.</summary>
public static class Settlement
{
    /// <summary>Books all of it for somebody, in the lobby or not.</summary>
    /// <returns>What he is to be told. Where he fought is still to be added.</returns>
    public static Msg.CSNtfPvpStatus Settle(HomeServer home, string id, Fight fight)
    {
        var account = home.Store.Get<Account>(id);
        var (login, book) = (account.Login, BookOf(home, id));
        Statistics.Count(account, fight);
        var points = League.Count(login.Stat, fight);
        HallOfFame.Note(book, login.Stat.CurSeason, fight);
        var earnings = Earnings.Of(fight, book);
        var practice = Practice.Learn(login, fight, book);
        var awards = Purse.Give(login, earnings.Awards);
        var thread = ClanWork.Count(home, account, fight);
        var outfit = League.TakeOutfit(login.Stat, book);
        var seasonAwards = outfit == null ? [] : Purse.Give(login, outfit);
        if (fight.IsFirstWin)
            login.LastFirstWinTime = home.Now;
        Deeds.Count(home, account, Deed.OfBattle(fight.Stat, fight.Mode, fight.Won));
        Deeds.Count(home, account, Deed.OfStanding(account));
        var (consolation, offer) = (Consolation.Count(home, login, fight.Won), RankOffers.Count(home, login));
        return new()
        {
            Status = 1,
            Mode = fight.Mode,
            TitleIds = { fight.Stat.TitleIds },
            Stat = login.Stat.Clone(),
            Lvl = login.Base.Lvl,
            CrystalWholeExp = login.Base.Exp,
            RoleExpChange = { practice },
            Award = { awards },
            SeasonAwards = { seasonAwards },
            IsHook = fight.WasAway,
            IsTeam = fight.Stat.TeamPlayerNum > 1,
            TeamAdd = earnings.ForCompany,
            EscapeKillMoney = earnings.ForKills,
            EvalWeekMoney = book.WeekMoney,
            EvalWeekMoneyLimit = Earnings.WeekMoney,
            EvalWeekMedal = book.WeekMedals,
            EvalWeekMedalLimit = Earnings.WeekMedals,
            EvalWeekRoleExp = book.WeekPractice,
            EvalWeekRoleExpLimit = Practice.WeekLimit,
            MMRChangeOne = points.Change,
            MMRCupAdd = points.ForStep,
            MMRAward = points.ForTheBest,
            AddCorpsContribute = thread,
            CanBuyStreakFailPackage = consolation != null,
            StreakFailPackageEndTime = consolation?.PackageEndTime ?? 0,
            CupPackage = offer?.CupPackage ?? 0,
            CupPackageEndTime = offer?.PackageEndTime ?? 0,
        };
    }

    /// <param name="result">As far as the battle has come for him.</param>
    /// <param name="wasAway">The computer had to play for him.</param>
    internal static void Apply(HomeServer home, BattleRelay battle, Seat seat, Msg.CSDTPvpCampResult result, bool wasAway)
    {
        seat.IsSettled = true;
        var camp = result.Camp.First(camp => camp.PlayerStat.Any(stat => stat.Id == seat.Data.Id));
        var game = Tables.MapInfo.Datas.FirstOrDefault(map => map.Id == battle.Setup.MapId)?.Type ?? Msg.MAPTYPE.Null;
        var status = Settle(home, seat.Data.Id, Fight.Of(home, battle.Setup.Mode, game, camp, seat.Data.Id, wasAway));
        (status.PvpId, status.MapId) = (battle.Id, battle.Setup.MapId);
        status.Duration = (uint)(battle.Sequences.Count * BattleRelay.MsPerSequence / 1000);
        (status.CampResult, status.Camp1Score, status.Camp2Score) = (result, result.Camp1Score, result.Camp2Score);

        // Whoever isn't in the lobby finds it in his account when he comes back.
        home.Find(seat.Data.Id)?.Push(Msg.CSMsgID.NtfPvpStatus, new() { PvpStatus = status });
    }

    // The pockets of the week are empty on Monday.
    private static BattleBook BookOf(HomeServer home, string id)
    {
        var book = home.Store.Get<BattleBook>(id);
        if (book.Week != home.Calendar.WeekIndex)
            (book.Week, book.WeekMoney, book.WeekPractice, book.WeekMedals) = (home.Calendar.WeekIndex, 0, 0, 0);
        return book;
    }
}
