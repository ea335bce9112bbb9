namespace Skirmish.Client;

/// <summary>Shows what the battle is about, before it runs.</summary>
public sealed class BattlePrepareState : BattleState<BattlePrepareState>
{
    private GameStartScenario? _scenario;

    public override void OnEnterState(object? arg)
    {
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
        _scenario?.Cancel();
        _scenario = null;
    }

    private void OnScenarioStop()
    {
        if (BattleState.IsNetworkBattle)
            BattleConnector.Instance.RequestGameReady();
        ParentFsm!.EnterState(BattleRunState.Name);
    }
}
