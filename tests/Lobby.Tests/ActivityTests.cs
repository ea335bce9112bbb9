using System.Globalization;
namespace Skirmish.Lobby.Tests;

/// <summary>Daily, weekly and monthly offers, as sent by the server.</summary>
public sealed class ActivityTests : LobbyTest
{
    private static readonly long InJune = DateTimeOffset.Parse("2026-06-10Z").ToUnixTimeSeconds();

    private static BattlePassportMgr Passport => BattlePassportMgr.Instance;

    [Theory]
    [InlineData(1, 0, 11, "1 11 0")]
    [InlineData(1, 0, 12, "2 0 0")]
    [InlineData(1, 5, 22, "3 1 0")]
    [InlineData(19, 40, 13, "20 0 5")]
    [InlineData(20, 3, 5, "20 0 8")]
    public void Medals_raise_the_passports_level_and_the_rest_can_be_spent(uint lv, uint medals, int medalsGained, string expected)
    {
        LoginWith(login => login.BattleStage = new() { Lvl = lv, Medal = medals });
        Assert.Equal(lv == 20 ? 20 : uint.Parse(expected.Split(' ')[0]), Passport.CanLvUpMaxLv((uint)medalsGained));
        Receive(new Msg.CSRspGetMailAward { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { medalsGained } } } });
        Assert.Equal(expected, $"{Passport.CurLv} {Passport.CurMedalCnt} {Passport.TradeMedal}");
    }

    [Fact]
    public void Consecutive_level_ups_of_the_passport_are_shown_as_one()
    {
        LoginWith(login => login.BattleStage = new() { Lvl = 1, Medal = 4 });
        foreach (var medalsGained in new[] { 10, 15 })
            Receive(new Msg.CSRspGetMailAward { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { medalsGained } } } });
        Assert.Equal((true, 1u, 4u), (Passport.IsBPLvChange, Passport.PreLv, Passport.PreMedalCnt));
    }

    /// <summary>The reply with the medals may arrive before the announcement, after it, or not at all.</summary>
    [Theory]
    [InlineData("announcement, show")]
    [InlineData("medals, announcement, show")]
    [InlineData("announcement, medals, show")]
    [InlineData("medals, show, announcement")]
    public void A_level_that_the_server_announces_is_reached_once(string events)
    {
        LoginWith(login => login.BattleStage = new() { Lvl = 1, Medal = 4 });
        foreach (var step in events.Split(", "))
        {
            if (step == "medals")
                Receive(new Msg.CSRspGetMailAward { Awards = { new Msg.Award { Type = Msg.ITEMTYPE.Medal, Para = { 11 } } } });
            else if (step == "announcement")
                Receive(new Msg.CSNtfUpgradeBattleStage { Lvl = 2, Medal = 3 });
            else
            {
                Assert.Equal((true, new BPLevelUp(1, 2)), (Passport.IsBPLvChange, Passport.LevelUp));
                Passport.IsBPLvChange = false;
                Passport.ApplyAnnouncedLevel();
            }
        }
        Assert.Equal((2u, 3u, false), (Passport.CurLv, Passport.CurMedalCnt, Passport.IsBPLvChange));
    }

    [Fact]
    public void The_golden_passport_unlocks_all_reached_levels()
    {
        LoginWith(login => login.BattleStage = new() { Lvl = 3, AwardLevels = { 1 } });
        Assert.Equal(2, Passport.GetLvAwardsCnt(bAll: true));
        Receive(new Msg.CSRspBuyBattleStageCard());
        Assert.Equal(5, Passport.GetLvAwardsCnt(bAll: true));
        Receive(new Msg.CSRspGetBattleStageLevelAward { Level = 2, IsCharge = true });
        Assert.Equal((4, eBPLvAwdsState.Got), (Passport.GetLvAwardsCnt(bAll: true), Passport.GetBPLvData(2)!.HonourAwdState));
    }

    [Fact]
    public void Battles_of_a_new_season_count_before_the_last_one_is_reviewed()
    {
        Receive(new Msg.CSNtfPvpStatus
        {
            Status = 1, Lvl = 5, Stat = new() { MMR = 40, CurSeason = 3, SeasonInfo = { [3] = new() { CompetitionCnt = 2 } } },
        });
        Receive(new Msg.CSRspRankSeasonEval { OldIndex = 2, NewIndex = 3, NewInitMMR = 40 });
        Assert.Equal(2u, Self.PlayerInfo.CurSeasonInfo!.RoundCnt);
    }

    /// <summary>The passport is reduced at New Year, and always with a coupon.</summary>
    [Theory]
    [InlineData("2026-12-23 23:59:59", false, 500, 0, "None")]
    [InlineData("2026-12-24 00:00:00", false, 500, 400, "CommonDiscount")]
    [InlineData("2027-01-06 23:59:59", true, 500, 300, "DiscountTicket")]
    [InlineData("2027-01-07 00:00:00", false, 500, 0, "None")]
    [InlineData("2027-01-07 00:00:00", true, 500, 300, "DiscountTicket")]
    public void The_golden_passport_is_sold_at_the_lowest_available_price(
        string time, bool hasCoupon, int normal, int reduced, string expectedState)
    {
        LoginWith(login =>
        {
            login.ServerTime = DateTimeOffset.Parse($"{time}Z", CultureInfo.InvariantCulture).ToUnixTimeSeconds();
            login.BattleStage = new() { Lvl = 1 };
            if (hasCoupon)
                login.Coupon.Add(new Msg.CSDTCoupon { Id = "4", EndTimes = { login.ServerTime + 60 } });
        });
        var state = Passport.GetDiscountState(true, out var price, out var reducedPrice);
        Assert.Equal((PriceOf(normal), PriceOf(reduced), expectedState), (price, reducedPrice, $"{state}"));
        Assert.Equal((uint)(reduced == 0 ? normal : reduced), Passport.UseChargeData!.Rmb);
        Assert.Equal(reduced != 0, Passport.GetDiscountEnd(isLuxury: false) != null);

        static uint PriceOf(int cents) => Util.GetPayShowPrice((uint)cents);
    }

    [Fact]
    public void A_claimed_task_fills_the_daily_and_weekly_chests()
    {
        var opened = new List<uint>();
        LoginWith(login => login.Task = new()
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
        Receive(new Msg.CSNtfTaskProgress { Id = 101, CurrTaskProgress = 3 });
        Assert.Equal(2, TaskMgr.Instance.ValidAwardCount);
        Receive(new Msg.CSRspGetTaskItemAward { Id = 101, Score = 40 });
        Assert.Equal([1u], opened);
        Assert.Equal((2, 40u), (TaskMgr.Instance.ValidAwardCount, TaskMgr.Instance.GetTaskBoxList(Msg.TASKBOXTYPE.Week)!.Score));
    }

    /// <summary>If the reply omits an activity, the server does not know it. Requesting it again would never end.</summary>
    [Fact]
    public void An_unknown_activity_is_requested_only_once()
    {
        var unknown = new Msg.CSDTActivityGroup { Md5Sum = "new", Items = { [1] = new() { Id = 1, Md5Sum = "new" } } };
        LoginWith(login => login.Activity = new() { Groups = { [777] = unknown } });
        Assert.Single(Requests.OfType<Msg.CSReqGetActivityData>());
        Receive(new Msg.CSRspGetActivityData());
        Assert.Single(Requests.OfType<Msg.CSReqGetActivityData>());
        Assert.DoesNotContain(ActivityMgr.Instance.GetAllDatas(), activity => activity.Id == 777);
    }

    [Fact]
    public void Activities_are_requested_again_if_the_reply_does_not_describe_any()
    {
        LoginWith(login => login.Activity = new() { Groups = { [777] = new() { Md5Sum = "new" } } });
        Receive(new Msg.CSHead { MsgId = Msg.CSMsgID.RspGetActivityData });
        Receive(new Msg.CSNtfActivityData { GroupId = 778, GroupMd5Sum = "new" });
        Assert.Equal([777u, 778u], Requests.OfType<Msg.CSReqGetActivityData>().Last().GroupIdList.Order());
    }

    [Theory]
    [InlineData(5, "3", "3 CanGet, 6 NotEnough, 7 NotEnough")]
    [InlineData(7, "", "8 NotEnough, 9 NotEnough, 10 NotEnough")]
    public void Claimed_login_rewards_are_no_longer_offered(uint days, string open, string rows)
    {
        LoginWith(login =>
        {
            login.LoginDays = days;
            login.LoginDaysAwardDayList.AddRange(open.Split(' ', StringSplitOptions.RemoveEmptyEntries).Select(uint.Parse));
        });
        var logins = ContinuedLoginMgr.Instance;
        var listed = Enumerable.Range(0, 3).Select(i => logins.GetCLDataByIdx(i)!.Days);
        Assert.Equal(rows, string.Join(", ", listed.Select(day => $"{day} {logins.GetCLDataState(day)}")));
    }

    [Fact]
    public void Only_a_task_in_a_free_slot_delays_the_next_one()
    {
        LoginWith(login => login.BattleStage = new() { LastRefreshTime = InJune - 60 });
        var remaining = Passport.NextRefrehsTaskRemainTime;
        Receive(new Msg.CSNtfNewBattleStageTask { Id = Passport.WeakTasks[0].Id });
        Assert.Equal(remaining, Passport.NextRefrehsTaskRemainTime);
        Receive(new Msg.CSNtfNewBattleStageTask { Id = Tables.PassportTasks.Datas.First(row => row.Index == 0).Id });
        Assert.Equal(remaining + 60, Passport.NextRefrehsTaskRemainTime);
    }

    private static void LoginWith(Action<Msg.CSRspLogin> with)
    {
        var login = Account();
        login.ServerTime = InJune;
        with(login);
        Login(login);
    }
}
