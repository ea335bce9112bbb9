namespace Skirmish.Lobby.Tests;

public class AccountTests : LobbyTest
{
    [Fact]
    public void Read_markers_are_stored_per_account()
    {
        AccountProfile.SetProfileString("letter", "Dear = all,\nhello");
        AccountProfile.SetProfileLong("time", -5);
        AccountProfile.AddRedPoint("Function_3");
        AccountProfile.HandleRedPoint("Function_1");
        Self.HasLeftBattle = true;
        Login(Account("other"));
        Assert.False(Self.HasLeftBattle);
        Assert.Equal(("", RedPointState.None),
            (AccountProfile.GetProfileString("letter", ""), AccountProfile.GetRedPointState("Function_3")));
        Assert.False(AccountProfile.CheckRedPoint("Function_"));

        Login(Account());
        Assert.Equal("Dear = all,\nhello", AccountProfile.GetProfileString("letter", ""));
        Assert.Equal((-5, 7), (AccountProfile.GetProfileLong("time", 0), AccountProfile.GetProfileInt("letter", 7)));
        Assert.True(AccountProfile.CheckRedPoint("Function_"));
        AccountProfile.HandleRedPoint("Function_3");
        Assert.False(AccountProfile.CheckRedPoint("Function_"));
    }

    [Fact]
    public void A_login_channel_is_linked_in_three_attempts_and_a_failure_is_reported_once()
    {
        Self.ReqBindAccount(Msg.CHANELTYPE.Pelca, new Dictionary<string, string>(), 3);
        for (var i = 0; i < 4; i++)
            TimeOut();
        Assert.Equal(3, Requests.OfType<Msg.CSReqBindAccount>().Count());
        Assert.Equal([Texts.Get("NetworkRequestTimeOut")], Tips);
    }

    /// <summary>The account's midnight plus five seconds, in a time zone two hours ahead.</summary>
    [Fact]
    public void All_times_use_the_servers_clock()
    {
        const long midnight = 1_800_050_400;
        var account = Account();
        (account.ServerTime, account.LocalDistanceToUTC, account.RefreshTimeDaily) = (midnight + 5, 7200, 7200);
        (account.LastFirstWinTime, account.Ticket) = (midnight - 1, new() { IsGetTodayTicket = true });
        Login(account);
        Clock.Advance(1.5);
        Assert.Equal((midnight + 6, 5), (ServerClock.Instance.GetSvrTime(), ServerClock.Instance.GetSvrPassTime(midnight)));
        Assert.Equal(new DateTime(2027, 1, 16, 0, 0, 6, 500), ServerClock.Instance.GetSvrDateTime());
        var secondOfDay = ServerClock.Instance.GetSvrTime() % 86_400;
        Assert.Equal((secondOfDay <= 7200 ? 7200 : 93_600) - secondOfDay, ServerClock.Instance.DailyRefreshLeftSec);
        Assert.Equal((true, false), (Self.FirstWin, Self.HasFreeChallengeTicket));
        Assert.Equal("Friday 23:50", ServerClock.Instance.GetShortTimeString(midnight - 600));
        Assert.Equal("23:50", ServerClock.Instance.GetTimeString(midnight - 600));

        Receive(new Msg.CSNtfPassDayBody { FirstWinTime = midnight + 1 });
        Assert.Equal((false, true), (Self.FirstWin, Self.HasFreeChallengeTicket));
    }

    /// <summary>The notification of a new day arrives while the client's clock still shows the old one.</summary>
    [Fact]
    public void The_bonus_for_the_first_win_is_available_again_at_midnight()
    {
        // The screens use some managers before the lobby starts.
        LobbyHost.Stop();
        _ = Self;
        LobbyHost.Start();
        var account = Account();
        (account.ServerTime, account.LastFirstWinTime) = (ServerClock.Day - 1, ServerClock.Day / 2);
        Login(account);
        Assert.False(Self.FirstWin);

        Receive(new Msg.CSNtfPassDayBody { FirstWinTime = account.LastFirstWinTime });
        Assert.True(Self.FirstWin);
    }

    [Fact]
    public void Free_diamonds_are_spent_before_bought_ones()
    {
        var account = Account();
        (account.Base.Diamond, account.FreeDiamond, account.NextGetDiamondCountTime) = (130, 30, account.ServerTime);
        Login(account);
        Receive(new Msg.CSRspBuyGoods { Consumes = { new Msg.Consume { Type = Msg.ITEMTYPE.Diamond, Para = { 50 } } } });
        Assert.Equal((0, 80, 80), (Self.Diamond.FreeCount, Self.Diamond.LimitCount, Self.GetAttrValue(PlayerAttrType.Diamond)));

        Self.TryUpdateDiamond();
        Assert.Empty(Requests);
        Clock.Advance(3);
        Self.TryUpdateDiamond();
        Receive(new Msg.CSRspGetDiamondCount { Count = 200, FreeCount = 5, NextGetDiamondCountTime = account.ServerTime });
        Assert.Equal((5, 200), (Self.Diamond.FreeCount, Self.GetAttrValue(PlayerAttrType.Diamond)));

        // A reply without a count ends the requests, which would otherwise be repeated in every frame.
        Self.TryUpdateDiamond();
        Receive(new Msg.CSHead { MsgId = Msg.CSMsgID.RspGetDiamondCount });
        Self.TryUpdateDiamond();
        Assert.Equal(2, Requests.Count);
    }

