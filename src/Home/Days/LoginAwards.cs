namespace Skirmish.Home;

/// <summary>What players get for coming by: on certain days in all, on each day of a week, on each day of a month.</summary>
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

    public static void BeginWeek(Msg.CSRspLogin login) => login.WeekLoginDays = login.WeekAwardLoginDays = 0;

    public static void BeginMonth(Msg.CSRspLogin login) => login.MonthLogin = new();

    public static Msg.CSDTLoinDays TellDay(Msg.CSRspLogin login) => new()
    {
        Days = login.LoginDays,
        NewLoginAwardDay = login.LoginDaysAwardDayList.LastOrDefault() == login.LoginDays ? login.LoginDays : 0,
    };

    [Answer(Msg.CSMsgID.ReqGetLoginDaysAward)]
    public static Msg.CSRspGetLoginDaysAward TakeForDays(Player player, Msg.CSReqGetLoginDaysAward ask)
    {
        var row = Tables.LoginDayAwards.Datas.FirstOrDefault(row => row.Days == ask.Days);
        if (row == null || !player.Login.LoginDaysAwardDayList.Remove(ask.Days))
            throw new Refusal(Msg.RESULT.Fail);

        Purse.Give(player.Login, row.Awards);
        return new() { Days = ask.Days, Awards = { row.Awards } };
    }

    /// <summary>All days of this week that he hasn't taken yet.</summary>
    [Answer(Msg.CSMsgID.ReqGetWeekloginAward)]
    public static Msg.CSRspWeekLoginAward TakeForWeek(Player player)
    {
        var login = player.Login;
        var awards = Tables.GetWeekLoginAward(login.WeekIndex)?.DayAward
            .Take((int)login.WeekLoginDays).Skip((int)login.WeekAwardLoginDays).ToList();
        if (awards is not { Count: > 0 })
            throw new Refusal(Msg.RESULT.Fail);

        login.WeekAwardLoginDays += (uint)awards.Count;
        Purse.Give(login, awards);
        return new() { Day = login.WeekAwardLoginDays, Awards = { awards } };
    }

    /// <summary>The first day of this month that he hasn't taken yet.</summary>
    [Answer(Msg.CSMsgID.ReqGetMonthLoginAward)]
    public static Msg.CSRspGetMonthLoginAward TakeForMonth(Player player)
    {
        var (login, month) = (player.Login, player.Login.MonthLogin);
        var row = Tables.GetMonthLoginAward(login.MonthIndex)?.Awards.ElementAtOrDefault((int)month.MonthAwardLoginDays);
        if (row == null || month.MonthAwardLoginDays >= month.LoginDays)
            throw new Refusal(Msg.RESULT.Fail);

        month.MonthAwardLoginDays++;
        var times = row.MultiplyNum > 1 && login.Vip.Lvl >= row.VipLevel ? (int)row.MultiplyNum : 1;
        var awards = Enumerable.Repeat(row.Award, times).ToList();
        Purse.Give(login, awards);
        return new() { Awards = { awards } };
    }
}
