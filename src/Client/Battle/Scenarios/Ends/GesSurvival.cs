using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows the rank of the local player, and the winner.</summary>
[GameMode(GameMode.Survival)]
public sealed class GesSurvival : GameEndScenario
{
    protected override IEnumerator RunCoroutine()
    {
        UIBattlePlayerFinish.ShowSelfFinish(ResultData.GetRank(GameStuff.HostCamp) + 1);
        if (ResultData.GetTeamByRank(0) is { PlayerStat: [var winner, ..] } winners)
            UIBattlePlayerFinish.Instance.ShowFinish(winners.Camp == GameStuff.HostCamp, winner);

        while (UIBattlePlayerFinish.HasInstance)
            yield return null;
    }

    protected override void OnStop()
    {
        UIBattlePlayerFinish.DestroyInstance();
        base.OnStop();
    }
}
