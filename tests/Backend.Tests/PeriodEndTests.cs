/*
 * Checks what a login does when a day, week, month or season has ended since the last one, or when
 * the clock was set back. Most tests edit the stored account directly, then LogInAfter commits the
 * store, shifts the clock by whole days and logs in again. Rewards that were granted late are
 * found by the title of their mail. The tests that need battles or the client's view use a
 * DailyPlayer instead.
 */
using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Days, weeks and months that end while players still have unclaimed rewards.</summary>
public sealed class PeriodEndTests : IDisposable
{
    private const int Day = 86400;

    private readonly TestHost _host = new();

    public PeriodEndTests() => _host.Server.Calendar.Zone = TimeZoneInfo.Utc;

    /// <summary>
    /// Looked up at each use, so checks after a login read the account as the store has it then.
    /// </summary>
    private Account Pip => _host.Server.Store.Get<Account>("pip");

    [Fact]
    public void Unclaimed_tasks_are_granted_at_the_end_of_their_day_and_week()
    {
        LogIn();
        // Raises each task to the target in its table row without claiming it, so the next login
        // has to settle it.
        foreach (var task in Pip.Login.Task.Tasks)
            task.CurrTaskProgress = (uint)Tables.Tasks.Datas.First(row => row.Id == task.Id).Cond.Para[0];
        var points = (uint)Pip.Login.Task.Tasks.Sum(task => Tables.Tasks.Datas.First(row => row.Id == task.Id).Score);
        LogInAfter(days: 1);
        Assert.Equal(points, Pip.Login.Task.BoxList[(uint)Msg.TASKBOXTYPE.Week].Score);
        // Chests whose threshold the points reach, in table order. The mail must contain them in
        // the same order, as sequences are compared.
        var chests = Tables.GetTaskBoxes(Msg.TASKBOXTYPE.Day).Where(box => box.Score <= points).Select(box => box.BoxId);
        var mailedChests = AwardsInMail("Yesterday's tasks").Where(award => award.Type == Msg.ITEMTYPE.Box);
        Assert.Equal(chests, mailedChests.Select(award => (uint)award.Para[0]));
    }

    [Fact]
    public void Completed_tasks_of_the_house_warming_count_for_its_stages_when_it_ends()
    {
        LogIn();
        LogInAfter(days: 6);
        foreach (var (id, group) in Pip.Login.Activity.Groups.Where(group => group.Key is 21 or 22 or 23))
        {
            // A row is found by group and id together.
            foreach (var item in group.Items.Values)
                item.Progress = (uint)Tables.Activities.Datas.First(row => row.Group == id && row.Id == item.Id).Cond.Para[0];
        }
        LogInAfter(days: 20);
        Assert.Contains(AwardsInMail("From the fair"), award => award.Type == Msg.ITEMTYPE.Skin);
    }

    [Fact]
    public void Unclaimed_tasks_of_the_passport_count_before_its_month_ends()
    {
        LogIn();
        var passport = Pip.Login.BattleStage;
        passport.UnLocked = true;
        // Progress is set but nothing is claimed, so these tasks must be counted at the month's
        // end, before the passport starts again at level 1.
        foreach (var task in passport.CommonTasks.Concat(passport.ChallengeTasks).Concat(passport.WeekTasks))
            task.CurrTaskProgress = 1_000_000;
        LogInAfter(days: 31);
        Assert.True(AwardsInMail("Last month's passport").Count() > 10);
        Assert.Equal((1u, false), (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked));
    }

    [Fact]
    public void A_clock_that_is_temporarily_a_month_ahead_keeps_the_passport_and_grants_nothing_twice()
    {
        LogIn();
        (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked, Pip.Login.MonthLogin.LoginDays) = (15, true, 20);
        LogInAfter(days: 31);
        LogInAfter(days: -31);
        var mailCount = Pip.Mails.Count(mail => mail.Title == "Last month's passport");
        // Going back restores the level and the unlocked state. The login days are 21, one more
        // than the 20 set above.
        Assert.Equal((15u, true, 21u), (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked, Pip.Login.MonthLogin.LoginDays));
        LogInAfter(days: 31);
        // The second crossing starts a new passport again but must not add another mail.
        Assert.Equal((1u, mailCount), (Pip.Login.BattleStage.Lvl, Pip.Mails.Count(mail => mail.Title == "Last month's passport")));
    }

    [Fact]
    public void A_season_that_ended_by_a_wrong_clock_continues_and_grants_its_award_once()
    {
        using var pip = new DailyPlayer(_host, "pip");
        Pip.Login.Stat.MMR = 400;
        pip.Fight(won: true, Msg.PVPMODE.ModeRank);
        // The clone is needed because the statistics object may change with later logins.
        var (stat, coins) = (Pip.Login.Stat.Clone(), new List<long>());
        foreach (var days in new[] { 31, -31, 31 })
        {
            var before = Pip.Login.Base.Money;
            _host.Server.ClockOffset += days * Day;
            pip.RestartClient();
            coins.Add((long)Pip.Login.Base.Money - before);
            // Forward, back, forward: the statistics differ from the copy after each new season,
            // and equal it again when the old season continues.
            Assert.Equal(days < 0, stat.Equals(Pip.Login.Stat));
        }
        // Only the first end of the season pays. Going back takes no coins away, and ending the
        // season again adds none.
        Assert.True(coins is [> 0, 0, 0], string.Join(' ', coins));
    }

    /// <summary>
    /// One day back brings no new first win but 40 days back does, so the rule is not simply that
    /// the date must be later.
    /// </summary>
    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(-1, false)] // The time zone has changed to the west.
    [InlineData(40, true)]
    [InlineData(-40, true)]
    public void Client_and_server_agree_on_the_first_win_of_a_day(int days, bool isFirst)
    {
        using var pip = new DailyPlayer(_host, "pip");
        pip.Fight(won: true);
        _host.Server.ClockOffset += days * Day;
        pip.RestartClient();
        Assert.Equal(isFirst, SelfPlayerInfo.Instance.FirstWin);
        var last = Pip.Login.LastFirstWinTime;
        // The server clock counts whole seconds. Waiting longer than one makes a first-win time
        // that was written again differ from the last one, even when no day has passed.
        _host.Run(seconds: 1.5);
        pip.Fight(won: true);
        Assert.Equal((isFirst, isFirst), (pip.LastBattle!.IsFirstWin, Pip.Login.LastFirstWinTime != last));
    }

    public void Dispose() => _host.Dispose();

    private IEnumerable<Msg.Award> AwardsInMail(string title) =>
        Pip.Mails.Where(mail => mail.Title == title).SelectMany(mail => mail.Awards);

    /// <summary>
    /// Leaves at once, so the next call is a new login.
    /// </summary>
    private void LogIn() => _host.LogIn("pip").Leave();

    private void LogInAfter(int days)
    {
        // Stores the test's direct edits before the clock moves. The number of days may be
        // negative.
        _host.Server.Store.Commit();
        _host.Server.ClockOffset += days * Day;
        LogIn();
    }
}
