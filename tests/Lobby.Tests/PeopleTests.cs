namespace Skirmish.Lobby.Tests;

public class PeopleTests : LobbyTest
{
    private Msg.CSReqPlayersBaseInfo[] Questions => [.. Asked.OfType<Msg.CSReqPlayersBaseInfo>()];

    private static PlayerInfoManager Cards => PlayerInfoManager.Instance;

    [Fact]
    public void Cards_are_asked_for_many_at_a_time_and_again_if_somebody_was_left_out()
    {
        string[] people = [.. Enumerable.Range(0, 40).Select(i => $"p{i}")];
        foreach (var id in people.Append("AI_7").Append("p3"))
            Cards.GetPlayerInfo(id);
        Pass(0.1);
        var first = Assert.Single(Questions);
        Assert.Equal(people[..30], first.Ids);

        Say(new Msg.CSRspPlayersBaseInfo { Info = { first.Ids.Skip(1).Select(id => new Msg.CSDTPlayerBaseInfo { Id = id, UsrName = id, Cup = 3 }) } });
        Assert.Equal(("p5", 3u), (Cards.GetPlayerInfo("p5").UserName, Cards.GetPlayerInfo("p5").DanLv));
        Pass(0.1);
        Assert.Equal(["p0", .. people[30..]], Questions[1].Ids);
        Wait();
        Pass(10);
        Assert.Equal(2, Questions.Length);
    }

    [Fact]
    public void Whoever_is_known_for_long_may_have_changed_and_is_asked_about_again()
    {
        Say(new Msg.CSRspPlayersBaseInfo { Info = { new Msg.CSDTPlayerBaseInfo { Id = "pip", UsrName = "Pip" } } });
        foreach (var (seconds, questions) in new[] { (590, 0), (20, 1) })
        {
            Pass(seconds);
            Cards.GetPlayerInfo("pip");
            Pass(0.1);
            Assert.Equal(questions, Questions.Length);
        }
    }

    [Fact]
    public void Whose_card_got_lost_with_the_link_is_asked_about_again_when_somebody_looks()
    {
        Cards.GetPlayerInfo("pip");
        Pass(0.1);
        Wait();
        Pass(20);
        Cards.GetPlayerInfo("pip");
        Pass(0.1);
        Assert.Equal(2, Questions.Length);
    }

    [Fact]
    public void Friends_come_and_go_on_both_sides()
    {
        Say(new Msg.CSNtfFollowList { Follows = { Follow("pip", mutual: true), Follow("dusty", mutual: false) } });
        Say(new Msg.CSNtfNewFollower { Id = "dusty" });
        Assert.Equal("pip dusty | pip dusty", Friends);
        Say(new Msg.CSRspUnFollowPlayer { Id = "pip" });
        Say(new Msg.CSNtfLostFollower { Id = "dusty" });
        Assert.Equal("dusty | ", Friends);
        Assert.Equal((1u, 0u), (Self.PlayerInfo.FollowCount, Self.PlayerInfo.FollowerCount));

        SignIn(Account("somebody else"));
        Assert.Empty(Self.FollowList);
    }

    [Fact]
    public void Nobody_gets_lost_between_the_pages_of_followers_when_somebody_comes_or_goes_meanwhile()
    {
        string[] people = [.. Enumerable.Range(0, 12).Select(i => $"p{i}")];
        var login = Account("you");
        login.Extra = new() { FollowerCnt = 12 };
        SignIn(login);
        Say(new Msg.CSNtfNewFollower { Id = "new" });
        foreach (var page in people.Append("new").Chunk(10))
        {
            Self.ReqFollowerList();
            Say(new Msg.CSRspFollowerList { Followers = { page.Select(id => new Msg.CSDTPlayerBaseInfo { Id = id }) } });
            Say(new Msg.CSNtfLostFollower { Id = page[0] });
        }
        Assert.Equal([0u, 9u], Asked.OfType<Msg.CSReqFollowerList>().Select(ask => ask.BeginIndex));
        Assert.Equal(people.Append("new").Except(["p0", "p10"]).Order(), Self.FollowerList.Order());
        Assert.Equal(11u, Self.PlayerInfo.FollowerCount);
    }

