/*
 * Ends a running battle while the guide goes on.
 */
namespace Skirmish.Client;

public sealed class GcLeaveBattle : GuideAction<GcLeaveBattleMeta>
{
    protected override void Act()
    {
        if (Meta.EnterEmptyState)
            HallState.ForceEnterState = HallEmptyState.Name;
        // Released first, so that HasLeftBattle stays false once the battle is gone.
        Guide.ReleaseBattle();
        if (BattleRunState.IsInstanceActive)
            BattleState.Instance!.Fsm.EnterState(BattleEndState.Name);
    }
}
