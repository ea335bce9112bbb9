/*
 * Checks the scores and the ranking that CollectResultData derives from the statistics of a
 * battle. Some tests set the statistics directly, and others let players kill each other. The
 * scores are only read after CollectResultData, because it calculates them and also makes them
 * unique.
 */
namespace Skirmish.Battle.Tests;

public class ScoreTests
{
    [Theory]
    [InlineData(3, 1, 1, 2)]
    [InlineData(3, 1, 0, 4)]
    [InlineData(0, 3, 1, 1)]
    public void The_score_depends_on_the_kills_and_assists_per_death(int kills, int assists, int deaths, long score)
    {
        using var battle = new WholeBattle(1, info => info.MapConfig.Mode = GameMode.Null);
        var player = battle.Players[0];

        // A kill or an assist is worth a tenth of a point.
        (player.Stat.KillNumber, player.Stat.AssistNumber, player.Stat.DeathNumber) = (10 * kills, 10 * assists, deaths);

        battle.Context.CollectResultData();

        // The cases match the sum of kills and assists in points, divided by the deaths plus one
        // and rounded down: (3 + 1) / 2 is 2, (3 + 1) / 1 is 4 and (0 + 3) / 2 is 1.
        Assert.Equal(score, player.Score);
    }

    [Theory]
    [InlineData(new[] { 4, 4, 4 }, new long[] { 6, 5, 4 })]
    [InlineData(new[] { 5, 5, 3 }, new long[] { 6, 5, 3 })]
    [InlineData(new[] { 3, 7 }, new long[] { 3, 7 })]
    public void Equal_scores_are_changed_until_all_are_different(int[] scores, long[] unique)
    {
        using var battle = new WholeBattle(scores.Length, info => info.MapConfig.Mode = GameMode.Null);
        // Ten kills without a death give one point, so the scores of the test data are reached
        // exactly. Of equal players the last one keeps the score and the earlier ones are raised:
        // 4, 4, 4 becomes 6, 5, 4.
        for (var i = 0; i < scores.Length; i++)
            battle.Players[i].Stat.KillNumber = 10 * scores[i];

        battle.Context.CollectResultData();

        Assert.Equal(unique, battle.Players.Select(player => player.Score));
    }

    [Fact]
    public void The_winning_team_is_first_and_the_players_of_each_team_are_ranked()
    {
        using var battle = new WholeBattle(4);
        battle.RunSeconds(2);
        // The fourth player kills the first one, so team 2 wins. User 1 is still listed before
        // user 3, as neither has a kill or an assist.
        WholeBattle.Kill(battle.Players[0], battle.Players[3]);

        var result = battle.Context.CollectResultData();

        Assert.Equal(2u, result.WinCamp);
        Assert.Equal([0u, 1u], result.CampValues);
        Assert.Equal([(2u, Msg.WINTYPE.Win), (1u, Msg.WINTYPE.Fail)], result.TeamResult.Select(team => (team.Camp, team.WinType)));
        Assert.Equal(
            ["user 4", "user 2", "user 1", "user 3"],
            result.TeamResult.SelectMany(team => team.PlayerStat).Select(player => player.Id));
    }

    [Fact]
    public void The_result_contains_the_kills_deaths_and_assists_of_each_player()
    {
        using var battle = new WholeBattle(4);
        battle.RunSeconds(2);
        var (killer, victim, helper) = (battle.Players[0], battle.Players[1], battle.Players[2]);
        // The assist has to be recorded before the kill. The helper never touches the victim and
        // only gets the assist for supporting the killer.
        killer.RecordAssistByPlayer(helper);
        victim.RecordBeAttackByPlayer(killer);
        WholeBattle.Kill(victim, killer);

        Assert.Equal(
            [(1u, 0u, 0u), (0u, 1u, 0u), (0u, 0u, 1u)],
            new[] { killer, victim, helper }.Select(player => battle.Context.CollectPlayerResultData(player).PlayerStat)
                .Select(stat => (stat.KillNum, stat.DeathNum, stat.AssistKillNum)));
    }
}
