/*
 * Executes commands directly on the context and checks whether a person or a bot controls the
 * player afterwards. Control changes are collected through CtrlChangeCallback, which is set after
 * the player was added. Two more tests check the limits of a bot's level and of the mode score.
 */
namespace Skirmish.Battle.Tests;

/// <summary>Whether a player is controlled by a person or by a bot.</summary>
public sealed class ControlTests : BattleFixture
{
    private readonly List<bool> _changes = [];

    [Fact]
    public void A_bot_controls_a_disconnected_or_idle_player_until_their_next_command()
    {
        var player = AddPlayer(1, 1);
        player.CtrlChangeCallback = (_, isCtrling) => _changes.Add(isCtrling);
        Assert.True(player.IsCtrling);

        new CommandOffline { PlayerID = 1 }.Exec(Context);
        new CommandMove { PlayerID = 1, Dir = Vector2d.Up }.Exec(Context);
        new CommandHook { PlayerID = 1 }.Exec(Context);
        new CommandPlayerReady { PlayerID = 1 }.Exec(Context);

        // One change for each command: offline takes control away, the move returns it, the hook
        // takes it away again, and ready returns it. The direction of the move outlasts the later
        // commands.
        Assert.Equal([false, true, false, true], _changes);
        Assert.Equal(Vector2d.Up, player.MoveDirection);
    }

    [Fact]
    public void A_bot_cannot_be_controlled_by_commands()
    {
        var player = AddPlayer(new BattlePlayerData { ID = 1, IsComputer = true });
        player.CtrlChangeCallback = (_, isCtrling) => _changes.Add(isCtrling);
        new CommandMove { PlayerID = 1 }.Exec(Context);

        Assert.False(player.IsCtrling);
        Assert.Empty(_changes);
    }

    /// <summary>
    /// 7 + 20 is cut to 10 and 7 - 20 is raised to 0.
    /// </summary>
    [Fact]
    public void The_level_of_a_bot_stays_between_0_and_10()
    {
        var player = AddPlayer(new BattlePlayerData { ID = 1, AiLvl = 7 });
        player.ExtraAiLvl = 20;
        Assert.Equal(10, player.AiLvl);
        player.ExtraAiLvl = -20;
        Assert.Equal(0, player.AiLvl);
    }

    [Fact]
    public void The_mode_score_never_falls_below_0_and_its_callback_gets_the_actual_change()
    {
        var changes = new List<int>();
        var player = AddPlayer(1, 1);
        Context.PlayerMgr.PlayerModeScoreChangeCallback = (_, delta) => changes.Add(delta);
        player.ChangeModeScore(3);
        player.ChangeModeScore(-5);
        player.ChangeModeScore(-5);

        // From 3, a change of -5 only takes away 3. The second -5 finds a score of 0, changes
        // nothing and does not call back.
        Assert.Equal([3, -3], changes);
        Assert.Equal(0, player.ModeScore);
    }
}
