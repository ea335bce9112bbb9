namespace Skirmish.Battle.Tests;

public class LockStepTests
{
    [Fact]
    public void The_same_battle_ends_in_the_same_state()
    {
        var first = Walk(seed: 1);
        Assert.Equal(first, Walk(seed: 1));
        Assert.NotEqual(first, Walk(seed: 2));
    }

    /// <summary>Everybody walks into the middle and pushes.</summary>
    private static ulong Walk(uint seed)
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
