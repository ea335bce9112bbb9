using Google.Protobuf;

namespace Skirmish.Lobby.Tests;

public class ClanTests : LobbyTest
{
    private static CorpsManager Clan => CorpsManager.Instance;

    /// <summary>The captain, the members with one "!" per rank, and the applicants.</summary>
    private static string Members =>
        $"{Clan.SelfCorpsInfo?.Captain}: {string.Join(' ', Clan.MemberList.Select(member => member.Id + new string('!', (int)member.Job)))}"
        + $" | {string.Join(' ', Clan.JoinReqList.Select(application => application.Id))}";

    [Fact]
    public void The_member_list_follows_the_server()
    {
        Receive(ClanWith("me", "pip", "dusty"));
        (IMessage Message, string Expected)[] steps =
        [
            (new Msg.CSNtfApplyCorps { Id = "ada" }, "me: me!! pip dusty | ada"),
            (new Msg.CSNtfApplyCorps { Id = "ada" }, "me: me!! pip dusty | ada"),
            (new Msg.CSNtfPlayerJoinCorps { Id = "ada", Join = true }, "me: me!! pip dusty ada | "),
            (new Msg.CSNtfGrantTitle { Id = "pip", Type = Msg.CORPSMEMBERTYPE.ViceCaptain }, "me: me!! pip! dusty ada | "),
            (new Msg.CSNtfGrantTitle { Id = "dusty", Type = Msg.CORPSMEMBERTYPE.Captain }, "dusty: me pip! dusty!! ada | "),
            (new Msg.CSNtfQuitCorps { Id = "nobody" }, "dusty: me pip! dusty!! ada | "),
            (new Msg.CSNtfCorpsKickOff { Id = "ada" }, "dusty: me pip! dusty!! | "),
            (new Msg.CSNtfReplaceCorpCaptain { NewCaptainId = "pip" }, "pip: me pip!! dusty | "),
            (new Msg.CSNtfCorpsKickOff { Id = "me" }, ":  | "),
            (new Msg.CSNtfJoinCorps(), ":  | "),
        ];
        foreach (var (message, expected) in steps)
        {
            Receive(message);
            Assert.Equal(expected, Members);
        }
        Assert.False(Clan.IsInCorps);
        Assert.Equal(Texts.Get("Corps_SelfKickOff"), Tips[^1]);
    }

    [Fact]
    public void A_rejected_applicant_can_apply_again()
    {
        Clan.ReqJoinCorps("7");
        Receive(new Msg.CSHead { MsgId = Msg.CSMsgID.RspApplyCorps });
        Assert.True(Clan.HasApplied("7"));
        Receive(new Msg.CSNtfPlayerJoinCorps { Id = "me" });
        Assert.Equal((false, Texts.Get("Corps_TurnedAway")), (Clan.HasApplied("7"), Tips[^1]));
    }

    [Theory]
    [InlineData("ada", 1)]
    [InlineData("", 0)]
    public void The_captain_is_told_if_an_applicant_has_joined_another_clan(string rejectedId, int tips)
    {
        Receive(ClanWith("me"));
        Clan.ReqCheckJoinCorps("ada", agree: true);
        Receive(new Msg.CSRspCheckJoinCorps { ApplyId = rejectedId });
        Assert.Equal(tips, Tips.Count);
    }

    [Fact]
    public void The_players_open_profile_shows_joining_and_leaving()
    {
        var card = new List<string>();
        void Record(PlayerInfo own) => card.Add(own.CorpsName);
        Self.PlayerInfo.ChangeCallback.Add(Record);
        Receive(ClanWith("pip", "me"));
        Receive(new Msg.CSNtfModifyCorpsData { Type = Msg.CORPSMODIFYTYPE.SetName, CorpsName = "Larks" });
        Receive(new Msg.CSNtfCorpsKickOff { Id = "me" });
        Self.PlayerInfo.ChangeCallback.Remove(Record);
        Assert.Equal(["Owls", "Larks", ""], card);
    }

    [Fact]
    public void Profiles_of_others_show_their_current_clan()
    {
        Receive(ClanWith("me", "pip"));
        Receive(new Msg.CSNtfPlayerJoinCorps { Id = "ada", Join = true });
        Receive(new Msg.CSNtfModifyCorpsData { Type = Msg.CORPSMODIFYTYPE.SetName, CorpsName = "Larks" });
        Assert.Equal("Larks", PlayerInfoManager.Instance.GetPlayerInfo("ada").CorpsName);
        Receive(new Msg.CSNtfCorpsKickOff { Id = "ada" });
        Assert.False(PlayerInfoManager.Instance.GetPlayerInfo("ada").IsInCorps);
    }

    [Fact]
    public void Members_without_permission_send_no_requests()
    {
        Receive(ClanWith("pip", "me"));
        var requestCount = Requests.Count;
        Clan.ReqKickOffPlayer("pip");
        Clan.ReqChangeJob("pip", Msg.CORPSMEMBERTYPE.Null);
        Clan.ReqCheckJoinCorps("ada", agree: true);
        Clan.ReqChangeName("Mine");
        Clan.ReqAddAttrPoint([1, 0, 0]);
        Clan.ReqSendRecruit("Come in!");
        Assert.Equal(requestCount, Requests.Count);
        Assert.Equal(Enumerable.Repeat(Texts.Get("Corps_NoPermission"), 6), Tips);
    }

