using Skirmish.Scenes;

namespace Skirmish.Client.Tests.Modes;

/// <summary>Checks that the ball of each map can score in its goals.</summary>
public sealed class GoalTests : SceneTest
{
    [Theory]
    [InlineData(1003)]
    [InlineData(1005)]
    public void A_ball_that_stops_in_a_goal_scores_for_the_other_team(uint map)
    {
        GameObjectPoolMgr.CreateInstance();
        var battle = new SampleBattle(map);
        var (ball, goal) = GameStuff.GameContext switch
        {
            FootballModeContext football => (football.Ball, football.GetGoal(2)),
            RugbyModeContext rugby => (rugby.Ball, rugby.GetGoal(2)),
            _ => default,
        };
        ball!.Transform2D.SetPosition(goal!.Transform2D.Pos, TransformType.Move, null);
        battle.Advance(0.2f);

        var scores = (IScoreMonitor)GameStuff.GameContext!;
        Assert.Equal((1, 0), (scores.GetCampScore(1), scores.GetCampScore(2)));
        battle.End();
    }
}
