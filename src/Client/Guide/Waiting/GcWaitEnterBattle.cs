namespace Skirmish.Client;

public sealed class GcWaitEnterBattle : GuideWait<GcWaitEnterBattleMeta>
{
    protected override bool IsOver => BattleState.IsInstanceActive && !BattleLoadingState.IsInstanceActive;
}