    [Fact]
    public void Followers_who_came_or_went_while_the_link_was_down_are_not_missed()
    {
        Say(new Msg.CSNtfNewFollower { Id = "gone" });
        Page("gone", "pip");
        SignIn(Account());
        Page("dusty", "pip");
        Self.UpdateFollowerList();
        Assert.Equal(["dusty", "pip"], Self.FollowerList);
        Assert.Equal([0u, 0u], Asked.OfType<Msg.CSReqFollowerList>().Select(ask => ask.BeginIndex));

        void Page(params string[] ids)
        {
            Self.ReqFollowerList();
            Say(new Msg.CSRspFollowerList { Followers = { ids.Select(id => new Msg.CSDTPlayerBaseInfo { Id = id }) } });
        }
    }

    [Fact]
    public void Whoever_is_here_stands_first()
    {
        foreach (var (id, status) in new[] { ("a", Msg.PLAYERSTATUS.Offline), ("b", Msg.PLAYERSTATUS.Hall), ("d", Msg.PLAYERSTATUS.Team) })
            Say(new Msg.CSRspPlayersStatusInfo { Info = { new Msg.CSDTPlayerStatusInfo { Id = id, PlayerStatus = status } } });
        Say(new Msg.CSRspDefriend { Ids = { "a", "b", "c", "d" } });
        Self.UpdateBlacklist();
        Assert.Equal(["b", "d", "a", "c"], Self.Blacklist);
    }

    [Fact]
    public void So_many_can_be_ignored_and_no_more()
    {
        Say(new Msg.CSRspDefriend { Ids = { Enumerable.Range(1, (int)Self.BlacklistMaxCnt - 1).Select(i => $"p{i}") } });
        Self.ReqAddToBlacklist("last");
        Say(new Msg.CSRspDefriend { Ids = { "last" } });
        Self.ReqAddToBlacklist("late");
        Assert.Equal(["last"], Asked.OfType<Msg.CSReqDefriend>().SelectMany(ask => ask.Ids));
        Assert.Equal(Texts.Get("Relation_BL_Full"), Tips[^1]);
    }

    [Fact]
    public void A_search_finds_somebody_or_says_that_nobody_is_called_so()
    {
        var found = new List<string?>();
        Cards.RequestPlayerDetailInfo("Pip", card => found.Add(card?.UserName));
        Cards.RequestPlayerDetailInfo("Nobody", _ => Assert.Fail("One at a time."));
        Say(new Msg.CSRspPlayerDetailInfo { Base = new() { Id = "pip", UsrName = "Pip" }, Stat = new() { CompetitionCnt = 9 } });
        Cards.RequestPlayerDetailInfo("Nobody", card => found.Add(card?.UserName));
        Say(new Msg.CSRspPlayerDetailInfo(), Msg.RESULT.NotFindPlayer);
        Assert.Equal(["Pip", null], found);

        // Without an answer nobody knows whether there is one.
        Cards.RequestPlayerDetailInfo("Dusty", _ => Assert.Fail("Nothing was found out."));
        Wait();
        Assert.Equal(9u, Cards.GetPlayerInfo("pip").RoundCount);
        Assert.Equal([Texts.Get("Fri_Search_None"), Texts.Get("NetworkRequestTimeOut")], Tips);
    }

    private static string Friends => $"{string.Join(' ', Self.FollowList)} | {string.Join(' ', Self.MutualList)}";

    private static Msg.CSDTFollowInfo Follow(string id, bool mutual) => new() { Base = new() { Id = id }, IsMutual = mutual };

    private static void Pass(double seconds)
    {
        Clock.Advance(seconds);
        Scheduler.Instance.UpdateFrame();
    }
}
