using System.Collections;

namespace Skirmish.Client;

/// <summary>Plays the victory animation of the area.</summary>
[GameMode(GameMode.CtrlArea)]
public sealed class GesCtrlArea : GameEndScenario
{
    private const float MaxShowSeconds = 1.5f;

    protected override IEnumerator RunCoroutine()
    {
        var area = ((CtrlAreaModeContext)GameStuff.GameContext!).CtrlArea?.Entity;
        if (area != null)
            LookAt(area.Transform2D.Pos, 0.5f, MediumView);
        yield return Wait.Seconds(1.5f);

        if (ResultData.WinCamp != 0 && area?.Performer?.PerformerObj is CtrlAreaPerformer performer)
            yield return Wait.Seconds(Math.Min(MaxShowSeconds, performer.ShowFinish()));
        yield return ShowBattleResultUI(ResultData.WinCamp);
    }
}
