/*
 * Plays whole battles twice and compares hashes of their final states, since lock-step clients
 * exchange commands only and must compute the same result from them. The battle id serves as the
 * seed.
 */
namespace Skirmish.Battle.Tests;

public class LockStepTests
{
    [Fact]
    public void Battles_with_the_same_seed_and_commands_end_in_the_same_state()
    {
        var first = PlayBattle(seed: 1);
        Assert.Equal(first, PlayBattle(seed: 1));
        // A different seed must change the hash, otherwise a constant hash would pass too.
        Assert.NotEqual(first, PlayBattle(seed: 2));
    }

    /// <summary>All players walk to the center and push each other.</summary>
    private static ulong PlayBattle(uint seed)
    {
        using var battle = new WholeBattle(10, info => info.BattleId = seed);
        battle.RunSeconds(2);
        foreach (var player in battle.Players)
        {
            var dir = battle.Context.Map.GetCenterPos() - player.CtrlEntity!.Transform2D.Pos;
            battle.Context.FrameSynchr.SendCommand(new CommandMove { PlayerID = player.ID, Dir = dir.Normalized });
        }

        battle.RunSeconds(20);
        return StateHash.Of(battle.Context);
    }
}
