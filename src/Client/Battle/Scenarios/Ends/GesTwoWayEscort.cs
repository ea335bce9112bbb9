using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the explosion of the goal that the bomb has reached.</summary>
[GameMode(GameMode.TwoWayEscort)]
public sealed class GesTwoWayEscort : GameEndScenario
{
    protected override IEnumerator RunCoroutine()
    {
        var bomb = ((TwoWayEscortModeContext)GameStuff.GameContext!).EscortObject;
        if (bomb != null)
            LookAt(bomb.Entity.Transform2D.Pos, 0.5f, CloseView);
        yield return Wait.Seconds(1);

        if (ResultData.WinCamp == 0 || bomb is not { IsFinish: true })
            yield return Wait.Seconds(1);
        else if (bomb.Entity.Performer?.PerformerObj is TwoWayEscortObjPerformer performer)
            yield return performer.ShowFinish(ResultData.WinCamp);
        yield return ShowBattleResultUI(ResultData.WinCamp);
    }
}
