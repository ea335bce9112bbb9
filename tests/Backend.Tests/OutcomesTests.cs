/*
 * Checks what a battle result does to an account and which player a battle ranks best. The first
 * three tests build camp and player statistics by hand, pass them straight to Settlement.Settle
 * without playing, and compare the login data of "pip" before and after. Settle changes that data
 * in place, so results add up over the calls within a test. The last test uses no account and
 * takes real GameContext battles from creation to Uninitialize.
 */
using Skirmish.Battle;

namespace Skirmish.Backend.Tests;

/// <summary>The rewards for all possible results of a battle.</summary>
public sealed class OutcomesTests : IDisposable
{
    private readonly TestHost _host = new();

    [Theory]
    [InlineData(1)]
    [InlineData(2)]
    public void Ratings_rise_for_winners_and_fall_for_losers_and_absent_players_get_nothing(int seed)
    {
        _host.LogIn("pip");
        // The fixed seed makes the 300 battles repeatable, so a failing description can be
        // reproduced.
        var (login, random) = (_host.Server.Store.Get<Account>("pip").Login, new Random(seed));
        for (var i = 0; i < 300; i++)
        {
            var mode = random.Next(3) == 0 ? Msg.PVPMODE.Normal : Msg.PVPMODE.ModeRank;
            // Fail stands twice, so on average half of the battles are lost, a quarter won and a
            // quarter drawn.
            var outcome = (Msg.WINTYPE[])[Msg.WINTYPE.Win, Msg.WINTYPE.Draw, Msg.WINTYPE.Fail, Msg.WINTYPE.Fail];
            var stat = new Msg.CSDTPvpPlayerStat
            {
                Id = "pip", KillNum = (uint)random.Next(9), DeathNum = (uint)random.Next(9), TeamPlayerNum = 1, LastRoleId = 11,
            };
            var camp = new Msg.CSDTCampData { Camp = 1, WinType = outcome[random.Next(outcome.Length)], PlayerStat = { stat } };
            var away = random.Next(4) == 0;
            // Held as signed numbers, because Money is unsigned and a decrease would otherwise
            // wrap around to a huge gain instead of failing the range check.
            var (score, money) = ((long)login.Stat.MMR, (long)login.Base.Money);

            Settlement.Settle(_host.Server, "pip", new(mode, Msg.MAPTYPE.Null, camp, stat, away, IsFirstWin: false));
            var (scoreChange, earned) = (login.Stat.MMR - score, login.Base.Money - money);
            var description = $"{mode} {camp.WinType} away {away} at {score}: {scoreChange} points, {earned} coins";
            // Only a win may raise the rating, by at most 50. Draws and defeats may cost up to 16
            // points or leave it unchanged.
            Assert.True(scoreChange is >= -16 and <= 50 && (camp.WinType == Msg.WINTYPE.Win || scoreChange <= 0), description);
            Assert.True(earned is >= 0 and <= 300 && (!away || earned == 0), description);
        }
    }

    [Fact]
    public void Defence_battles_have_no_winner_and_are_rewarded_by_score()
    {
        _host.LogIn("pip");
        var login = _host.Server.Store.Get<Account>("pip").Login;
        // Starting from 2 rather than 0 makes a reset of the streak visible as well as an
        // increase.
        login.Stat.WinningStreak = 2;
        uint[] scores = [0, 600, 1500, 90_000];
        // A score of 0 still earns 20 coins, and 90,000 earns no more than 1500 does.
        Assert.Equal([20u, 60u, 120u, 120u], scores.Select(RewardFor));
        Assert.Equal(2u, login.Stat.WinningStreak);
        Assert.True(login.StreakFailPackage is not { CanBuyPackage: true });

        // Returns only the increase in money, so the four settlements on the same account can be
        // compared separately.
        uint RewardFor(uint score)
        {
            var stat = new Msg.CSDTPvpPlayerStat { Id = "pip", Score = score, LastRoleId = 11 };
            var camp = new Msg.CSDTCampData { Camp = 1, WinType = Msg.WINTYPE.Draw, PlayerStat = { stat } };
            var before = login.Base.Money;
            Settlement.Settle(_host.Server, "pip", new(Msg.PVPMODE.Pve, Msg.MAPTYPE.Null, camp, stat, WasAway: false, IsFirstWin: false));
            return login.Base.Money - before;
        }
    }

    [Fact]
    public void League_statistics_include_the_first_battle_of_the_season()
    {
        _host.LogIn("pip");
        var stat = _host.Server.Store.Get<Account>("pip").Login.Stat;
        Win(role: 11, seconds: 300);
        Assert.Equal((1u, 1u), (stat.RankWinningStreak, stat.RankMapStat.Single().CompetitionWinCnt));
        Assert.Equal((11u, 300u), (stat.RankMostUsedRole, stat.RankMostUsedRoleTime));

        Win(role: 12, seconds: 200);
        Win(role: 12, seconds: 200);
        // Fighter 12 overtakes the 300 seconds of fighter 11 only if both battles are added: 200 +
        // 200 = 400. Keeping just the longest battle would leave fighter 11 in front.
        Assert.Equal((12u, 400u), (stat.RankMostUsedRole, stat.RankMostUsedRoleTime));

        void Win(uint role, uint seconds)
        {
            var player = new Msg.CSDTPvpPlayerStat { Id = "pip", LastRoleId = role, Roles = { new Msg.CSDTRoleStat { Id = role, UseTime = seconds } } };
            var camp = new Msg.CSDTCampData { Camp = 1, WinType = Msg.WINTYPE.Win, PlayerStat = { player } };
            Settlement.Settle(
                _host.Server, "pip", new(Msg.PVPMODE.ModeRank, Msg.MAPTYPE.Null, camp, player, WasAway: false, IsFirstWin: false));
        }
    }

    [Fact]
    public void The_mvp_does_not_depend_on_the_seat()
    {
        // One map for each map type is enough, namely the first in the table.
        foreach (var map in Tables.MapInfo.Datas.DistinctBy(map => map.Type))
        {
            var info = GameCreateInfo.CreateSinglePlayer(3, map.Id, 4, agentLvl: 4);
            var mode = info.MapConfig.Mode;

            // In this mode points are granted immediately.
            if (mode == GameMode.Defense)
                continue;
            var battle = GameContext.Create(mode);
            battle.Initialize(info);
            battle.Start();
            var players = battle.PlayerMgr.PlayerList;
            // The first seat gets the worst record and the last seat the best, so a choice that
            // favours early seats fails. The statistics must be set before the results are
            // collected.
            players[0].Stat.DeathNumber = 9;
            (players[^1].Stat.KillNumber, players[^1].Stat.DeathNumber) = (3, 2);
            battle.CollectResultData();
            // MaxBy returns the first of several equal scores, so the last player has to be
            // strictly better than the others. Scores must not be negative, even with 9 deaths.
            Assert.True(players[^1] == players.MaxBy(player => player.Score) && players.TrueForAll(player => player.Score >= 0), $"{mode}");
            battle.Stop();
            battle.Uninitialize();
        }
    }

    public void Dispose() => _host.Dispose();
}
