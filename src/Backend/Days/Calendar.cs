namespace Skirmish.Backend;

/// <summary>
/// Starts a new day, week, month and season for each player: at login, or at midnight if the player is online. After an absence this
/// happens once, however long that was.
/// </summary>
public sealed class Calendar(GameServer server)
{
    public const long SecondsPerDay = 24 * 60 * 60;

    private const int DaysPerWeek = 7;

    private Interval _minutes = new(seconds: 60);
    private TimeSpan _offset;

    /// <summary>Days begin at midnight in this time zone.</summary>
    public TimeZoneInfo Zone { get; set; } = TimeZoneInfo.Local;

    public DateTime Now => DateOf(server.Now);
    public DateOnly Today => DateOnly.FromDateTime(Now);
    public TimeSpan UtcOffset => Zone.GetUtcOffset(DateTimeOffset.FromUnixTimeSeconds(server.Now));

    public uint WeekIndex => WeekOf(Today);
    public uint MonthIndex => MonthOf(Today);

    /// <summary>The season of ranked play and of the passport lasts a month.</summary>
    public uint Season => Tables.GetSeasonAt(Now);

    /// <param name="seconds">Unix time.</param>
    public DateTime DateOf(long seconds) => TimeZoneInfo.ConvertTime(DateTimeOffset.FromUnixTimeSeconds(seconds), Zone).DateTime;

    // If the clock was wrong, a month may begin again after it had ended. It then continues with its old state, so that awards cannot be
    // claimed twice.
    private void BeginMonth(Account account)
    {
        var (login, diary) = (account.Login, server.Store.Get<Diary>(account.Login.Id));
        Passport.End(server, account);
        LoginAwards.EndMonth(server, account);
        Activities.BeginMonth(account.Login);
        var (previous, next) = (Month.Of(login), diary.LastMonth);
        if (next?.Season == Season)
        {
            Seasons.Restore(diary, login.Stat, next.Standing);
        }
        else
        {
            Seasons.End(server, account);
            next = new() { Passport = Passport.Begin(server, previous.Passport), Visits = new() };
        }
        diary.LastMonth = previous;
        (login.BattleStage, login.MonthLogin) = (next.Passport, next.Visits);
        (login.Stat.CurSeason, login.MonthIndex) = (Season, MonthIndex);

        // Medals that were not spent are kept.
        login.BattleStage.TradeMedal = previous.Passport.TradeMedal;
    }

    private void BeginWeek(Account account)
    {
        Rankings.CloseWeek(server);
        LoginAwards.BeginWeek(server, account);
        DailyTasks.BeginWeek(server, account);
        account.Login.WeekIndex = WeekIndex;
        Sharing.BeginWeek(account.Login);
        ClanContributions.BeginWeek(account);
        Mall.BeginWeek(account.Login);
        Lotteries.BeginWeek(server, account.Login);
        account.Login.LimitTimeRoles.Clear();
        account.Login.LimitTimeRoles.Add(Roles.FreeIn(WeekIndex));
    }

    private void BeginDay(Account account)
    {
        LoginAwards.BeginDay(account.Login);
        Mall.BeginDay(account.Login);
        RuneStall.BeginDay(account.Login);
        Lotteries.BeginDay(account.Login);
        FirstPayments.BeginDay(account.Login);
        DailyTasks.BeginDay(server, account);
        Passport.BeginDay(account.Login);
        Activities.BeginDay(server, account);
        Surveys.BeginDay(server, account.Login);
        Mail.BeginDay(server, account);
        Sharing.BeginDay(account.Login);
        ClanContributions.BeginDay(account);
        account.Login.Ticket.IsGetTodayTicket = false;
    }

    /// <summary>Called at login.</summary>
    internal void Begin(Account account)
    {
        if (BeginPeriods(account))
            ClanContributions.OnFirstVisitOfDay(server, account);
    }

    /// <summary>
    /// Starts everything that has begun since the player's last visit. The longest period comes first, because a day may depend on its
    /// season.
    /// </summary>
    /// <returns>True if a new day has begun for the player.</returns>
    private bool BeginPeriods(Account account)
    {
        ClampFutureTimes(account.Login);
        var diary = server.Store.Get<Diary>(account.Login.Id);
        var lastDay = DateOnly.FromDayNumber(diary.Day);

        // Players without tasks are new, or were last seen by an older version of the server.
        var isNew = DayRules.IsNew(Today, lastDay) || account.Login.Task == null;
        if (isNew)
        {
            diary.Day = Today.DayNumber;
            Activities.RecordAbsence(server, account, Today.DayNumber - lastDay.DayNumber - 1);
            if (MonthOf(Today) != MonthOf(lastDay))
                BeginMonth(account);
            if (WeekOf(Today) != WeekOf(lastDay))
                BeginWeek(account);
            BeginDay(account);
            ProgressTracker.Apply(server, account, ProgressEvent.OfAccount(account));
        }
        Passport.Refresh(server, account);
        return isNew;
    }

