namespace Skirmish.Client;

public sealed class GcLoadBattle : GuideWait<GcLoadBattleMeta>
{
    private const uint FirstMap = 20001;

    protected override bool IsOver => !BattleState.IsInstanceActive || !BattleLoadingState.IsInstanceActive;

    protected override void OnStart()
    {
        if (!OnlineState.IsInstanceActive)
            return;
        Guide.EnterBattle(Meta.Id == FirstMap ? GameCreateInfo.CreateGuideMap1() : GameCreateInfo.CreateGuideMap2());
        if (Meta.Pause)
            Guide.Pause();
    }
}
