namespace Skirmish.Home;

/// <summary>What a battle brings to those who fought it.</summary>
internal static class Settlement
{
    public static void Apply(HomeServer home, BattleRelay battle, Seat seat)
    {
        var account = home.Store.Get<Account>(seat.Data.Id);
        var (login, book, fight) = (account.Login, BookOf(home, seat.Data.Id), Fight.Of(home, battle, seat));

        Statistics.Count(account, fight);
        var points = League.Count(login.Stat, fight);
        var earnings = Earnings.Of(fight, book);
        var practice = Practice.Learn(login, fight, book);
        var awards = Purse.Give(login, earnings.Awards);
        var outfit = League.TakeOutfit(login.Stat, book);
        var seasonAwards = outfit == null ? [] : Purse.Give(login, outfit);
        if (fight.IsFirstWin)
            login.LastFirstWinTime = home.Now;
        Deeds.Count(home, account, Deed.OfBattle(fight.Stat, fight.Mode, fight.Won));
        var (consolation, offer) = (Consolation.Count(home, login, fight.Won), RankOffers.Count(home, login));

        // Whoever isn't in the lobby finds it in his account when he comes back.
        var result = battle.Result!.CampResult;
        home.Find(seat.Data.Id)?.Push(Msg.CSMsgID.NtfPvpStatus, new()
        {
            PvpStatus = new()
            {
                Status = 1,
                Mode = fight.Mode,
                PvpId = battle.Id,
                MapId = battle.Setup.MapId,
                Duration = (uint)(battle.Sequences.Count * BattleRelay.MsPerSequence / 1000),
                CampResult = result,
                Camp1Score = result.Camp1Score,
                Camp2Score = result.Camp2Score,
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
                CanBuyStreakFailPackage = consolation != null,
                StreakFailPackageEndTime = consolation?.PackageEndTime ?? 0,
                CupPackage = offer?.CupPackage ?? 0,
                CupPackageEndTime = offer?.PackageEndTime ?? 0,
            },
        });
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
