using Skirmish.Lobby;

namespace Skirmish.Home.Tests;

/// <summary>Days, weeks and months end while people have something left to take.</summary>
public sealed class ClosingTests : IDisposable
{
    private const int Day = 86400;

    private readonly House _house = new();

    public ClosingTests() => _house.Home.Calendar.Zone = TimeZoneInfo.Utc;

    private Account Pip => _house.Home.Store.Get<Account>("pip");

    [Fact]
    public void Tasks_that_were_done_fill_the_chests_of_their_day_and_week_without_a_press()
    {
        Enter();
        foreach (var task in Pip.Login.Task.Tasks)
            task.CurrTaskProgress = (uint)Tables.Tasks.Datas.First(row => row.Id == task.Id).Cond.Para[0];
        var points = (uint)Pip.Login.Task.Tasks.Sum(task => Tables.Tasks.Datas.First(row => row.Id == task.Id).Score);
        ComeAgainAfter(days: 1);
        Assert.Equal(points, Pip.Login.Task.BoxList[(uint)Msg.TASKBOXTYPE.Week].Score);
        var chests = Tables.GetTaskBoxes(Msg.TASKBOXTYPE.Day).Where(box => box.Score <= points).Select(box => box.BoxId);
        var left = LeftAs("Yesterday's tasks").Where(award => award.Type == Msg.ITEMTYPE.Box);
        Assert.Equal(chests, left.Select(award => (uint)award.Para[0]));
    }

    [Fact]
    public void What_was_done_for_the_house_warming_fills_its_stages_also_when_all_of_it_closes()
    {
        Enter();
        ComeAgainAfter(days: 6);
        foreach (var (id, group) in Pip.Login.Activity.Groups.Where(group => group.Key is 21 or 22 or 23))
        {
            foreach (var item in group.Items.Values)
                item.Progress = (uint)Tables.Activities.Datas.First(row => row.Group == id && row.Id == item.Id).Cond.Para[0];
        }
        ComeAgainAfter(days: 20);
        Assert.Contains(LeftAs("From the fair"), award => award.Type == Msg.ITEMTYPE.Skin);
    }

    [Fact]
    public void Tasks_of_the_passport_turn_its_pages_before_the_month_is_over()
    {
        Enter();
        var passport = Pip.Login.BattleStage;
        passport.UnLocked = true;
        foreach (var task in passport.CommonTasks.Concat(passport.ChallengeTasks).Concat(passport.WeekTasks))
            task.CurrTaskProgress = 1_000_000;
        ComeAgainAfter(days: 31);
        Assert.True(LeftAs("Last month's passport").Count() > 10);
        Assert.Equal((1u, false), (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked));
    }

    [Fact]
    public void A_clock_that_was_a_month_ahead_for_an_hour_takes_no_passport_and_gives_nothing_twice()
    {
        Enter();
        (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked, Pip.Login.MonthLogin.LoginDays) = (15, true, 20);
        ComeAgainAfter(days: 31);
        ComeAgainAfter(days: -31);
        var letters = Pip.Mails.Count(mail => mail.Title == "Last month's passport");
        Assert.Equal((15u, true, 21u), (Pip.Login.BattleStage.Lvl, Pip.Login.BattleStage.UnLocked, Pip.Login.MonthLogin.LoginDays));
        ComeAgainAfter(days: 31);
        Assert.Equal((1u, letters), (Pip.Login.BattleStage.Lvl, Pip.Mails.Count(mail => mail.Title == "Last month's passport")));
    }

    [Fact]
    public void A_season_that_a_wrong_clock_has_ended_goes_on_where_it_was_and_is_worth_its_award_once()
    {
        using var pip = new Regular(_house, "pip");
        Pip.Login.Stat.MMR = 400;
        pip.Fight(won: true, Msg.PVPMODE.ModeRank);
        var (standing, coins) = (Pip.Login.Stat.Clone(), new List<long>());
        foreach (var days in new[] { 31, -31, 31 })
        {
            var before = Pip.Login.Base.Money;
            _house.Home.ClockOffset += days * Day;
            pip.ComeBack();
            coins.Add((long)Pip.Login.Base.Money - before);
            Assert.Equal(days < 0, standing.Equals(Pip.Login.Stat));
        }
        Assert.True(coins is [> 0, 0, 0], string.Join(' ', coins));
    }

    [Theory]
    [InlineData(0, false)]
    [InlineData(1, true)]
    [InlineData(-1, false)] // He has travelled west.
    [InlineData(40, true)]
    [InlineData(-40, true)]
    public void Game_and_house_agree_on_which_victory_is_the_first_of_a_day(int days, bool isFirst)
    {
        using var pip = new Regular(_house, "pip");
        pip.Fight(won: true);
        _house.Home.ClockOffset += days * Day;
        pip.ComeBack();
        Assert.Equal(isFirst, SelfPlayerInfo.Instance.FirstWin);
        var last = Pip.Login.LastFirstWinTime;
        _house.Run(seconds: 1.5);
        pip.Fight(won: true);
        Assert.Equal((isFirst, isFirst), (pip.LastBattle!.IsFirstWin, Pip.Login.LastFirstWinTime != last));
    }

    public void Dispose() => _house.Dispose();

    private IEnumerable<Msg.Award> LeftAs(string title) => Pip.Mails.Where(mail => mail.Title == title).SelectMany(mail => mail.Awards);

    private void Enter() => _house.Enter("pip").Leave();

    private void ComeAgainAfter(int days)
    {
        _house.Home.Store.Commit();
        _house.Home.ClockOffset += days * Day;
        Enter();
    }
}
