using Skirmish.Lobby;

namespace Skirmish.Backend.Tests;

/// <summary>Leaderboards, and invitations of other players.</summary>
public sealed class RankingTests : IDisposable
{
    private readonly TestHost _host = new();
    private readonly DailyPlayer _pip;

    public RankingTests()
    {
        _host.Server.Calendar.Zone = TimeZoneInfo.Utc;
        _pip = new(_host, "pip");
    }

    [Fact]
    public void A_player_rises_in_the_leaderboards_among_neighbours_whose_scores_change_daily()
    {
        var league = Load(eRankType.MMR);
        Assert.Equal(0, league.SelfRank);
        Assert.Contains(league.Rows, row => row.CorpsName != "");
        var before = league.Rows.Select(row => row.Uid).ToList();

        while (SelfPlayerInfo.Instance.PlayerInfo.MedalCount <= league.Rows[^1].Para)
            _pip.Fight(won: true, Msg.PVPMODE.ModeRank);
        Assert.False(RankDataMgr.Instance.ReqGetRankData(eRankType.MMR));
        var index = league.Rows.FindIndex(row => row.IsSelf);
        Assert.Equal(league.SelfRank - 1, index);
        Assert.All(league.Rows.Skip(index + 1), row => Assert.True(row.Para <= league.Rows[index].Para));

        _host.Server.ClockOffset += 5 * 86400;
        _pip.RestartClient();
        league = Load(eRankType.MMR);
        Assert.Contains(league.Rows, row => row.IsSelf);
        Assert.NotEqual(before, league.Rows.Where(row => !row.IsSelf).Select(row => row.Uid));
        Assert.Equal(league.Rows.Select(row => row.Para).OrderDescending(), league.Rows.Select(row => row.Para));
    }

    [Fact]
    public void Weekly_awards_for_defence_are_mailed_on_Monday_and_its_leaderboard_is_reset()
    {
        _pip.Fight(won: true, Msg.PVPMODE.ModeEscapeKill);
        var rank = Load(eRankType.Escape).SelfRank;
        Assert.True(rank > 0);

        _host.Server.ClockOffset += 7 * 86400;
        _pip.RestartClient();
        Assert.Single(_pip.Account.Mails, mail => mail.Title.StartsWith("Last week's challenge", StringComparison.Ordinal));
        Assert.Equal(0, Load(eRankType.Escape).SelfRank);
    }

    [Fact]
    public void Weekly_leaderboards_are_the_same_for_all_and_start_empty()
    {
        var (bob, away) = (_host.LogIn("bob"), _host.LogIn("away"));
        away.Leave();
        foreach (var (name, wins) in new[] { ("away", 99u), ("bob", 98u), ("pip", 97u) })
            _host.Server.Store.Get<Account>(name).Login.Stat.EscapeMvpCnt = wins;

        _host.Server.ClockOffset += 7 * 86400;
        _pip.RestartClient();
        bob.Leave();
        bob.LogIn(_host.Server);
        _host.Run(() => bob.Account != null);

        Assert.Equal(
            ["Last week's challenge: place 1", "Last week's challenge: place 2", "Last week's challenge: place 3"],
            new[] { "away", "bob", "pip" }.Select(name => Assert.Single(
                _host.Server.Store.Get<Account>(name).Mails,
                mail => mail.Title.StartsWith("Last week's challenge", StringComparison.Ordinal)).Title));
        Assert.DoesNotContain(Load(eRankType.Escape).Rows, row => row.Uid is "away" or "bob" or "pip");
    }

    [Fact]
    public void The_hall_of_fame_keeps_the_winners()
    {
        for (var i = 0; i < 90; i++)
            _pip.Fight(won: true, Msg.PVPMODE.ModeRank);
        var season = SelfPlayerInfo.Instance.PlayerInfo.CurrentSeason;
        _host.Server.ClockOffset += 31 * 86400;
        _pip.RestartClient();

        _pip.RunAndWait(() => RankFameDataMgr.Instance.EnsureFameData(season));
        var fame = RankFameDataMgr.Instance.GetFameData(season)!;
        Assert.Equal([1, 2, 3], fame.StarPlayers.Keys.Order());
        Assert.Equal("pip", fame.StarPlayers[3].Id);
        Assert.Contains(fame.TopPlayers, player => player.Id == "pip");
    }

    [Fact]
    public void Sharing_is_rewarded_once_a_day_and_an_invitation_code_once()
    {
        _host.LogIn("bob");
        var code = _host.Server.Store.Get<Account>("bob").Login.Base.InviteCode;

        for (var i = 0; i < 2; i++)
            _pip.RunAndWait(() => ShareMgr.Instance.ReqShareSuccess(Msg.SHAREDETAILTYPE.Common));
        var sharing = ShareMgr.Instance;
        Assert.Equal((1u, 100u, false), (sharing.CurAwdDayCnt, sharing.TotalGoldAwdCnt, sharing.CanGetShareAward));

        string[] codes = [sharing.InviteCode, "UNKNOWN", "", $" {code.ToLowerInvariant()} ", code];
        Assert.Equal(
            [
                Msg.RESULT.InviteGetSelf, Msg.RESULT.InviteNotExist, Msg.RESULT.InviteNotExist, Msg.RESULT.Success,
                Msg.RESULT.InviteAlreadyGet,
            ],
            codes.Select(EnterCode).ToArray());
        Assert.Single(_host.Server.Store.Get<Account>("bob").Mails, mail => mail.Title == "A friend came with your code");
    }

    public void Dispose()
    {
        _pip.Dispose();
        _host.Dispose();
    }

    private RankList Load(eRankType type)
    {
        _pip.RunAndWait(() => RankDataMgr.Instance.ReqGetRankData(type));
        return RankDataMgr.Instance[type];
    }

    private Msg.RESULT EnterCode(string code)
    {
        var result = Msg.RESULT.Success;
        _pip.RunAndWait(() => Server.Request(new Msg.CSReqGetCodeAward { Code = code }, refused: reason =>
        {
            result = reason;
            return "";
        }));
        return result;
    }
}
