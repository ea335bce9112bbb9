using System.Globalization;
namespace Skirmish.Lobby.Tests;

/// <summary>What comes back day by day, as the server tells it.</summary>
public sealed class DaysTests : LobbyTest
{
    private static readonly long InJune = DateTimeOffset.Parse("2026-06-10Z").ToUnixTimeSeconds();

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    [Theory]
    [InlineData(1, 0, 11, "1 11 0")]
    [InlineData(1, 0, 12, "2 0 0")]
    [InlineData(1, 5, 22, "3 1 0")]
    [InlineData(19, 40, 13, "20 0 5")]
    [InlineData(20, 3, 5, "20 0 8")]
    public void Medals_turn_pages_of_the_passport_and_what_is_left_can_be_spent(uint lv, uint medals, int more, string then)
    {
        Enter(login => login.BattleStage = new() { Lvl = lv, Medal = medals });
        Assert.Equal(lv == 20 ? 20 : uint.Parse(then.Split(' ')[0]), Passport.CanLvUpMaxLv((uint)more));
        Say(new Msg.CSRspGetMailAward { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { more } } } });
        Assert.Equal(then, $"{Passport.CurLv} {Passport.CurMedalCnt} {Passport.TradeMedal}");
    }

    [Fact]
    public void What_was_turned_stays_news_while_medals_turn_the_next_page()
    {
        Enter(login => login.BattleStage = new() { Lvl = 1, Medal = 4 });
        foreach (var more in new[] { 10, 15 })
            Say(new Msg.CSRspGetMailAward { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { more } } } });
        Assert.Equal((true, 1u, 4u), (Passport.IsBPLvChange, Passport.PreLv, Passport.PreMedalCnt));
    }

    [Fact]
    public void The_golden_passport_opens_every_page_that_was_reached()
    {
        Enter(login => login.BattleStage = new() { Lvl = 3, AwardLevels = { 1 } });
        Assert.Equal(2, Passport.GetLvAwardsCnt(bAll: true));
        Say(new Msg.CSRspBuyBattleStageCard());
        Assert.Equal(5, Passport.GetLvAwardsCnt(bAll: true));
        Say(new Msg.CSRspGetBattleStageLevelAward { Level = 2, IsCharge = true });
        Assert.Equal((4, eBPLvAwdsState.Got), (Passport.GetLvAwardsCnt(bAll: true), Passport.GetBPLvData(2)!.HonourAwdState));
    }

    [Fact]
    public void What_was_played_in_a_new_season_counts_although_the_last_one_is_looked_back_on_later()
    {
        Say(new Msg.CSNtfPvpStatus { Lvl = 5, Stat = new() { MMR = 40, CurSeason = 3, SeasonInfo = { [3] = new() { CompetitionCnt = 2 } } } });
        Say(new Msg.CSRspRankSeasonEval { OldIndex = 2, NewIndex = 3, NewInitMMR = 40 });
        Assert.Equal(2u, Self.PlayerInfo.CurSeasonInfo!.RoundCnt);
    }

    /// <summary>At New Year it costs less for everybody, and always for owners of a coupon.</summary>
    [Theory]
    [InlineData("2026-12-23 23:59:59", false, 500, 0, "None")]
    [InlineData("2026-12-24 00:00:00", false, 500, 400, "CommonDiscount")]
    [InlineData("2027-01-06 23:59:59", true, 500, 300, "DiscountTicket")]
    [InlineData("2027-01-07 00:00:00", false, 500, 0, "None")]
    [InlineData("2027-01-07 00:00:00", true, 500, 300, "DiscountTicket")]
    public void The_golden_passport_costs_the_least_that_it_can_be_had_for(string time, bool hasCoupon, int usual, int reduced, string why)
    {
        Enter(login =>
        {
            login.ServerTime = DateTimeOffset.Parse($"{time}Z", CultureInfo.InvariantCulture).ToUnixTimeSeconds();
            login.BattleStage = new() { Lvl = 1 };
            if (hasCoupon)
                login.Coupon.Add(new Msg.CSDTCoupon { Id = "4", EndTimes = { login.ServerTime + 60 } });
        });
        var state = Passport.GetDiscountState(true, out var price, out var cheap);
        Assert.Equal((Shown(usual), Shown(reduced), why), (price, cheap, $"{state}"));
        Assert.Equal((uint)(reduced == 0 ? usual : reduced), Passport.UseChargeData!.Rmb);
        Assert.Equal(reduced != 0, Passport.GetDiscountEnd(isLuxury: false) != null);

        static uint Shown(int cents) => Util.GetPayShowPrice((uint)cents);
    }

    [Fact]
    public void A_task_that_was_taken_fills_the_chests_of_its_day_and_week()
    {
        var opened = new List<uint>();
        Enter(login => login.Task = new()
        {
            Tasks = { new Msg.CSDTTaskItem { Id = 101, CurrTaskProgress = 2 } },
            BoxList =
            {
                [1] = new() { Score = 30, Boxes = { new Msg.CSDTTaskBox(), new Msg.CSDTTaskBox() } },
                [2] = new() { Boxes = { new Msg.CSDTTaskBox() } },
            },
        });
        TaskMgr.Instance.TaskBoxStateChangeCallback.Add(opened.Add);
        Assert.Equal(1, TaskMgr.Instance.ValidAwardCount);
        Say(new Msg.CSNtfTaskProgress { Id = 101, CurrTaskProgress = 3 });
        Assert.Equal(2, TaskMgr.Instance.ValidAwardCount);
        Say(new Msg.CSRspGetTaskItemAward { Id = 101, Score = 40 });
        Assert.Equal([1u], opened);
        Assert.Equal((2, 40u), (TaskMgr.Instance.ValidAwardCount, TaskMgr.Instance.GetTaskBoxList(Msg.TASKBOXTYPE.Week)!.Score));
    }

    /// <summary>What the server leaves out of its answer it doesn't know either: asking again would never end.</summary>
    [Fact]
    public void An_activity_that_nobody_can_describe_is_asked_for_once()
    {
        var unknown = new Msg.CSDTActivityGroup { Md5Sum = "new", Items = { [1] = new() { Id = 1, Md5Sum = "new" } } };
        Enter(login => login.Activity = new() { Groups = { [777] = unknown } });
        Assert.Single(Asked.OfType<Msg.CSReqGetActivityData>());
        Say(new Msg.CSRspGetActivityData());
        Assert.Single(Asked.OfType<Msg.CSReqGetActivityData>());
        Assert.DoesNotContain(ActivityMgr.Instance.GetAllDatas(), activity => activity.Id == 777);
    }

    [Theory]
    [InlineData(5, "3", "3 CanGet, 6 NotEnough, 7 NotEnough")]
    [InlineData(7, "", "8 NotEnough, 9 NotEnough, 10 NotEnough")]
    public void Awards_for_coming_by_that_were_taken_earlier_are_gone(uint days, string open, string rows)
    {
        Enter(login =>
        {
            login.LoginDays = days;
            login.LoginDaysAwardDayList.AddRange(open.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(uint.Parse));
        });
        var logins = ContinuedLoginMgr.Instance;
        var listed = Enumerable.Range(0, 3).Select(i => logins.GetCLDataByIdx(i)!.Days);
        Assert.Equal(rows, string.Join(", ", listed.Select(day => $"{day} {logins.GetCLDataState(day)}")));
    }

    [Fact]
    public void Only_a_task_that_takes_a_free_place_puts_off_the_next_one()
    {
        Enter(login => login.BattleStage = new() { LastRefreshTime = InJune - 60 });
        var left = Passport.NextRefrehsTaskRemainTime;
        Say(new Msg.CSNtfNewBattleStageTask { Id = Passport.WeakTasks[0].Id });
        Assert.Equal(left, Passport.NextRefrehsTaskRemainTime);
        Say(new Msg.CSNtfNewBattleStageTask { Id = Tables.PassportTasks.Datas.First(row => row.Index == 0).Id });
        Assert.Equal(left + 60, Passport.NextRefrehsTaskRemainTime);
    }

    private static void Enter(Action<Msg.CSRspLogin> with)
    {
        var login = Account();
        login.ServerTime = InJune;
        with(login);
        SignIn(login);
    }
}
