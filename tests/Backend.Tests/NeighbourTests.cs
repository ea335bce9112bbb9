using System.Globalization;

namespace Skirmish.Backend.Tests;

/// <summary>Profiles, leaderboards and chat messages of neighbours and of offline friends.</summary>
public sealed class NeighbourTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly HeadlessPlayer _pip;

    public NeighbourTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = _host.LogIn("pip");
    }

    [Fact]
    public void A_neighbours_reply_is_delivered_at_the_next_login()
    {
        var neighbour = Neighbours.Instance.People.First(person => person.IsOnline(_host.Server.Calendar.Now));
        _host.Request(_pip, new Msg.CSReqChat { Id = neighbour.Id, Content = "Are you there?" });
        _pip.Leave();
        _host.Run(seconds: 15);
        Msg.CSNtfChat? received = null;
        _pip.Lobby.Received += msg => received = msg.Ntf.Chat ?? received;
        _pip.LogIn(_host.Server);
        _host.Run(() => received?.Id == neighbour.Id, seconds: 5);
    }

    [Theory]
    [InlineData("2026-12-01 12:00:00")]
    [InlineData("2027-01-31 23:30:00")]
    [InlineData("2031-06-15 03:00:00")]
    public void A_neighbours_profile_matches_the_leaderboards(string time)
    {
        SetTime(time);
        var (league, achievements, best) = (List(Msg.RANKTYPE.Mmr), List(Msg.RANKTYPE.Achievement), List(Msg.RANKTYPE.Mvp));
        foreach (var neighbour in Neighbours.Instance.People)
        {
            var card = _host.Request(_pip, new Msg.CSReqPlayerDetailInfo { IdUsrName = neighbour.Id }).PlayerDetailInfo;
            var (profile, stat) = (card.Base, card.Stat);
            Assert.Equal((Of(league), Of(achievements), Of(best)), (stat.MMR, profile.AchievementStar, stat.MvpCnt));
            Assert.Equal(league.GetValueOrDefault(neighbour.Id)?.Cup ?? 1, profile.Cup);
            Assert.Equal((stat.CompetitionCnt, stat.CompetitionWinCnt), Sum(stat.MapStat));
            Assert.Equal(stat.CompetitionCnt, stat.SeasonInfo.Values.Sum(season => season.CompetitionCnt));
            Assert.InRange(stat.CompetitionWinCnt, 1u, stat.CompetitionCnt);
            Assert.True(stat is { RoleCnt: > 0, SkinCnt: > 0 } && stat.MostUsedRole == neighbour.Fighter);
            Assert.InRange(_host.Server.Now - profile.LastLoginTime, 0, 24 * 3600);

            uint Of(Dictionary<string, Msg.CSDTNumRankItem> list) => list.GetValueOrDefault(neighbour.Id)?.Number ?? 0;
        }
    }

    [Fact]
    public void A_player_with_all_achievements_ranks_first()
    {
        _host.Server.Store.Get<Account>("pip").Login.Achievement.Star = (uint)Tables.Achievements.Datas.Sum(row => row.Star);
        Assert.Equal(1, List(Msg.RANKTYPE.Achievement)["pip"].Rank);
        SetTime("2036-12-01 12:00:00");
        var list = List(Msg.RANKTYPE.Achievement);
        Assert.Equal((1, 2), (list["pip"].Rank, list.Values.Where(item => item.Id != "pip").Min(item => item.Rank)));
    }

    [Fact]
    public void Messages_to_an_offline_friend_are_delivered_once_at_the_next_login()
    {
        var received = new List<string>();
        var bob = _host.LogIn("bob");
        bob.Leave();
        _host.Run(() => _host.Server.Find("bob") == null, seconds: 5);
        _host.Request(_pip, new Msg.CSReqChat { Id = "bob", Content = "Come back tomorrow!" });
        bob.Lobby.Received += msg => received.AddRange(msg.Ntf.Chat is { } chat ? [chat.Content] : []);
        for (var i = 0; i < 2; i++)
        {
            bob.LogIn(_host.Server);
            _host.Run(() => _host.Server.Find("bob") != null, seconds: 5);
            _host.Run(seconds: 0.5);
            bob.Leave();
            _host.Run(() => _host.Server.Find("bob") == null, seconds: 5);
        }
        Assert.Equal("Come back tomorrow!", Assert.Single(received));
    }

    [Fact]
    public void Profiles_of_offline_friends_show_their_last_login()
    {
        var bob = _host.LogIn("bob");
        var loginTime = _host.Server.Now;
        bob.Leave();
        _host.Server.ClockOffset += 3600;
        var card = Assert.Single(_host.Request(_pip, new Msg.CSReqPlayersBaseInfo { Ids = { "bob" } }).PlayersBaseInfo.Info);
        Assert.InRange(card.LastLoginTime, loginTime - 5, loginTime);
    }

    public void Dispose() => _host.Dispose();

    private static (uint, uint) Sum(IReadOnlyCollection<Msg.CSDTMapStat> games) =>
        ((uint)games.Sum(game => game.CompetitionCnt), (uint)games.Sum(game => game.CompetitionWinCnt));

    private Dictionary<string, Msg.CSDTNumRankItem> List(Msg.RANKTYPE type) =>
        _host.Request(_pip, new Msg.CSReqGetNumRank { Type = type }).GetNumRank.Items.ToDictionary(item => item.Id);

    private void SetTime(string time) => _host.Server.ClockOffset +=
        DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds() - _host.Server.Now;
}
