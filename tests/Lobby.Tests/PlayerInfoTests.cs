namespace Skirmish.Lobby.Tests;

public class PlayerInfoTests : LobbyTest
{
    private Msg.CSReqPlayersBaseInfo[] ProfileRequests => [.. Requests.OfType<Msg.CSReqPlayersBaseInfo>()];

    private static PlayerInfoManager Players => PlayerInfoManager.Instance;

    [Fact]
    public void Profiles_are_requested_in_batches_and_missing_ones_again()
    {
        string[] ids = [.. Enumerable.Range(0, 40).Select(i => $"p{i}")];
        foreach (var id in ids.Append("AI_7").Append("p3"))
            Players.GetPlayerInfo(id);
        AdvanceTime(0.1);
        var first = Assert.Single(ProfileRequests);
        Assert.Equal(ids[..30], first.Ids);

        Receive(new Msg.CSRspPlayersBaseInfo
        {
            Info = { first.Ids.Skip(1).Select(id => new Msg.CSDTPlayerBaseInfo { Id = id, UsrName = id, Cup = 3 }) },
        });
        Assert.Equal(("p5", 3u), (Players.GetPlayerInfo("p5").UserName, Players.GetPlayerInfo("p5").DanLv));
        AdvanceTime(0.1);
        Assert.Equal(["p0", .. ids[30..]], ProfileRequests[1].Ids);
        TimeOut();
        AdvanceTime(10);
        Assert.Equal(2, ProfileRequests.Length);
    }

    [Fact]
    public void Old_profiles_are_refreshed()
    {
        Receive(new Msg.CSRspPlayersBaseInfo { Info = { new Msg.CSDTPlayerBaseInfo { Id = "pip", UsrName = "Pip" } } });
        foreach (var (seconds, requestCount) in new[] { (590, 0), (20, 1) })
        {
            AdvanceTime(seconds);
            Players.GetPlayerInfo("pip");
            AdvanceTime(0.1);
            Assert.Equal(requestCount, ProfileRequests.Length);
        }
    }

    [Fact]
    public void Profiles_lost_with_the_connection_are_requested_again_when_needed()
    {
        Players.GetPlayerInfo("pip");
        AdvanceTime(0.1);
        TimeOut();
        AdvanceTime(20);
        Players.GetPlayerInfo("pip");
        AdvanceTime(0.1);
        Assert.Equal(2, ProfileRequests.Length);
    }

    [Fact]
    public void Follows_and_unfollows_update_both_lists()
    {
        Receive(new Msg.CSNtfFollowList { Follows = { Follow("pip", mutual: true), Follow("dusty", mutual: false) } });
        Receive(new Msg.CSNtfNewFollower { Id = "dusty" });
        Assert.Equal("pip dusty | pip dusty", Friends);
        Receive(new Msg.CSRspUnFollowPlayer { Id = "pip" });
        Receive(new Msg.CSNtfLostFollower { Id = "dusty" });
        Assert.Equal("dusty | ", Friends);
        Assert.Equal((1u, 0u), (Self.PlayerInfo.FollowCount, Self.PlayerInfo.FollowerCount));

        Login(Account("other"));
        Assert.Empty(Self.FollowList);
    }

    [Fact]
    public void Follower_changes_between_two_pages_skip_no_follower()
    {
        string[] ids = [.. Enumerable.Range(0, 12).Select(i => $"p{i}")];
        var login = Account("you");
        login.Extra = new() { FollowerCnt = 12 };
        Login(login);
        Receive(new Msg.CSNtfNewFollower { Id = "new" });
        foreach (var page in ids.Append("new").Chunk(10))
        {
            Self.ReqFollowerList();
            Receive(new Msg.CSRspFollowerList { Followers = { page.Select(id => new Msg.CSDTPlayerBaseInfo { Id = id }) } });
            Receive(new Msg.CSNtfLostFollower { Id = page[0] });
        }
        Assert.Equal([0u, 9u], Requests.OfType<Msg.CSReqFollowerList>().Select(request => request.BeginIndex));
        Assert.Equal(ids.Append("new").Except(["p0", "p10"]).Order(), Self.FollowerList.Order());
        Assert.Equal(11u, Self.PlayerInfo.FollowerCount);
    }

