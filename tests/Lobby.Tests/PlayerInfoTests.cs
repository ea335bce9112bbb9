namespace Skirmish.Lobby.Tests;

public class PlayerInfoTests : LobbyTest
{
    private Msg.CSReqPlayersBaseInfo[] Questions => [.. Asked.OfType<Msg.CSReqPlayersBaseInfo>()];

    private static PlayerInfoManager Cards => PlayerInfoManager.Instance;

    [Fact]
    public void Profiles_are_requested_in_batches_and_missing_ones_again()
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
    public void Old_profiles_are_refreshed()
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
    public void Profiles_lost_with_the_connection_are_requested_again_when_needed()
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
    public void Follows_and_unfollows_update_both_lists()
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
    public void Changes_between_two_pages_of_followers_skip_nobody()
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
    public void Follower_changes_during_a_disconnection_are_loaded()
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
    public void Online_players_are_listed_first()
    {
        foreach (var (id, status) in new[] { ("a", Msg.PLAYERSTATUS.Offline), ("b", Msg.PLAYERSTATUS.Hall), ("d", Msg.PLAYERSTATUS.Team) })
            Say(new Msg.CSRspPlayersStatusInfo { Info = { new Msg.CSDTPlayerStatusInfo { Id = id, PlayerStatus = status } } });
        Say(new Msg.CSRspDefriend { Ids = { "a", "b", "c", "d" } });
        Self.UpdateBlacklist();
        Assert.Equal(["b", "d", "a", "c"], Self.Blacklist);
    }

    [Fact]
    public void The_number_of_ignored_players_is_limited()
    {
        Say(new Msg.CSRspDefriend { Ids = { Enumerable.Range(1, (int)Self.BlacklistMaxCnt - 1).Select(i => $"p{i}") } });
        Self.ReqAddToBlacklist("last");
        Say(new Msg.CSRspDefriend { Ids = { "last" } });
        Self.ReqAddToBlacklist("late");
        Assert.Equal(["last"], Asked.OfType<Msg.CSReqDefriend>().SelectMany(ask => ask.Ids));
        Assert.Equal(Texts.Get("Relation_BL_Full"), Tips[^1]);
    }

    [Fact]
    public void A_search_returns_a_player_or_reports_that_there_is_none()
    {
        var found = new List<string?>();
        Cards.RequestPlayerDetailInfo("Pip", card => found.Add(card?.UserName));
        Cards.RequestPlayerDetailInfo("Nobody", _ => Assert.Fail("One at a time."));
        Say(new Msg.CSRspPlayerDetailInfo { Base = new() { Id = "pip", UsrName = "Pip" }, Stat = new() { CompetitionCnt = 9 } });
        Cards.RequestPlayerDetailInfo("Nobody", card => found.Add(card?.UserName));
        Say(new Msg.CSRspPlayerDetailInfo(), Msg.RESULT.NotFindPlayer);
        Assert.Equal(["Pip", null], found);

        // Without a reply it is unknown whether the player exists.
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
