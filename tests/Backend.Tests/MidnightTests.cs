using System.Globalization;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>A client that stays connected over midnight must show the same as after a new login.</summary>
public sealed class MidnightTests : IDisposable
{
    private const int Day = 86400;

    // Long enough for the server to start the new day.
    private const int SecondsAfterMidnight = 5;

    private readonly TestHost _host = new();

    [Theory]
    [InlineData("2027-01-12 23:59:58")]
    [InlineData("2027-01-17 23:59:58")] // Sunday
    [InlineData("2027-01-31 23:59:58")] // Sunday, and the season's last evening
    public void A_client_that_is_connected_at_midnight_matches_the_server(string lastMoment)
    {
        var server = _host.Server;
        server.Calendar.Zone = TimeZoneInfo.Utc;
        SetTime(lastMoment, -4 * Day);
        using var pip = new DailyPlayer(_host, "pip");
        for (var day = 4; day >= 0; day--)
        {
            SetTime(lastMoment, -day * Day - 3600);
            pip.RestartClient();
            for (var battle = 0; battle < 3; battle++)
                pip.Fight(won: battle != 1, Msg.PVPMODE.ModeRank);
            if (day % 2 == 1)
                pip.ClaimAll();
            Compare(pip);
        }

        SetTime(lastMoment);
        pip.RestartClient();
        server.ClockOffset += SecondsAfterMidnight;
        _host.Run(SecondsAfterMidnight);
        Compare(pip);
        pip.Fight(won: true, Msg.PVPMODE.ModeRank);
        pip.ClaimAll();
        Assert.Empty(pip.ErrorMessages);
        Compare(pip);
    }

    public void Dispose() => _host.Dispose();

    private static void Compare(DailyPlayer pip)
    {
        var before = Describe(pip).ToList();
        pip.RestartClient();
        Assert.Equal(before, Describe(pip));
    }

    private static IEnumerable<string> Describe(DailyPlayer pip)
    {
        yield return pip.Belongings;

        var tasks = TaskMgr.Instance;
        foreach (var task in tasks.TaskList.OrderBy(task => task.Id))
            yield return $"Task {task.Id}: {task.CurProg} {task.IsGot}";
        foreach (var boxes in new[] { Msg.TASKBOXTYPE.Day, Msg.TASKBOXTYPE.Week }.Select(type => tasks.GetTaskBoxList(type)!))
            yield return $"Chests {boxes.Type}: {boxes.Score} {string.Join(' ', boxes.BoxList.Select(box => box.IsGot))}";

        var logins = ContinuedLoginMgr.Instance;
        yield return $"Logins: {logins.CLDays} {logins.CanGetAwardCnt}";
        yield return $"Week {logins.WLAIdx}, {logins.WLAStartDate} to {logins.WLAEndDate}: "
            + string.Join(' ', logins.WLAAwards.Select(day => day.State));
        yield return $"Month {logins.MLAIdx}, {logins.MLADays}: {string.Join(' ', logins.MLAAwards.Select(day => day.State))}";

        var passport = BattlePassportMgr.Instance;
        yield return $"Passport: {passport.CurLv} {passport.CurMedalCnt} {passport.TradeMedal} {passport.RefreshedCnt} {passport.EndDate}";
        yield return $"Pages: {string.Join(' ', passport.AllBPLvAwardDatas.Select(page => $"{page.BaseData.Id} {page.BaseAwdState}"))}";
        foreach (var task in passport.Tasks.Concat(passport.WeakTasks).OrderBy(task => task.Id))
            yield return $"Passport task {task.Id}: {task.CurProg} {task.IsGot}";

        yield return $"Stars: {AchievementMgr.Instance.CurStarCnt}";
        foreach (var activity in ActivityMgr.Instance.GetAllDatas().OrderBy(activity => activity.Id))
        {
            yield return $"{activity.Title}, {activity.ActiveTimeText}: "
                + string.Join(' ', activity.Tasks.Select(task => $"{task.ID} {task.CurProg} {task.State}"));
        }

        var self = SelfPlayerInfo.Instance.PlayerInfo;
        yield return $"League: {self.CurrentSeason} {self.DanLv} {self.MedalCount}";
        foreach (var type in Enum.GetValues<eDataCheckType>())
        {
            if (Badge.Of(type) is { } badge)
                yield return $"{type}: {badge.Count()} {badge.HasNews()}";
        }
    }

    private void SetTime(string time, int secondsLater = 0) => _host.Server.ClockOffset +=
        (long)(DateTime.Parse(time, CultureInfo.InvariantCulture) - _host.Server.Calendar.Now).TotalSeconds + secondsLater;
}
