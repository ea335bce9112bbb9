using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the ball, the goal to score in, and the spawn area.</summary>
/// <param name="target">Text key of the instruction.</param>
/// <param name="blinkTime">Seconds for which the ball blinks.</param>
/// <param name="moveTime">Seconds for the camera movement to the goal.</param>
/// <param name="goalTime">Seconds for which the goal is shown after it has started to blink.</param>
public abstract class GssBallGame<TCfg>(string target, float blinkTime, float moveTime, float goalTime) : GameStartScenario
    where TCfg : BallModeConfig
{
    private const float BlinkInterval = 0.15f;

    protected override IEnumerator RunCoroutine()
    {
        var battle = (BallModeContext<TCfg>)GameStuff.GameContext!;
        LookAt(Map.GetCenterPos(), 0, MediumView);
        UIBattleFlyTips.Show(Texts.Get(target), 0);
        yield return Wait.Seconds(0.5f);

        Blink(battle.Ball, BlinkInterval, blinkTime);
        yield return Wait.Seconds(1);

        var goal = battle.GetGoal(EnemyCamp);
        if (goal != null)
            LookAt(goal.Transform2D.Pos, moveTime, MediumView);
        yield return Wait.Seconds(1.5f);

        Blink(goal, BlinkInterval, 1.5f);
        yield return Wait.Seconds(goalTime);

        UIBattleFlyTips.Hide();
        LookHome(0.1f);
        yield return Wait.Seconds(2.5f);
    }
}
