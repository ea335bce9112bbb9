using Skirmish.Battle;

namespace Skirmish.Backend.Tests;

/// <summary>The rewards of a battle depend on the player's actions, whether or not they are still connected at its end.</summary>
public sealed class BattleRewardTests : IDisposable
{
    private const uint Score = 400;

    private readonly DirectoryInfo _folder = Directory.CreateTempSubdirectory("rewards");
    private TestHost _host;

    public BattleRewardTests() => _host = Open();

    private BattleRelay Battle => _host.Server.Battles.Single();

    [Fact]
    public void Only_players_who_took_part_in_most_of_a_battle_are_rewarded()
    {
        string[] names = ["plays", "disconnectsAtTheEnd", "isIdle", "returnsAtTheEnd"];
        HeadlessPlayer[] players = [.. names.Select(name => _host.LogIn(name))];
        var before = players.Select(Coins).ToList();
        Play(Msg.PVPMODE.Normal, players);
        players[2].IsIdle = true;
        players[3].Leave();
        _host.Run(seconds: 30);
        players[3].LogIn(_host.Server);
        _host.Run(() => players[3].IsUpToDate);
        _host.Run(seconds: 3);
        players[1].Leave();
        _host.Run(seconds: 0.5);

        var battle = Battle;
        battle.EndNow();
        _host.Run(() => battle.IsOver);
        players[1].LogIn(_host.Server);
        _host.Run(() => players[1].Account != null);
        _host.Run(seconds: 1);
        Assert.Equal([true, true, false, false], players.Select((player, i) => Coins(player) > before[i]));
    }

    [Theory]
    [InlineData(10, true)]
    [InlineData(0, false)]
    public void Short_disconnections_do_not_count_as_leaving(double playedSeconds, bool isPaid)
    {
        var pip = _host.LogIn("pip");
        _host.LogIn("host");
        var before = Coins(pip);
        Play(Msg.PVPMODE.Normal, pip);
        for (var i = 0; i < 3; i++)
        {
            _host.Run(playedSeconds);
            pip.Leave();
            _host.Run(seconds: 15);
            pip.LogIn(_host.Server);
            _host.Run(() => pip.IsUpToDate);
        }
        Battle.EndNow();
        _host.Run(() => _host.Server.Battles.Count == 0);
        _host.Run(seconds: 1);
        Assert.Equal(isPaid, Coins(pip) > before);
    }

    [Fact]
    public void Leaving_a_league_battle_never_counts_as_a_win()
    {
        var pip = _host.LogIn("pip");
        _host.Server.Store.Get<Account>("pip").Login.Stat.MMR = Score;
        Play(Msg.PVPMODE.ModeRank, pip);
        var battle = Battle;
        pip.Leave();
        _host.Run(() => battle.IsOver, seconds: 120);
        Assert.Equal(Score, Stat.MMR);

        Msg.CSNtfPvpStatus? status = null;
        pip.Lobby.Received += msg => status = msg.Ntf.PvpStatus ?? status;
        pip.LogIn(_host.Server);
        _host.Run(() => status != null);
        Assert.Equal((battle.Id, true), (status!.PvpId, status.IsHook));
        var side = status.CampResult.Camp.First(camp => camp.PlayerStat.Any(stat => stat.Id == "pip"));
        var hasLost = side.WinType == Msg.WINTYPE.Fail;
        Assert.Equal((hasLost, 1u, 0u), (Stat.MMR < Score, Stat.CompetitionCnt, Stat.CompetitionWinCnt));
    }

    [Fact]
    public void A_league_battle_that_two_players_leave_still_counts_for_the_third()
    {
        HeadlessPlayer[] players = [.. new[] { "pip", "ada", "ben" }.Select(name => _host.LogIn(name))];
        foreach (var player in players)
            _host.Server.Store.Get<Account>(player.Name).Login.Stat.MMR = Score;
        Play(Msg.PVPMODE.ModeRank, players);
        players[0].Leave();
        _host.Run(seconds: 2);
        players[1].Leave();
        _host.Run(() => players[2].BattlesPlayed == 1, seconds: 1500);
        _host.Run(seconds: 1);
        foreach (var leaver in players[..2])
        {
            leaver.LogIn(_host.Server);
            _host.Run(() => leaver.Account is { Stat.CompetitionCnt: 1 });
            Assert.True(leaver.Account!.Stat.MMR <= Score);
        }
        Assert.Equal(1u, StatOf("ben").CompetitionCnt);
        Assert.NotEqual(Score, StatOf("ben").MMR);
    }