    [Fact]
    public void Thread_is_earned_in_battles_and_spent_in_the_shop()
    {
        Receive(ClanWith("me", "pip"));
        Receive(new Msg.CSNtfPlayerCorpsContribute { AddContribute = 200, DayLimit = true });
        Receive(new Msg.CSNtfAddCorpsContribute { Id = "me", AddContribute = 200, Level = 2, Contribute = 5 });
        Assert.Equal((200, 200u, 200u, 2u), (Thread, Clan.SelfDayContribution, Clan.SelfInfo!.WeekContribution, Clan.SelfCorpsInfo!.Lvl));

        // The daily contribution is limited.
        Receive(new Msg.CSNtfAddCorpsContribute { Id = "pip", AddContribute = 2000, Level = 2, Contribute = 605 });
        Assert.Equal(Clan.SelfCorpsInfo.DayMaxContribution, Clan.CorpsDayContribution);

        var goods = Clan.ShopItems[0].Goods;
        Receive(new Msg.CSRspBuyCorpsGoods { Id = goods.Id });
        Assert.Equal((200 - goods.Contribute, true), (Thread, Clan.ShopItems[0].Bought));
        Receive(new Msg.CSNtfPassWeekBody { WeekIndex = 1 });
        Assert.DoesNotContain(Clan.ShopItems, item => item.Bought);
    }

    [Fact]
    public void Invalid_recruitment_posts_are_ignored_and_posting_has_a_cooldown()
    {
        Receive(ClanWith("me"));
        Assert.Equal(0, Clan.GetNextRecruitLeftTime());
        foreach (var text in new[] { "", "{", "[]", "null", "{\"CorpsId\":7}", "{\"Msg\":\"x\"}", "{\"CorpsId\":\"7\",\"Attrs\":null}" })
            Receive(new Msg.CSNtfWorldChat { Id = "pip", Type = Msg.WORLDCHAT_TYPE.Recruit, Content = text });
        Assert.Equal("7", Assert.Single(Clan.RecruitList).CorpsId);
        Receive(new Msg.CSNtfWorldChat
        {
            Id = "me", Type = Msg.WORLDCHAT_TYPE.Recruit, Content = new CorpsRecruitInfo { CorpsId = "1", Msg = "Hoot" }.Write(),
        });
        Assert.InRange(Clan.GetNextRecruitLeftTime(), 290, 300);
    }

    [Fact]
    public void A_deleted_clan_is_requested_once_and_does_not_block_others()
    {
        Assert.Null(Clan.GetOrSearchCorpsInfo("gone"));
        Assert.Null(Clan.GetOrSearchCorpsInfo("owls"));
        var changes = Clan.CorpsCacheUpdateCallback.RaiseCount;
        Receive(new Msg.CSRspCorpsInfo());
        Assert.Equal(changes + 1, Clan.CorpsCacheUpdateCallback.RaiseCount);

        Assert.Null(Clan.GetOrSearchCorpsInfo("gone"));
        Assert.Null(Clan.GetOrSearchCorpsInfo("owls"));
        Receive(new Msg.CSRspCorpsInfo { Corps = { new Msg.CSDTBaseCorps { Id = "owls", Name = "Owls" } } });
        Assert.Equal("Owls", Clan.GetOrSearchCorpsInfo("owls")?.Name);
        Assert.Equal(["gone", "owls"], Requests.OfType<Msg.CSReqCorpsInfo>().Select(request => request.IdOrName));
    }

    [Fact]
    public void A_clan_search_is_independent_of_requests_for_profiles()
    {
        var found = new List<string>();
        Clan.CorpsSearchCallback.Add(clans => found.AddRange(clans.Select(clan => clan.Id)));
        Assert.Null(Clan.GetOrSearchCorpsInfo("owls"));
        Clan.ReqSearchCorps("larks");
        foreach (var id in new[] { "owls", "larks" })
            Receive(new Msg.CSRspCorpsInfo { Corps = { new Msg.CSDTBaseCorps { Id = id } } });
        Assert.Equal(["larks"], found);
    }

    [Theory]
    [InlineData(0, 0, 1, 0)]
    [InlineData(9, 0, 1, 9)]
    [InlineData(10, 1, 2, 0)]
    [InlineData(17, 1, 2, 7)]
    [InlineData(60, 3, 0, 0)]
    [InlineData(75, 3, 0, 15)]
    public void Wins_fill_the_chests_one_after_the_other(uint wins, uint reached, uint next, uint counted)
    {
        Assert.Equal(reached, Tables.GetBoxDataByWinCnt(wins)?.Level ?? 0);
        Assert.Equal((next, counted), (Tables.GetNextBoxDataByWinCnt(wins, out var actual)?.Level ?? 0, actual));
    }

    private static long Thread => Self.GetAttrValue(PlayerAttrType.Contribution);

    private static Msg.CSNtfCorps ClanWith(params string[] members) => new()
    {
        Corps = new()
        {
            Id = "1", Name = "Owls", Level = 1, AttrList = { 0, 0, 0 },
            Members =
            {
                members.Select((id, i) =>
                    new Msg.CSDTCorpsMember { Id = id, Type = i == 0 ? Msg.CORPSMEMBERTYPE.Captain : Msg.CORPSMEMBERTYPE.Null }),
            },
        },
    };
}
