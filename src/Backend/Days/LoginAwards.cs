namespace Skirmish.Backend;

/// <summary>Awards for logging in: for a total number of days, and for each day of a week and of a month.</summary>
public static class LoginAwards
{
    public static void BeginDay(Msg.CSRspLogin login)
    {
        login.LoginDays++;
        login.WeekLoginDays++;
        login.MonthLogin.LoginDays++;
        if (Tables.LoginDayAwards.Datas.Any(row => row.Days == login.LoginDays))
            login.LoginDaysAwardDayList.Add(login.LoginDays);
    }

    public static void BeginWeek(GameServer server, Account account)
    {
        UnclaimedAwards.Send(server, account, "Last week's visits", UnclaimedDaysOfWeek(account.Login));
        account.Login.WeekLoginDays = account.Login.WeekAwardLoginDays = 0;
    }

    public static void EndMonth(GameServer server, Account account)
    {
        var login = account.Login;
        var unclaimed = new List<Msg.Award>();
        while (ClaimDayOfMonth(login) is { } awards)
            unclaimed.AddRange(awards);
        UnclaimedAwards.Send(server, account, "Last month's visits", unclaimed);
    }

    public static Msg.CSDTLoinDays DescribeDay(Msg.CSRspLogin login) => new()
    {
        Days = login.LoginDays,
        NewLoginAwardDay = login.LoginDaysAwardDayList.LastOrDefault() == login.LoginDays ? login.LoginDays : 0,
    };

    [RequestHandler(Msg.CSMsgID.ReqGetLoginDaysAward)]
    public static Msg.CSRspGetLoginDaysAward TakeForDays(Player player, Msg.CSReqGetLoginDaysAward request)
    {
        var row = Tables.LoginDayAwards.Datas.FirstOrDefault(row => row.Days == request.Days);
        if (row == null || !player.Login.LoginDaysAwardDayList.Remove(request.Days))
            throw new RequestRejectedException(Msg.RESULT.Fail);

        return new() { Days = request.Days, Awards = { player.Give(row.Awards) } };
    }

    /// <summary>Claims the awards of all unclaimed days of this week.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetWeekloginAward)]
    public static Msg.CSRspWeekLoginAward TakeForWeek(Player player)
    {
        var (login, awards) = (player.Login, UnclaimedDaysOfWeek(player.Login));
        if (awards.Count == 0)
            throw new RequestRejectedException(Msg.RESULT.Fail);

        login.WeekAwardLoginDays += (uint)awards.Count;
        return new() { Day = login.WeekAwardLoginDays, Awards = { player.Give(awards) } };
    }

    /// <summary>Claims the award of the first unclaimed day of this month.</summary>
    [RequestHandler(Msg.CSMsgID.ReqGetMonthLoginAward)]
    public static Msg.CSRspGetMonthLoginAward TakeForMonth(Player player) =>
        new() { Awards = { player.Give(ClaimDayOfMonth(player.Login) ?? throw new RequestRejectedException(Msg.RESULT.Fail)) } };

    private static List<Msg.Award> UnclaimedDaysOfWeek(Msg.CSRspLogin login) =>
        [.. (Tables.GetWeekLoginAward(login.WeekIndex)?.DayAward ?? []).Take((int)login.WeekLoginDays).Skip((int)login.WeekAwardLoginDays)];

    private static IEnumerable<Msg.Award>? ClaimDayOfMonth(Msg.CSRspLogin login)
    {
        var month = login.MonthLogin ??= new();
        var row = Tables.GetMonthLoginAward(login.MonthIndex)?.Awards.ElementAtOrDefault((int)month.MonthAwardLoginDays);
        if (row == null || month.MonthAwardLoginDays >= month.LoginDays)
            return null;

        month.MonthAwardLoginDays++;
        return Enumerable.Repeat(row.Award, row.MultiplyNum > 1 && login.Vip.Lvl >= row.VipLevel ? (int)row.MultiplyNum : 1);
    }
}