    [Theory]
    [InlineData(false, 20, 3600, true)]
    [InlineData(true, 6, 3600, true)]
    [InlineData(false, 20, 5, false)]
    public void Battles_interrupted_by_a_long_shutdown_have_no_penalties(bool rejoins, double playedSeconds, int downtime, bool isPaid)
    {
        var (host, pip) = (_host.LogIn("host"), _host.LogIn("pip"));
        var before = Coins(pip);
        _host.Server.Matchmaking.ForcedMap = 1001;
        Play(Msg.PVPMODE.Normal, host, pip);
        _host.Run(playedSeconds);
        _host.Dispose();

        _host = Open();
        _host.Server.ClockOffset += downtime;
        host = _host.LogIn("host");
        _host.Run(seconds: 50);
        if (rejoins)
        {
            pip = _host.LogIn("pip");
            _host.Run(() => pip.IsUpToDate);
            _host.Run(seconds: 5);
        }
        Battle.EndNow();
        _host.Run(() => _host.Server.Battles.Count == 0);
        if (!rejoins)
            pip = _host.LogIn("pip");
        _host.Run(seconds: 1);
        Assert.Equal(isPaid, Coins(pip) > before);
    }

    [Theory]
    [InlineData(false)]
    [InlineData(true)]
    public void Tickets_are_refunded_if_a_battle_fails_or_is_interrupted_early(bool isClosed)
    {
        var pip = _host.LogIn("pip");
        var tickets = pip.Account!.Ticket.TicketCnt;
        Play(Msg.PVPMODE.Pve, pip);
        if (isClosed)
        {
            _host.Dispose();
            _host = Open();
            _host.Server.ClockOffset += 3600;
            pip = _host.LogIn("pip");
        }
        else
        {
            Battle.Abandon();
        }
        _host.Run(seconds: 1);
        Assert.Empty(_host.Server.Battles);
        var mail = _host.Server.Store.Get<Account>("pip").Mails.Last();
        Assert.Equal(Msg.RESULT.Success, _host.Request(pip, new Msg.CSReqGetMailAward { Id = mail.Id }).ErrCode);
        Assert.Equal(tickets, _host.Server.Store.Get<Account>("pip").Login.Ticket.TicketCnt);
    }

    [Fact]
    public void Results_that_were_not_received_are_sent_again_after_the_login()
    {
        var pip = _host.LogIn("pip");
        Play(Msg.PVPMODE.Normal, pip);
        var battle = Battle;
        battle.EndNow();

        // The connection is dead, but has not timed out yet.
        for (var end = Clock.RealTime + 15; Clock.RealTime < end; Clock.Advance(0.03))
            _host.Server.Update();
        Assert.True(battle.IsOver);

        Msg.CSNtfPvpStatus? status = null;
        pip.Leave();
        pip.Lobby.Received += msg => status = msg.Ntf.PvpStatus ?? status;
        pip.LogIn(_host.Server);
        _host.Run(() => status != null, seconds: 5);
        Assert.Equal((1u, 1u), (status!.Status, Stat.CompetitionCnt));
    }