    /// <summary>Called once per frame, before any requests are handled, so that no request refers to the previous day.</summary>
    internal void Update()
    {
        if (!_minutes.IsDue(server.Now))
            return;

        CheckUtcOffset();
        var updated = new List<Player>();
        foreach (var player in server.Players)
        {
            server.RunTransaction(() =>
            {
                if (BeginAndNotify(player))
                    updated.Add(player);
            });
        }

        // Contributions to a clan only count for members whose new day has begun, so all players are updated first.
        foreach (var player in updated)
            server.RunTransaction(() => ClanContributions.OnFirstVisitOfDay(server, player.Account));
    }

    // Also notifies the player of the periods that have begun.
    private bool BeginAndNotify(Player player)
    {
        var (day, week, month) = (player.Login.LoginDays, player.Login.WeekIndex, player.Login.MonthIndex);
        var isNew = BeginPeriods(player.Account);
        if (player.Login.MonthIndex != month)
        {
            player.SeasonStart = server.Now;
            player.Push(new Msg.CSNtfPassMonthBody { MonthIndex = MonthIndex });
            Passport.Announce(player);
            Seasons.Announce(player);
            FeaturePoll.Announce(player);
        }
        if (player.Login.WeekIndex != week)
        {
            Lotteries.NotifyWheel(player);
            player.Push(DescribeWeek(player.Login));
        }
        if (player.Login.LoginDays != day)
            player.Push(DescribeDay(player.Login));
        return isNew;
    }

    // Disconnects all clients when daylight saving time begins or ends, because they only get the offset to UTC at login. They reconnect
    // by themselves.
    private void CheckUtcOffset()
    {
        if (UtcOffset == _offset)
            return;
        _offset = UtcOffset;
        foreach (var player in server.Players.ToList())
            player.Peer.Disconnect(Msg.REASON.Inactive);
    }

    /// <summary>Adds the current time, and the beginnings of days and weeks, to the login reply.</summary>
    internal void Describe(Msg.CSRspLogin login)
    {
        var monday = Today.AddDays(-Today.DayNumber % DaysPerWeek);
        login.ServerTime = server.Now;
        login.LocalDistanceToUTC = (int)UtcOffset.TotalSeconds;
        login.RefreshTimeDaily = MidnightBefore(Today.AddDays(1));
        login.WeekBeginTime = MidnightBefore(monday);
        login.WeekEndTime = login.RefreshTimeWeekly = MidnightBefore(monday.AddDays(DaysPerWeek));
    }

    private static Msg.CSNtfPassWeekBody DescribeWeek(Msg.CSRspLogin login) =>
        new() { WeekIndex = login.WeekIndex, LimitTimeRole = new() { Roles = { login.LimitTimeRoles } } };

    // The client keeps the values of fields that are left out.
    private static Msg.CSNtfPassDayBody DescribeDay(Msg.CSRspLogin login) => new()
    {
        Task = login.Task == null ? null : new() { Task = login.Task },
        LoginDays = new() { LoinDays = LoginAwards.DescribeDay(login) },
        Activity = login.Activity == null ? null : new() { Activity = login.Activity },
        DayCrystal = login.DayCrystal == null ? null : new() { DayCrystal = login.DayCrystal },
        Shop = new() { ShopBuyCounts = login.ShopBuyCounts ?? new() },
        FirstWinTime = login.LastFirstWinTime,
    };

    // If the server's clock was ahead at the last visit, the stored times may be in the future.
    private void ClampFutureTimes(Msg.CSRspLogin login)
    {
        login.LastRequestCrystalTime = Math.Min(login.LastRequestCrystalTime, server.Now);
        login.MoneyAccumulate?.StartTime = Math.Min(login.MoneyAccumulate.StartTime, server.Now);
        login.BattleStage?.LastRefreshTime = Math.Min(login.BattleStage.LastRefreshTime, server.Now);
    }

    // Day 0 was a Monday.
    private static uint WeekOf(DateOnly day) => (uint)(day.DayNumber / DaysPerWeek);
    private static uint MonthOf(DateOnly day) => (uint)(day.Year * 12 + day.Month);

    internal long MidnightBefore(DateOnly day)
    {
        var midnight = day.ToDateTime(TimeOnly.MinValue);
        return new DateTimeOffset(midnight, Zone.GetUtcOffset(midnight)).ToUnixTimeSeconds();
    }
}
