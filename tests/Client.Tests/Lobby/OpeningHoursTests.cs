namespace Skirmish.Client.Tests.Lobby;

public class OpeningHoursTests
{
    [Theory]
    [InlineData("00:00:00", "23:59:59", "00:00:00", true, "23:59:59")]
    [InlineData("10:00:00", "22:00:00", "10:00:00", false, "1.00:00:00")]
    [InlineData("10:00:00", "22:00:00", "10:00:01", true, "11:59:59")]
    [InlineData("10:00:00", "22:00:00", "22:00:00", false, "12:00:00")]
    [InlineData("20:00:00", "02:00:00", "01:00:00", true, "01:00:00")]
    [InlineData("20:00:00", "02:00:00", "23:00:00", true, "03:00:00")]
    [InlineData("20:00:00", "02:00:00", "03:00:00", false, "17:00:00")]
    [InlineData("12:00:00", "12:00:00", "12:30:00", false, "23:30:00")]
    public void Opening_hours_can_include_midnight(string from, string to, string now, bool isOpen, string untilChange)
    {
        var hours = new OpeningHours(Time(from), Time(to));
        Assert.Equal((isOpen, Time(untilChange)), (hours.IsOpen(Time(now)), hours.UntilChange(Time(now))));
    }

    private static TimeSpan Time(string text) => TimeSpan.Parse(text, System.Globalization.CultureInfo.InvariantCulture);
}