    [Theory]
    [InlineData(" Old  Ladle ", "OldLadle", null)]
    [InlineData("1234567890", "1234567890", "UserNameAllDigit")]
    [InlineData("  ", "", "UserNameEmpty")]
    [InlineData("ab\u4e00\u4e00\u4e00\u4e00\u4e00\u4e00\u4e00\u4e00", "ab\u4e00\u4e00\u4e00\u4e00\u4e00\u4e00\u4e00", null)]
    [InlineData("tea\u2615cup", "teacup", null)]
    public void Names_are_truncated_to_the_maximum_length(string written, string name, string? error)
    {
        Assert.Equal(name, SelfPlayerInfo.MakeUserNameLegal(written));
        Assert.Equal(error, SelfPlayerInfo.CheckUserNameError(name));
    }

    [Fact]
    public void A_lent_portrait_is_removed_when_it_expires()
    {
        var account = Account();
        account.Base.HeadPic = 6;
        account.HeadPicList.Add(new Dictionary<uint, long> { [6] = account.ServerTime + 2, [3] = 0 });
        Login(account);
        Assert.Equal([6, 3], Self.HasIds);

        // The shop still sells a portrait that is only lent.
        Assert.Equal([3u], Self.HasIds.Where(id => ItemStorage.OwnsPermanently(new() { Type = Msg.ITEMTYPE.HeadPic, Para = { (int)id } })));
        Wait(1);
        Assert.Equal(6u, Self.PlayerInfo.PortraitId);
        Wait(2);
        Assert.Equal(3u, Self.PlayerInfo.PortraitId);
        Assert.Equal([3u], Self.HasIds);
    }

    [Fact]
    public void The_frame_of_a_vip_player_matches_their_level()
    {
        var account = Account();
        (account.Vip, account.Base.HeadPicFrame) = (new() { Lvl = 3 }, 10_001);
        Login(account);
        Assert.Equal(10_003u, Self.PlayerInfo.PictureFrameId);
        Receive(new Msg.CSNtfVipLevel { Level = 4, HeadPicFrame = PlayerInfo.VipFrame });
        Assert.Equal((true, 10_004u), (Self.HasPictureFrame(10_004), Self.PlayerInfo.PictureFrameId));
        Self.ChangePicFrameReq(10_004);
        Receive(new Msg.CSRspHeadPicFrameSet { Id = ((Msg.CSReqHeadPicFrameSet)Requests[^1]).Id });
        Assert.Equal(10_004u, Self.PlayerInfo.PictureFrameId);
    }

    [Fact]
    public void The_gold_mine_fills_up_to_its_limit()
    {
        var account = Account();
        account.MoneyAccumulate = new() { StartTime = account.ServerTime - 7201, Cup = 1, VipLvl = 2 };
        Login(account);
        Assert.Equal((7200, 48, 20, false), (Self.GetGMWorkTime(), Self.GetCurGMGoldCnt(), Self.GMHourCnt, Self.IsGMFree()));
        Clock.Advance(100_000);
        Assert.Equal((SelfPlayerInfo.GMMaxTime, true), (Self.GetGMWorkTime(), Self.IsGMFree()));
        Receive(new Msg.CSRspMoneyAccumulate());
        Assert.Equal(0, Self.GetCurGMGoldCnt());
    }

    [Fact]
    public void Each_feature_that_a_level_unlocks_is_announced_once()
    {
        var newcomer = Account();
        newcomer.Base.Lvl = 1;
        Login(newcomer);
        var opened = new List<UnlockFunction>();
        UnlockManager.Instance.FunctionUnlockCallback.Add(opened.Add);
        Assert.False(UnlockManager.Instance.CheckUnlocked(UnlockFunction.RankingMatch));
        Receive(new Msg.CSNtfPvpStatus { Status = 1, Lvl = 9 });
        Wait(0);
        Assert.Equal([UnlockFunction.RankingMatch], opened);
        Assert.Equal(RedPointState.New, AccountProfile.GetRedPointState("Function_4"));
        Login(Account());
        Wait(0);
        Assert.Single(opened);
    }

    [Theory]
    [InlineData(0, 1, "0/100")]
    [InlineData(99, 1, "99/100")]
    [InlineData(100, 2, "0/150")]
    [InlineData(9999, 8, "9999")]
    public void Each_score_has_a_rank(uint score, uint dan, string progress)
    {
        Assert.Equal(dan, DanDataMgr.Instance.GetDanLvlByScore(score));
        Assert.Equal(progress, DanDataMgr.Instance.GetMetalProgressString(score));
    }

    private static void Wait(double seconds)
    {
        for (var time = 0.0; time <= seconds; time += 0.25)
        {
            Clock.Advance(0.25);
            Scheduler.Instance.UpdateFrame();
        }
    }
}
