/*
 * Met if the game mode fits and at least one of four state machines is in the named state.
 */
namespace Skirmish.Client;

public sealed class CondGameState : Condition<CondGameStateMeta>
{
    /// <summary>
    /// The default mode fits any battle, and also no battle at all.
    /// </summary>
    protected override bool Check(CondGameStateMeta meta) =>
        (meta.Mode == default || GameStuff.GameContext?.Mode == meta.Mode)
        && (Boot.Instance.Fsm.CurrentStateName == meta.StateName
        || OnlineState.Instance?.Fsm.CurrentStateName == meta.StateName
        || HallState.Fsm.CurrentStateName == meta.StateName
        || BattleState.Instance?.Fsm.CurrentStateName == meta.StateName);
}
