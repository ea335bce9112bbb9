using System.Collections;

namespace Skirmish.Client;

/// <summary>Shows how the base of the losing side explodes.</summary>
/// <param name="smoothTime">Seconds for the camera movement.</param>
public abstract class GesFallenBase(float smoothTime) : GameEndScenario
{
    private const float DefaultShowSeconds = 3;

    protected override IEnumerator RunCoroutine()
    {
        var battle = GameStuff.GameContext!;
        var destroyedBase = ResultData.WinCamp is 1 or 2
            ? ((IBaseInfoMonitor)battle).GetCampBaseEntity(GameCommon.OtherCamp(ResultData.WinCamp))
            : null;
        LookAt(destroyedBase?.Transform2D.BodyCenterPos ?? battle.Map.GetCenterPos(), smoothTime, MediumView);
        yield return Wait.Seconds(1);

        var tower = destroyedBase?.Performer?.PerformerObj as BaseTowerPerformer;
        yield return Wait.Seconds(tower ? tower.ShowExplode() : DefaultShowSeconds);
        yield return ShowBattleResultUI(ResultData.WinCamp);
    }
}