    [Fact]
    public void Follower_changes_during_a_disconnection_are_loaded()
    {
        Receive(new Msg.CSNtfNewFollower { Id = "gone" });
        Page("gone", "pip");
        Login(Account());
        Page("dusty", "pip");
        Self.UpdateFollowerList();
        Assert.Equal(["dusty", "pip"], Self.FollowerList);
        Assert.Equal([0u, 0u], Requests.OfType<Msg.CSReqFollowerList>().Select(request => request.BeginIndex));

        void Page(params string[] ids)
        {
            Self.ReqFollowerList();
            Receive(new Msg.CSRspFollowerList { Followers = { ids.Select(id => new Msg.CSDTPlayerBaseInfo { Id = id }) } });
        }
    }

    [Fact]
    public void Online_players_are_listed_first()
    {
        foreach (var (id, status) in new[] { ("a", Msg.PLAYERSTATUS.Offline), ("b", Msg.PLAYERSTATUS.Hall), ("d", Msg.PLAYERSTATUS.Team) })
            Receive(new Msg.CSRspPlayersStatusInfo { Info = { new Msg.CSDTPlayerStatusInfo { Id = id, PlayerStatus = status } } });
        Receive(new Msg.CSRspDefriend { Ids = { "a", "b", "c", "d" } });
        Self.UpdateBlacklist();
        Assert.Equal(["b", "d", "a", "c"], Self.Blacklist);
    }

    [Fact]
    public void The_number_of_ignored_players_is_limited()
    {
        Receive(new Msg.CSRspDefriend { Ids = { Enumerable.Range(1, (int)Self.BlacklistMaxCnt - 1).Select(i => $"p{i}") } });
        Self.ReqAddToBlacklist("last");
        Receive(new Msg.CSRspDefriend { Ids = { "last" } });
        Self.ReqAddToBlacklist("late");
        Assert.Equal(["last"], Requests.OfType<Msg.CSReqDefriend>().SelectMany(request => request.Ids));
        Assert.Equal(Texts.Get("Relation_BL_Full"), Tips[^1]);
    }

    [Fact]
    public void A_search_returns_a_player_or_reports_that_there_is_none()
    {
        var found = new List<string?>();
        Players.RequestPlayerDetailInfo("Pip", card => found.Add(card?.UserName));
        Players.RequestPlayerDetailInfo("Nobody", _ => Assert.Fail("One at a time."));
        Receive(new Msg.CSRspPlayerDetailInfo { Base = new() { Id = "pip", UsrName = "Pip" }, Stat = new() { CompetitionCnt = 9 } });
        Players.RequestPlayerDetailInfo("Nobody", card => found.Add(card?.UserName));
        Receive(new Msg.CSRspPlayerDetailInfo(), Msg.RESULT.NotFindPlayer);
        Assert.Equal(["Pip", null], found);

        // Without a reply it is unknown whether the player exists.
        Players.RequestPlayerDetailInfo("Dusty", _ => Assert.Fail("Nothing was found out."));
        TimeOut();
        Assert.Equal(9u, Players.GetPlayerInfo("pip").RoundCount);
        Assert.Equal([Texts.Get("Fri_Search_None"), Texts.Get("NetworkRequestTimeOut")], Tips);
    }

    private static string Friends => $"{string.Join(' ', Self.FollowList)} | {string.Join(' ', Self.MutualList)}";

    private static Msg.CSDTFollowInfo Follow(string id, bool mutual) => new() { Base = new() { Id = id }, IsMutual = mutual };

    private static void AdvanceTime(double seconds)
    {
        Clock.Advance(seconds);
        Scheduler.Instance.UpdateFrame();
    }
}
