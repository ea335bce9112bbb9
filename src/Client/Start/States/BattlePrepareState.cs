namespace Skirmish.Client;

/// <summary>Shows what the battle is about, before it runs.</summary>
public sealed class BattlePrepareState : BattleState<BattlePrepareState>
{
    private GameStartScenario? _scenario;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddLoopTask(FollowOthers, loopCount: -1, interval: 0, delay: 0);
        var mode = GameStuff.GameContext!.Mode;
        _scenario = GameStartScenario.Create(mode);
        if (_scenario != null)
        {
            _scenario.Start(OnScenarioStop);
            return;
        }
        UIBattleFlyTips.ShowTarget(mode);
        OnScenarioStop();
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(FollowOthers);
        _scenario?.Cancel();
        _scenario = null;
    }

    // The server has not waited: the battle goes before its introduction.
    private void FollowOthers()
    {
        if (BattleState.IsNetworkBattle && GameStuff.FrameSynchr!.CanStart)
            OnScenarioStop();
    }

    private void OnScenarioStop()
    {
        if (BattleState.IsNetworkBattle)
            BattleConnector.Instance.RequestGameReady();
        ParentFsm!.EnterState(BattleRunState.Name);
    }
}
