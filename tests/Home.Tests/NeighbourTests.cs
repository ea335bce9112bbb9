using System.Globalization;

namespace Skirmish.Home.Tests;

/// <summary>Neighbours are people: whatever tells of them says the same.</summary>
public sealed class NeighbourTests : IDisposable
{
    private readonly House _house = new();
    private readonly LightPlayer _pip;

    public NeighbourTests()
    {
        _house.Home.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = _house.Enter("pip");
    }

    [Fact]
    public void He_keeps_his_answer_for_whoever_has_gone_out()
    {
        var neighbour = Neighbours.Instance.People.First(one => one.IsAbout(_house.Home.Calendar.Now));
        _house.Ask(_pip, new Msg.CSReqChat { Id = neighbour.Id, Content = "Are you there?" });
        _pip.Leave();
        _house.Run(seconds: 15);
        Msg.CSNtfChat? heard = null;
        _pip.Lobby.Received += msg => heard = msg.Ntf.Chat ?? heard;
        _pip.SignIn(_house.Home);
        _house.Run(() => heard?.Id == neighbour.Id, seconds: 5);
    }

    [Theory]
    [InlineData("2026-12-01 12:00:00")]
    [InlineData("2027-01-31 23:30:00")]
    [InlineData("2031-06-15 03:00:00")]
    public void His_card_says_what_the_lists_say(string time)
    {
        Turn(time);
        var (league, feats, best) = (List(Msg.RANKTYPE.Mmr), List(Msg.RANKTYPE.Achievement), List(Msg.RANKTYPE.Mvp));
        foreach (var neighbour in Neighbours.Instance.People)
        {
            var card = _house.Ask(_pip, new Msg.CSReqPlayerDetailInfo { IdUsrName = neighbour.Id }).PlayerDetailInfo;
            var (about, stat) = (card.Base, card.Stat);
            Assert.Equal((Of(league), Of(feats), Of(best)), (stat.MMR, about.AchievementStar, stat.MvpCnt));
            Assert.Equal(league.GetValueOrDefault(neighbour.Id)?.Cup ?? 1, about.Cup);
            Assert.Equal((stat.CompetitionCnt, stat.CompetitionWinCnt), Sum(stat.MapStat));
            Assert.Equal(stat.CompetitionCnt, stat.SeasonInfo.Values.Sum(season => season.CompetitionCnt));
            Assert.InRange(stat.CompetitionWinCnt, 1u, stat.CompetitionCnt);
            Assert.True(stat is { RoleCnt: > 0, SkinCnt: > 0 } && stat.MostUsedRole == neighbour.Fighter);
            Assert.InRange(_house.Home.Now - about.LastLoginTime, 0, 24 * 3600);

            uint Of(Dictionary<string, Msg.CSDTNumRankItem> list) => list.GetValueOrDefault(neighbour.Id)?.Number ?? 0;
        }
    }

    [Fact]
    public void Whoever_has_done_every_feat_stands_above_them_all_for_good()
    {
        _house.Home.Store.Get<Account>("pip").Login.Achievement.Star = (uint)Tables.Achievements.Datas.Sum(row => row.Star);
        Assert.Equal(1, List(Msg.RANKTYPE.Achievement)["pip"].Rank);
        Turn("2036-12-01 12:00:00");
        Assert.Equal((1, 2), (List(Msg.RANKTYPE.Achievement)["pip"].Rank, List(Msg.RANKTYPE.Achievement).Values.Min(item => item.Id == "pip" ? 99 : item.Rank)));
    }

    [Fact]
    public void What_is_said_to_a_friend_who_has_gone_he_hears_once_when_he_comes_back()
    {
        var heard = new List<string>();
        var bob = _house.Enter("bob");
        bob.Leave();
        _house.Run(() => _house.Home.Find("bob") == null, seconds: 5);
        _house.Ask(_pip, new Msg.CSReqChat { Id = "bob", Content = "Come back tomorrow!" });
        bob.Lobby.Received += msg => heard.AddRange(msg.Ntf.Chat is { } chat ? [chat.Content] : []);
        for (var i = 0; i < 2; i++)
        {
            bob.SignIn(_house.Home);
            _house.Run(() => _house.Home.Find("bob") != null, seconds: 5);
            _house.Run(seconds: 0.5);
            bob.Leave();
            _house.Run(() => _house.Home.Find("bob") == null, seconds: 5);
        }
        Assert.Equal("Come back tomorrow!", Assert.Single(heard));
    }

    [Fact]
    public void Of_a_friend_who_has_gone_one_sees_when_he_came_last()
    {
        var bob = _house.Enter("bob");
        var came = _house.Home.Now;
        bob.Leave();
        _house.Home.ClockOffset += 3600;
        var card = Assert.Single(_house.Ask(_pip, new Msg.CSReqPlayersBaseInfo { Ids = { "bob" } }).PlayersBaseInfo.Info);
        Assert.InRange(card.LastLoginTime, came - 5, came);
    }

    public void Dispose() => _house.Dispose();

    private static (uint, uint) Sum(IReadOnlyCollection<Msg.CSDTMapStat> games) =>
        ((uint)games.Sum(game => game.CompetitionCnt), (uint)games.Sum(game => game.CompetitionWinCnt));

    private Dictionary<string, Msg.CSDTNumRankItem> List(Msg.RANKTYPE type) =>
        _house.Ask(_pip, new Msg.CSReqGetNumRank { Type = type }).GetNumRank.Items.ToDictionary(item => item.Id);

    private void Turn(string time) =>
        _house.Home.ClockOffset += DateTimeOffset.Parse(time, CultureInfo.InvariantCulture, DateTimeStyles.AssumeUniversal).ToUnixTimeSeconds() - _house.Home.Now;
}
