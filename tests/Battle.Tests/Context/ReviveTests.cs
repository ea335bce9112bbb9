/*
 * Checks when players first appear and when they come back after a death. GetPlayerReviveTimeMs
 * has two overloads: with a player id it returns a point in battle time, and with a player it
 * returns the waiting time that follows from the number of deaths.
 */
namespace Skirmish.Battle.Tests;

public sealed class ReviveTests
{
    [Fact]
    public void Players_appear_when_their_born_point_opens_and_bots_earlier()
    {
        using var battle = new WholeBattle(10, info =>
        {
            foreach (var bornPoint in info.MapConfig.BornPoints)
                bornPoint.UnlockSec = 10;
            // The first two players stay human and wait for the born point at 10 s. The other
            // eight become bots, whose times are spread between 2 and 8 s, and not all of them may
            // be equal.
            foreach (var player in info.PlayerDatas.Skip(2))
                player.IsComputer = true;
        });

        var times = battle.Players.Select(player => battle.Context.GetPlayerReviveTimeMs(player.ID)).ToList();

        Assert.Equal([10000, 10000], times[..2]);
        Assert.All(times[2..], time => Assert.InRange(time, 2000, 7999));
        Assert.True(times[2..].Distinct().Count() > 1);
    }

    [Fact]
    public void Fighters_with_random_roles_exist_before_the_first_frame()
    {
        using var battle = new WholeBattle(3, info =>
        {
            info.MapConfig.ModifyOption = true;
            info.MapConfig.Option.RoleChooseType = RoleChooseType.RandomOnStart;
        });

        // No frame has run yet, so the entities must come from the setup of the battle.
        Assert.All(battle.Players, player => Assert.True(player.RoleEntity!.Unit!.IsAlive));
    }

    [Theory]
    [InlineData(1, 5000)]
    [InlineData(3, 9000)]
    [InlineData(10, 15000)]
    public void The_revival_time_increases_with_each_death_up_to_a_limit(int deaths, int waitMs)
    {
        var config = GameConfig.Instance;
        (config.MinReviveTimeMs, config.ReviveTimeIncStepMs, config.MaxReviveTimeMs) = (5000, 2000, 15000);
        using var battle = new WholeBattle(1);

        // Setting the counter avoids real kills. The wait is 5000 + 2000 * (deaths - 1), at most
        // 15000: three deaths give 9000, and ten would give 23000 and are cut to the limit.
        battle.Players[0].Stat.DeathNumber = deaths;

        Assert.Equal(waitMs, battle.Context.GetPlayerReviveTimeMs(battle.Players[0]));
    }

    [Fact]
    public void Dead_players_revive_exactly_in_the_frame_of_their_revival_time()
    {
        using var battle = new WholeBattle(1);
        battle.RunSeconds(2);
        var player = battle.Players[0];
        WholeBattle.Kill(player, null);
        battle.RunSeconds(2);

        var reviveMs = battle.Context.GetPlayerReviveTimeMs(player.ID);
        // A frame lasts 40 ms, so the loop stops one frame before the revival. With a revival at
        // 9000 it ends at 8960, and the next frame reaches the time exactly. The player must be
        // dead after each frame of the loop.
        while (battle.Context.FrameSynchr.CurrentTimeMs + 40 < reviveMs)
        {
            battle.Run(1);
            Assert.False(player.RoleEntity!.Unit!.IsAlive);
        }

        battle.Run(1);
        Assert.True(player.RoleEntity!.Unit!.IsAlive);
    }
}
