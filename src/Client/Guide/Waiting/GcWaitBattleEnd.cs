namespace Skirmish.Client;

public sealed class GcWaitBattleEnd : GuideClip<GcWaitBattleEndMeta>
{
    protected override void OnStart() => BattleState.LeaveBattleDelg += Stop;
    protected override void OnStop() => BattleState.LeaveBattleDelg -= Stop;
}
