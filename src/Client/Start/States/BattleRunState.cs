namespace Skirmish.Client;

/// <summary>Runs the battle. An overlay covers it while this client catches up with the others.</summary>
public sealed class BattleRunState : BattleState<BattleRunState>
{
    // The client has caught up if at most this many received frames still have to be simulated.
    private const int BufferedFrames = 2;

    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddFrameTask(OnUpdate);
        OnUpdate();
        if (BattleState.IsNetworkBattle)
            BattleConnector.Instance.TcpNetwork.SendHeartBeat();
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(OnUpdate);
        if (GameWorld.HasInstance)
            GameWorld.Instance.StopGame();
        Clock.Scale = 1;
        UIBattleRecovery.DestroyInstance();
        UIRoleChoose.DestroyInstance();
        UIRoleDesc.DestroyInstance();
        UIModeDesc.DestroyInstance();
        UIPlayerStatistics.DestroyInstance();
        UIBattleSettings.DestroyInstance();
        if (UIBattle.HasInstance)
            UIBattle.Instance.InputBlock.SetActive(true);
    }

    // If the game is paused before the battle has started, the start is delayed.
    private static void OnUpdate()
    {
        if (GameStuff.GameContext is { Started: false } && !GameWorld.Instance.Paused)
            StartGame();
        CheckBattleRecovery();
    }

    // Shows the overlay from the request for missed frames until all of them are simulated.
    private static void CheckBattleRecovery()
    {
        if (BattleState.IsNetworkBattle && BattleState.IsRequestingSeqs)
            UIBattleRecovery.CreateInstance();
        else if (!BattleState.IsNetworkBattle || GameStuff.FrameSynchr is not { FrameLeft: > BufferedFrames })
            UIBattleRecovery.DestroyInstance();
    }

    private static void StartGame()
    {
        GameWorld.Instance.StartGame();
        if (BattleState.IsNetworkBattle)
            StatisticHost.Record("levelsBegin", new() { ["levelId"] = $"{GameStuff.GameCreateaInfo!.MapConfig.ResId}" });

        // Collect garbage now, and not during the fight.
        ResourceManager.UnloadUnused();
        Display.ReleaseUnusedMemory(GCCollectionMode.Forced);
    }
}
