using System.Globalization;
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Simulates a year of a player who returns every day. No reward may be lost or granted twice.</summary>
public sealed class LongTermTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestHost _host = new();

    [Theory]
    [InlineData("UTC", "2026-12-23 20:00")]
    [InlineData("Pacific/Auckland", "2027-02-27 23:30")]
    public void A_player_who_returns_every_day_for_a_year_loses_nothing(string zone, string firstEvening)
    {
        var server = _host.Server;
        server.Calendar.Zone = TimeZoneInfo.FindSystemTimeZoneById(zone);
        server.ClockOffset += (long)(DateTime.Parse(firstEvening, CultureInfo.InvariantCulture) - server.Calendar.Now).TotalSeconds;
        using var pip = new DailyPlayer(_host, "pip");
        var (seasons, mails, rows) = (new HashSet<uint>(), 0, Tables.LoginDayAwards.Datas.Count(row => row.Days <= 366));

        for (var day = 1; day <= 366; day++)
        {
            Assert.Equal((uint)day, ContinuedLoginMgr.Instance.CLDays);
            Assert.Equal(7, TaskMgr.Instance.TaskList.Count);
            Assert.Equal(20, BattlePassportMgr.Instance.AllBPLvAwardDatas.Count);
            Assert.NotEmpty(ActivityMgr.Instance.GetActivityDatas(Msg.ACTIVITYTYPE.Common, (int)eActivityTabType.General));
            if (seasons.Add(pip.Account.Login.Stat.CurSeason))
                Assert.Equal(1u, BattlePassportMgr.Instance.CurLv);

            for (var battle = 0; battle < 4; battle++)
                pip.Fight(won: battle % 2 == 0);

            // Sometimes the player claims nothing. The rewards then arrive by mail.
            var claimsNothing = day % 10 == 0;
            if (!claimsNothing)
                ClaimAllTwice(pip);
            var unclaimedCount = TaskMgr.Instance.ValidAwardCount;
            Assert.Equal(claimsNothing, unclaimedCount > 0);

            var passport = pip.Account.Login.BattleStage;
            Assert.Equal((passport.Lvl, passport.Medal), (BattlePassportMgr.Instance.CurLv, BattlePassportMgr.Instance.CurMedalCnt));

            server.ClockOffset += Day;
            _host.Run(0.2);
            passport = pip.Account.Login.BattleStage;
            Assert.Equal((passport.Lvl, passport.Medal), (BattlePassportMgr.Instance.CurLv, BattlePassportMgr.Instance.CurMedalCnt));
            if (day % 7 != 0)
            {
                var belongings = pip.Belongings;
                pip.RestartClient();
                Assert.Equal(belongings, pip.Belongings);
            }
            Assert.Equal(claimsNothing, pip.Account.Mails.Count(mail => mail.Title == "Yesterday's tasks") > mails);
            mails = pip.Account.Mails.Count(mail => mail.Title == "Yesterday's tasks");
        }

        Assert.Equal(13, seasons.Count);
        Assert.Equal(36, mails);
        pip.ClaimAll();
        Assert.Empty(pip.Account.Login.LoginDaysAwardDayList);
        Assert.Equal(rows, Tables.LoginDayAwards.Datas.Count - ContinuedLoginMgr.Instance.CLCount);
        Assert.Equal(0, AchievementMgr.Instance.GetAwardCnt(onlyAchi: false));
    }

    [Fact]
    public void The_first_day_grants_a_fighter_and_each_day_of_two_weeks_something_new()
    {
        using var pip = new DailyPlayer(_host, "pip");
        for (var day = 1; day <= 14; day++)
        {
            var before = pip.NewItems.Count();
            for (var battle = 0; battle < 3; battle++)
                pip.Fight(won: battle == 0);
            pip.ClaimAll();
            Assert.True(pip.NewItems.Count() > before, $"Day {day}");
            Assert.Contains(pip.NewItems, award => award.Type == Msg.ITEMTYPE.Role);
            _host.Server.ClockOffset += Day;
            pip.RestartClient();
        }
    }

    /// <summary>With the golden passport, which is free on a built-in server. After three months its seasons repeat.</summary>
    [Fact]
    public void No_owned_item_is_granted_again_for_three_months()
    {
        using var pip = new DailyPlayer(_host, "pip");
        var passport = BattlePassportMgr.Instance;
        for (var day = 1; day <= 90; day++)
        {
            for (var battle = 0; battle < 4; battle++)
                pip.Fight(won: battle % 2 == 0);
            pip.ClaimAll();
            pip.Account.Login.BattleStage.UnLocked = true;
            foreach (var page in passport.AllBPLvAwardDatas.Where(page => page.HonourAwdState == eBPLvAwdsState.CanGet).ToList())
                pip.RunAndWait(() => passport.ReqGetBPLvAward(page.Lv, isHonour: true));
            Assert.DoesNotContain(pip.ReceivedAwards, Util.IsOwned);
            _host.Server.ClockOffset += Day;
            pip.RestartClient();
        }
    }

    public void Dispose() => _host.Dispose();

    private static void ClaimAllTwice(DailyPlayer pip)
    {
        pip.ClaimAll();
        Assert.Empty(pip.ErrorMessages);

        var (belongings, tasks) = (pip.Belongings, TaskMgr.Instance);
        pip.RunAndWait(() => tasks.ReqFinishTask(tasks.TaskList.First(task => task.IsGot).Id));
        pip.RunAndWait(() => tasks.ReqGetBoxAward(Msg.TASKBOXTYPE.Day, 0));
        pip.RunAndWait(() => ContinuedLoginMgr.Instance.ReqGetWLAAward());
        pip.RunAndWait(() => ContinuedLoginMgr.Instance.ReqGetMLAAward());
        pip.RunAndWait(() => BattlePassportMgr.Instance.ReqGetBPLvAward(1, isHonour: false));
        Assert.Equal((belongings, 5), (pip.Belongings, pip.ErrorMessages.Count));
        pip.ErrorMessages.Clear();
    }
}