    [Fact]
    public void Eliminated_players_can_leave_and_join_another_battle()
    {
        HeadlessPlayer[] players = [.. new[] { "pip", "ada", "ben", "eve" }.Select(name => _host.LogIn(name))];
        var friend = _host.LogIn("friend");
        Play(Msg.PVPMODE.ModeEscapeKill, players);
        var (battle, eliminated) = (Battle, (HeadlessPlayer?)null);
        battle.Battle!.PlayerFinishCallback += loser => eliminated ??= players.FirstOrDefault(player => player.Name == loser.UserId);
        foreach (var player in players)
            player.IsIdle = true;
        _host.Run(() => eliminated != null, seconds: 900);
        eliminated!.Leave();
        _host.Run(seconds: 1);
        eliminated.LogIn(_host.Server);
        _host.Run(() => StatOf(eliminated.Name).EscapeCnt == 1);

        var team = _host.Request(eliminated, new Msg.CSReqTeamGame { Mode = Msg.PVPMODE.Normal }).TeamGame.TeamId;
        Assert.Equal(Msg.RESULT.Success, _host.Request(friend, new Msg.CSReqJoinTeam { TeamId = team }).ErrCode);
        Assert.False(battle.IsOver);
    }

    [Fact]
    public void A_kill_by_an_eliminated_player_counts_even_if_they_leave_before_the_end()
    {
        const uint LastWord = 2301;
        var pip = _host.LogIn("pip");
        Play(Msg.PVPMODE.ModeEscapeKill, pip);
        _host.Run(() => Battle.Battle!.PlayerMgr.PlayerList.TrueForAll(player => player.RoleEntity != null));
        var players = Battle.Battle!.PlayerMgr.PlayerList;
        var self = players.Find(player => player.UserId == "pip")!;
        var victim = players.Find(player => player != self)!;
        Kill(self);
        _host.Run(() => self.RoleEntity == null);
        victim.RecordBeAttackByPlayer(self);
        Kill(victim);
        pip.Leave();
        _host.Run(seconds: 1);
        pip.LogIn(_host.Server);
        _host.Run(() => Stat.EscapeCnt == 1);
        Assert.Equal(1u, Stat.EscapeKillCnt);
        var feats = _host.Server.Store.Get<Account>("pip").Login.Achievement.Achievements;
        Assert.Equal(1u, feats.Single(feat => feat.Id == LastWord).CurrTaskProgress);

        static void Kill(BattlePlayer player) => BattleHost.RunIsolated(() => player.RoleEntity!.Unit!.GoDie(DeathReason.Hp, null));
    }

    [Theory]
    [InlineData(true)]
    [InlineData(false)]
    public void Battles_continue_after_a_restart_of_the_server(bool rejoins)
    {
        var pip = _host.LogIn("pip");
        var tickets = pip.Account!.Ticket.TicketCnt;
        Play(Msg.PVPMODE.Pve, pip);
        _host.Run(seconds: 25);
        var (id, length) = (Battle.Id, Battle.Sequences.Count);
        _host.Dispose();

        _host = Open();
        Assert.Equal(id, Battle.Id);
        Assert.InRange(Battle.Sequences.Count, length - 1000 / Battle.MsPerSequence, length);
        if (rejoins)
        {
            pip = _host.LogIn("pip");
            _host.Run(() => pip.IsUpToDate);
            Battle.EndNow();
        }
        _host.Run(() => _host.Server.Battles.Count == 0, seconds: 300);
        if (!rejoins)
            _host.LogIn("pip");
        _host.Run(seconds: 1);
        Assert.Equal((1u, tickets - 1), (Stat.PveCnt, _host.Server.Store.Get<Account>("pip").Login.Ticket.TicketCnt));
        _host.Dispose();

        _host = Open();
        Assert.Empty(_host.Server.Battles);
    }

    public void Dispose()
    {
        _host.Dispose();
        _folder.Delete(recursive: true);
    }

    private Msg.CSDTStat Stat => StatOf("pip");

    private TestHost Open() => new(new Store(Path.Combine(_folder.FullName, "home.db")));

    private Msg.CSDTStat StatOf(string name) => _host.Server.Store.Get<Account>(name).Login.Stat;

    private uint Coins(HeadlessPlayer player) => _host.Server.Store.Get<Account>(player.Name).Login.Base.Money;

    private void Play(Msg.PVPMODE mode, params HeadlessPlayer[] players)
    {
        // On some maps, three quick goals can end a battle before the test does.
        if (mode == Msg.PVPMODE.Normal)
            _host.Server.Matchmaking.ForcedMap = 1001;
        foreach (var player in players)
            player.Play(mode);
        _host.Run(() => players.All(player => player.IsUpToDate));
    }
}
