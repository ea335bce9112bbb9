using System.Globalization;
using Skirmish.Transport;

namespace Skirmish.Home.Tests;

public sealed class CalendarTests : IDisposable
{
    private readonly House _house = new();
    private readonly Heard _heard = new();

    private Calendar Calendar => _house.Home.Calendar;

    [Theory]
    [InlineData("UTC", "2026-12-23 23:59:58", "day")]
    [InlineData("Asia/Tokyo", "2026-12-23 14:59:58", "day")]
    [InlineData("America/New_York", "2026-12-24 04:59:58", "day")]
    [InlineData("UTC", "2026-12-27 23:59:58", "week day")]
    [InlineData("UTC", "2026-12-31 23:59:58", "month day")]
    [InlineData("Europe/Berlin", "2027-01-31 22:59:58", "month week day")]
    [InlineData("Asia/Tokyo", "2026-12-23 23:59:58", "")]
    public void Whoever_is_here_at_midnight_hears_once_what_has_begun(string zone, string time, string begins)
    {
        Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        Turn(time);
        _house.Enter("pip").Lobby.RegisterMsgCallback(_heard);
        _house.Run(0.2);
        Assert.Empty(_heard.Words);

        Turn(time, after: 4);
        if (begins != "")
            _house.Run(() => _heard.Words.Contains("day"));
        _house.Run(0.2);
        Assert.Equal(begins, string.Join(' ', _heard.Words));
    }

    [Theory]
    [InlineData("Asia/Tokyo", "2026-12-23 20:00:00", 19 * 3600, 3)]
    [InlineData("Europe/Berlin", "2027-03-28 00:00:00", 22 * 3600, 0)] // The clocks are put forward that night.
    public void The_next_day_and_week_begin_at_midnight_of_the_house(string zone, string time, int secondsLeft, int daysLeft)
    {
        Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        Turn(time);
        var login = _house.Enter("pip").Account!;
        Assert.InRange(login.RefreshTimeDaily - login.ServerTime, secondsLeft - 5, secondsLeft);
        Assert.Equal(daysLeft * 86400, login.RefreshTimeWeekly - login.RefreshTimeDaily);
    }

    [Theory]
    [InlineData("2026-12-23 20:00:00", "2026-12-23 23:00:00", 1)]
    [InlineData("2026-12-23 20:00:00", "2026-12-24 01:00:00", 2)]
    [InlineData("2026-12-23 20:00:00", "2027-02-24 01:00:00", 2)]
    [InlineData("2026-12-24 01:00:00", "2026-12-23 23:00:00", 1)] // He has travelled west.
    [InlineData("2036-12-24 01:00:00", "2026-12-23 23:00:00", 2)] // The clock was wrong.
    public void A_day_begins_once_for_whoever_comes_twice(string first, string second, uint days)
    {
        Calendar.Zone = TimeZoneInfo.Utc;
        Turn(first);
        _house.Enter("pip").Leave();
        Turn(second);
        Assert.Equal(days, _house.Enter("pip").Account!.LoginDays);
    }

    public void Dispose() => _house.Dispose();

    private void Turn(string time, int after = 0)
    {
        var at = DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal);
        _house.Home.Ahead += at.ToUnixTimeSeconds() + after - _house.Home.Now;
    }

    private sealed class Heard
    {
        public List<string> Words { get; } = [];

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassMonth)]
        private void HearMonth(CSTcpMsg msg) => Words.Add("month");

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassWeek)]
        private void HearWeek(CSTcpMsg msg) => Words.Add("week");

        [CsTcpMsgCallback(Msg.CSMsgID.NtfPassDay)]
        private void HearDay(CSTcpMsg msg) => Words.Add("day");
    }
}
