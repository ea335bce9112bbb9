namespace Skirmish.Client;

/// <summary>Shows what the battle is about, before it runs.</summary>
public sealed class BattlePrepareState : BattleState<BattlePrepareState>
{
    private GameStartScenario? _scenario;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddFrameTask(CutShort);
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
        Scheduler.Instance.RemoveTask(CutShort);
        _scenario?.Cancel();
        _scenario = null;
    }

    // A server has not waited, or the player knows all this: the battle goes before its introduction.
    private void CutShort()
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
