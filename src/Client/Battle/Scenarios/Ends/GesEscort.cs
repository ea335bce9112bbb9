using System.Collections;

namespace Skirmish.Client;

/// <summary>Lets the crystals fly from the cart into the goal if the escorting side has won.</summary>
[GameMode(GameMode.Escort)]
public sealed class GesEscort : GameEndScenario
{
    private const uint Escorts = 1;

    protected override IEnumerator RunCoroutine()
    {
        var cart = ((EscortModeContext)GameStuff.GameContext!).EscortObject;
        if (cart != null)
            LookAt(cart.Entity.Transform2D.Pos, 0.5f, CloseView);
        yield return Wait.Seconds(1);

        if (ResultData.WinCamp == Escorts && cart?.TargetEntity?.Performer is { } goal
            && cart.Entity.Performer?.PerformerObj is EscortObjPerformer performer)
        {
            yield return performer.CrystalFly();
            if (goal.PerformerObj is EscortEndPerformer { ActivePs: { } sparks } && sparks)
            {
                sparks.Play();
                yield return Wait.Seconds(1);
            }
        }
        yield return ShowBattleResultUI(ResultData.WinCamp);
    }
}
