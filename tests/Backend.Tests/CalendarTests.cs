/*
 * Tests how the server divides time into days, weeks and months, and what depends on it:
 * notifications, refresh times, counted login days and rewards for absence. SetTime moves the
 * server to a given UTC time by changing its clock offset, so a test can jump forwards and
 * backwards without waiting. Tests that depend on local midnight choose the calendar's zone first
 * and log in afterwards. NotificationRecorder collects the notifications of a connected client in
 * the order of their arrival.
 */
using System.Globalization;
using Skirmish.Transport;

namespace Skirmish.Backend.Tests;

public sealed class CalendarTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly NotificationRecorder _recorder = new();

    private Calendar Calendar => _host.Server.Calendar;

    /// <summary>
    /// Times are in UTC, and those with an expected notification are one minute before local
    /// midnight: 14:59 is 23:59 in Tokyo. December 27 is a Sunday, so a week begins too, and
    /// January 31 is both a Sunday and the end of a month. In the last case it is 8:59 in the
    /// morning in Tokyo, so nothing begins.
    /// </summary>
    [Theory]
    [InlineData("UTC", "2026-12-23 23:59:00", "day")]
    [InlineData("Asia/Tokyo", "2026-12-23 14:59:00", "day")]
    [InlineData("America/New_York", "2026-12-24 04:59:00", "day")]
    [InlineData("UTC", "2026-12-27 23:59:00", "week day")]
    [InlineData("UTC", "2026-12-31 23:59:00", "month day")]
    [InlineData("Europe/Berlin", "2027-01-31 22:59:00", "month week day")]
    [InlineData("Asia/Tokyo", "2026-12-23 23:59:00", "")]
    public void Connected_players_are_notified_of_a_new_day_once(string zone, string time, string begins)
    {
        Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        SetTime(time);
        _host.LogIn("pip").Lobby.RegisterMsgCallback(_recorder);
        _host.Run(0.2);
        // The login itself must not cause a notification, or the later comparison would contain
        // too much.
        Assert.Empty(_recorder.Received);

        // 62 seconds after 23:59:00 it is two seconds past midnight.
        SetTime(time, secondsLater: 62);
        if (begins != "")
            _host.Run(() => _recorder.Received.Contains("day"));
        // Runs a little longer, so that a repeated notification would be noticed.
        _host.Run(0.2);
        Assert.Equal(begins, string.Join(' ', _recorder.Received));
    }

    /// <summary>
    /// 20:00 UTC is 5:00 on Thursday in Tokyo: 19 hours remain until midnight, and Monday begins
    /// three days after that. In Berlin it is 1:00 on a Sunday that lasts only 23 hours, so 22
    /// hours remain, and the new day is also the new week.
    /// </summary>
    [Theory]
    [InlineData("Asia/Tokyo", "2026-12-23 20:00:00", 19 * 3600, 3)]
    [InlineData("Europe/Berlin", "2027-03-28 00:00:00", 22 * 3600, 0)] // The clocks are put forward that night.
    public void Days_and_weeks_begin_at_midnight_of_the_servers_time_zone(string zone, string time, int secondsLeft, int daysLeft)
    {
        Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        SetTime(time);
        var login = _host.LogIn("pip").Account!;
        // The five seconds allow for the time that the login takes.
        Assert.InRange(login.RefreshTimeDaily - login.ServerTime, secondsLeft - 5, secondsLeft);
        Assert.Equal(daysLeft * 86400, login.RefreshTimeWeekly - login.RefreshTimeDaily);
    }

    /// <summary>
    /// Days with a login are counted, not the days between them, so two months of absence add just
    /// one. A clock that goes back a few hours keeps the day, but one that goes back ten years must
    /// not block the count.
    /// </summary>
    [Theory]
    [InlineData("2026-12-23 20:00:00", "2026-12-23 23:00:00", 1)]
    [InlineData("2026-12-23 20:00:00", "2026-12-24 01:00:00", 2)]
    [InlineData("2026-12-23 20:00:00", "2027-02-24 01:00:00", 2)]
    [InlineData("2026-12-24 01:00:00", "2026-12-23 23:00:00", 1)] // The time zone has changed to the west.
    [InlineData("2036-12-24 01:00:00", "2026-12-23 23:00:00", 2)] // The clock was wrong.
    public void A_second_login_does_not_start_another_day(string first, string second, uint days)
    {
        Calendar.Zone = TimeZoneInfo.Utc;
        SetTime(first);
        _host.LogIn("pip").Leave();
        SetTime(second);
        Assert.Equal(days, _host.LogIn("pip").Account!.LoginDays);
    }

    [Fact]
    public void Each_long_absence_is_rewarded()
    {
        const uint WelcomeBackGroup = 50, LoginTask = 1;
        // The same task is used each time, so its reward has to become available again after each
        // absence, but only once.
        for (var times = 0; times < 3; times++)
        {
            _host.LogIn("pip").Leave();
            _host.Server.ClockOffset += 20 * Calendar.SecondsPerDay;
            var pip = _host.LogIn("pip");
            Assert.Equal(Msg.RESULT.Success, Take().ErrCode);
            Assert.NotEqual(Msg.RESULT.Success, Take().ErrCode);

            Msg.CSRspBody Take() => _host.Request(pip, new Msg.CSReqGetActivityItemAward { Group = WelcomeBackGroup, Id = LoginTask });
        }
    }

    [Fact]
    public void A_temporarily_wrong_clock_blocks_nothing()
    {
        Calendar.Zone = TimeZoneInfo.Utc;
        // Ten years ahead. The actions below leave times in the account, the clan and the board
        // that lie in the future once the clock is right again.
        SetTime("2036-12-23 20:00:00");
        var pip = _host.LogIn("pip");
        Purse.Give(Pip, new Msg.Award { Type = Msg.ITEMTYPE.Crystal, Para = { 1, 5 } });
        // A new player meets only the lowest level limit.
        var clan = Clans.All(_host.Server).First(clan => clan.Corps.LevelLimit == 1);
        _host.Request(pip, new Msg.CSReqApplyCorps { Id = clan.Corps.Id });
        Assert.Equal(Msg.RESULT.Success, AskForCharm().ErrCode);
        pip.Leave();

        SetTime("2026-12-23 20:00:00");
        pip = _host.LogIn("pip");
        // One day after the correction, a charm can be requested again in spite of the request
        // dated 2036.
        SetTime("2026-12-24 20:00:00");
        Assert.Equal(Msg.RESULT.Success, AskForCharm().ErrCode);
        // The collected coins must be neither negative nor the yield of ten years.
        Assert.InRange(_host.Request(pip, new Msg.CSReqMoneyAccumulate()).MoneyAccumulate.Awards[0].Para[0], 1, 10_000);
        // The application was sent while the clock was wrong, and it still has to be answered.
        _host.Run(() => Clans.Of(_host.Server, "pip") != null);
        Assert.InRange(_host.Server.Store.Get<Noticeboard>("town").LastNeighbourNotice, 1, _host.Server.Now);

        Msg.CSRspBody AskForCharm() =>
            _host.Request(pip, new Msg.CSReqRequestCrystal { CrystalId = 1, Count = 2 });
    }

    [Fact]
    public void A_damaged_account_does_not_stop_the_new_day_for_others()
    {
        Calendar.Zone = TimeZoneInfo.Utc;
        SetTime("2026-12-23 23:59:00");
        _host.LogIn("pip");
        _host.LogIn("wick").Lobby.RegisterMsgCallback(_recorder);
        // Damages the account of the player who logged in first, while both are connected. The
        // other one must still receive the new day.
        Pip.Stat = null;
        _host.Server.Store.Commit();

        SetTime("2026-12-23 23:59:00", secondsLater: 62);
        _host.Run(() => _recorder.Received.Contains("day"));
    }

    public void Dispose() => _host.Dispose();

    private Msg.CSRspLogin Pip => _host.Server.Store.Get<Account>("pip").Login;

    /// <summary>
    /// Now already includes the current offset, so only the difference to the wanted time is added.
    /// If Now is 100 and the target is 160, the offset grows by 60; an earlier target makes it
    /// shrink.
    /// </summary>
    private void SetTime(string time, int secondsLater = 0)
    {
        var date = DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
        _host.Server.ClockOffset += date.ToUnixTimeSeconds() + secondsLater - _host.Server.Now;
    }

    /// <summary>
    /// Its methods are found through their attributes when the recorder is registered, so they have
    /// no callers here.
    /// </summary>
    private sealed class NotificationRecorder
    {
        public List<string> Received { get; } = [];

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassMonth)]
        private void OnMonth(CSTcpMsg msg) => Received.Add("month");

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassWeek)]
        private void OnWeek(CSTcpMsg msg) => Received.Add("week");

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassDay)]
        private void OnDay(CSTcpMsg msg) => Received.Add("day");
    }
}
