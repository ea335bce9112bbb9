namespace Skirmish.Home;

/// <summary>What a battle brings to those who fought it.</summary>
internal static class Settlement
{
    private const int MoneyOfWinners = 60;
    private const int MoneyOfOthers = 30;

    public static void Apply(HomeServer home, BattleRelay battle, Seat seat)
    {
        var camps = battle.Result!.CampResult;
        var won = camps.Camp.Any(camp => camp.Camp == seat.Data.Camp && camp.WinType == Msg.WINTYPE.Win);
        var account = home.Store.Get<Account>(seat.Data.Id);
        var login = account.Login;
        var award = new Msg.Award { Type = Msg.ITEMTYPE.Money, Para = { won ? MoneyOfWinners : MoneyOfOthers } };
        Purse.Give(login, award);
        login.Stat.CompetitionCnt++;
        login.Stat.CompetitionWinCnt += won ? 1u : 0;
        var stat = camps.Camp.SelectMany(camp => camp.PlayerStat).First(stat => stat.Id == login.Id);
        CountRoles(account, stat.Roles);
        Deeds.Count(home, account, Deed.OfBattle(stat, battle.Setup.Mode, won));

        var (consolation, offer) = (Consolation.Count(home, login, won), RankOffers.Count(home, login));

        // Whoever isn't in the lobby finds it in his account when he comes back.
        home.Find(seat.Data.Id)?.Push(Msg.CSMsgID.NtfPvpStatus, new()
        {
            PvpStatus = new()
            {
                Status = 1,
                Mode = battle.Setup.Mode,
                PvpId = battle.Id,
                MapId = battle.Setup.MapId,
                Duration = (uint)(battle.Sequences.Count * BattleRelay.MsPerSequence / 1000),
                Award = { award },
                CampResult = camps,
                Camp1Score = camps.Camp1Score,
                Camp2Score = camps.Camp2Score,
                Stat = login.Stat.Clone(),
                Lvl = login.Base.Lvl,
                CrystalWholeExp = login.Base.Exp,
                CanBuyStreakFailPackage = consolation != null,
                StreakFailPackageEndTime = consolation?.PackageEndTime ?? 0,
                CupPackage = offer?.CupPackage ?? 0,
                CupPackageEndTime = offer?.PackageEndTime ?? 0,
            },
        });
    }

    private static void CountRoles(Account account, IEnumerable<Msg.CSDTRoleStat> roles)
    {
        foreach (var role in roles)
            account.RoleTimes[role.Id] = account.RoleTimes.GetValueOrDefault(role.Id) + role.UseTime;
        if (account.RoleTimes.Count > 0)
            (account.Login.Stat.MostUsedRole, account.Login.Stat.MostUsedRoleTime) = account.RoleTimes.MaxBy(role => role.Value);
    }
}
