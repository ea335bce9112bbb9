namespace Skirmish.Client;

/// <summary>Plays the introduction of the battle's mode.</summary>
public sealed class BattlePrepareState : BattleState<BattlePrepareState>
{
    private GameStartScenario? _scenario;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddFrameTask(CheckSkip);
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
        Scheduler.Instance.RemoveTask(CheckSkip);
        _scenario?.Cancel();
        _scenario = null;
    }

    // Skips the introduction if the player presses a key, or if the server has already started the battle.
    private void CheckSkip()
    {
        if (Keyboard.AnyPressed || (BattleState.IsNetworkBattle && GameStuff.FrameSynchr!.CanStart))
            OnScenarioStop();
    }

    private void OnScenarioStop()
    {
        if (BattleState.IsNetworkBattle)
            BattleConnector.Instance.RequestGameReady();
        ParentFsm!.EnterState(BattleRunState.Name);
    }
}
