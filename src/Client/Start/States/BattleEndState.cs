namespace Skirmish.Client;

/// <summary>Shows the end of the battle, and then leaves it.</summary>
public sealed class BattleEndState : BattleState<BattleEndState>
{
    private Scenario? _scenario;

    /// <param name="arg">
    /// The battle's <see cref="GameResultData"/>, or a <see cref="Scenario"/> to play. Null leaves the battle at once.
    /// </param>
    public override void OnEnterState(object? arg)
    {
        if (BattleState.IsNetworkBattle)
        {
            StatisticHost.RecordLatency(BattleConnector.Instance.TcpNetwork);
            BattleConnector.Instance.Disconnect();
        }
        AudioManager.Instance.StopAllSound();
        AudioManager.Instance.SetBgm(null);
        AudioManager.Instance.SetBgmSpeed(1);
        _scenario = arg as Scenario;
        if (arg is GameResultData result && GameStuff.GameContext is { } battle)
        {
            var scenario = GameEndScenario.Create(battle.Mode);
            scenario.ResultData = result;
            _scenario = scenario;
        }

        if (_scenario != null)
            _scenario.Start(BattleState.ProcessLeaveBattle);
        else
            BattleState.ProcessLeaveBattle();
    }

    public override void OnLeaveState()
    {
        _scenario?.Cancel();
        _scenario = null;
    }
}
