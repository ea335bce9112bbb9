namespace Skirmish.Client;

public sealed class CondGameState : Condition<CondGameStateMeta>
{
    protected override bool Check(CondGameStateMeta meta) =>
        Boot.Instance.Fsm.CurrentStateName == meta.StateName
        || OnlineState.Instance?.Fsm.CurrentStateName == meta.StateName
        || HallState.Fsm.CurrentStateName == meta.StateName
        || BattleState.Instance?.Fsm.CurrentStateName == meta.StateName;
}
