/*
 * Tests scoring in the two ball modes, football and rugby. Both fixtures place the goal of camp 1
 * at column 6 and that of camp 2 at column 24, and Prepare() registers ball, goal and mode config
 * before the battle exists. Football tests move the ball itself in a player's name, while rugby
 * tests move the players, who pick the ball up and carry it.
 */
namespace Skirmish.Battle.Tests;

public sealed class FootballModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 1, 6), new MapObject(Objective, 2, 24))
{
    private FootballModeContext Mode => (FootballModeContext)Context;

    private static GameMode Prepare()
    {
        GameConfig.Instance.FootballMode = new() { GoalResId = Objective, BallResId = Item };
        BattleFixture.Define(
            Item,
            BattleFixture.Com<ComTransform2D>(),
            BattleFixture.Com<ComPhysics2D>(BattleFixture.CircleBody(PhysicsLayer.Unit)),
            BattleFixture.Com<ComFootBall>(new ResMetaFootBall()));
        DefineObject<ComItem>(Objective, new ResItem());
        return GameMode.Football;
    }

    /// <summary>
    /// Player 0 is in camp 1 and player 1 in camp 2. When player 0 hits the goal at column 6, camp
    /// 2 gets the point but neither player is credited, as no opponent touched the ball.
    /// </summary>
    [Theory]
    [InlineData(0, 24, 1, 1, 0)]
    [InlineData(0, 6, 2, 0, 0)]
    [InlineData(1, 6, 2, 0, 1)]
    public void A_goal_is_credited_to_the_shooter_unless_it_is_an_own_goal(int shooter, int goal, int camp, int first, int second)
    {
        Shoot(Players[shooter], goal);

        Assert.Equal(1, Mode.GetCampScore((uint)camp));
        Assert.Equal((first, second), (GetGoals(0), GetGoals(1)));
        Assert.Null(Mode.Ball);
        // The ball is gone after a goal, and a new one appears in the middle within these 5
        // seconds.
        RunSeconds(5);
        Assert.Equal(At(15), Mode.Ball!.Transform2D.Pos);
    }

    [Fact]
    public void An_own_goal_is_credited_to_the_last_opponent_who_touched_the_ball()
    {
        // No frame runs between this touch and the shot, so the touch has to be registered by
        // SetPosition itself.
        Mode.Ball!.Transform2D.SetPosition(At(14), TransformType.Move, Players[1].RoleEntity);
        Shoot(Players[0], 6);
        Assert.Equal((0, 1), (GetGoals(0), GetGoals(1)));
    }

    private int GetGoals(int player) => Players[player].Stat.GetStatValue(Msg.CONDTYPE.FootBall);

    private void Shoot(BattlePlayer player, int goal)
    {
        // The last argument names the entity that caused the move, which is how the goal finds its
        // shooter. The frames afterwards let the mode notice the ball in the goal.
        Mode.Ball!.Transform2D.SetPosition(At(goal), TransformType.Move, player.RoleEntity);
        Run(3);
    }
}

public sealed class RugbyModeTests() : ModeFixture(Prepare(), new MapObject(Objective, 1, 6), new MapObject(Objective, 2, 24))
{
    private RugbyModeContext Mode => (RugbyModeContext)Context;

    private static GameMode Prepare()
    {
        GameConfig.Instance.RugbyMode = new() { GoalResId = Objective, BallResId = Item };
        DefineObject<ComRugby>(Item, new ResMetaRugby());
        DefineObject<ComItem>(Objective, new ResItem());
        return GameMode.Rugby;
    }

    [Fact]
    public void A_player_scores_by_carrying_the_ball_into_the_goal()
    {
        MoveTo(Players[0], 15);
        Assert.Equal(Players[0].RoleEntity, Mode.Ball!.DirectOwner);

        MoveTo(Players[0], 24);
        Assert.Equal((1, 1), (Mode.GetCampScore(1), Players[0].Stat.GetStatValue(Msg.CONDTYPE.Rugby)));
    }

    [Fact]
    public void The_ball_of_a_dead_carrier_can_be_caught_by_the_killer()
    {
        MoveTo(Players[0], 15);
        // The killer is put on the spot before the kill, so that the ball comes free within reach.
        Players[1].RoleEntity!.Transform2D.SetPosition(At(15), TransformType.Warp, null);
        WholeBattle.Kill(Players[0], Players[1]);
        Run(4);

        Assert.Equal(Players[1].RoleEntity, Mode.Ball!.DirectOwner);
        Assert.Equal(1, Players[1].Stat.GetStatValue(Msg.CONDTYPE.KillRugbyEnemy));
    }
}
