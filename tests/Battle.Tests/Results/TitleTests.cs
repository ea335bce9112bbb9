/*
 * Checks when a single title is awarded and how PlayerTitleMgr distributes several titles among
 * the players. The statistics are set by hand, so no battle has to be played.
 */
namespace Skirmish.Battle.Tests;

public sealed class TitleTests : BattleFixture
{
    [Theory]
    [InlineData("0", 5, 3, true)]
    [InlineData("7, 10", 5, 3, true)]
    [InlineData("7", 5, 3, false)]
    [InlineData("0", 5, 5, false)]
    [InlineData("0", 3, 2, false)]
    public void A_title_is_awarded_to_a_single_best_player_above_the_threshold(string modes, int best, int second, bool isAwarded)
    {
        // The mode list "0" does not restrict the title, while "7" excludes the mode Kill. Five
        // kills exceed the threshold of 4, but a tie at five gives the title to nobody.
        var title = new PlayerBattleTitleBase(new() { Id = 8, MapTypes = modes, ThresholdValue = 4, UnitValue = 2 });
        var players = new List<BattlePlayer> { AddPlayer(1, 1), AddPlayer(2, 1) };
        players[0].Stat.KillNumber = second;
        players[1].Stat.KillNumber = best;

        title.SetPlayerData(players, GameMode.Kill);
        title.SaveTitle();
        Assert.Equal(isAwarded ? players[1] : null, title.GetPlayerData());
        Assert.Equal(isAwarded ? best : 0, players[1].GetTitleData().GetValueOrDefault(8u));
    }

    [Fact]
    public void The_best_player_gets_one_title_and_other_players_get_the_others()
    {
        var best = AddPlayer(1, 1);
        var second = AddPlayer(2, 1);
        var third = AddPlayer(3, 2);
        best.Score = 9;
        best.Stat.KillNumber = 20;
        best.Stat.PlayerDamage = 2000 * FixedMath.One;
        best.Stat.DeathNumber = 1;
        second.Stat.AssistNumber = 9;
        second.Stat.DeathNumber = 5;
        third.Stat.Suffer = 2300 * FixedMath.One;
        third.Stat.DeathNumber = 7;

        PlayerTitleMgr.Instance.CalculateBattleList(Context.PlayerMgr.TeamList, GameMode.Kill);
        // This player also has the most damage and the fewest deaths, but must end up with a
        // single title.
        Assert.Equal([1u], best.GetTitleData().Keys);
        Assert.Equal([2u], second.GetTitleData().Keys);
        // The value is ten times the suffered damage of 2300.
        Assert.Equal(23000, third.GetTitleData()[4]);
    }
}
