namespace Skirmish.Client;

/// <summary>The battle runs. A cover lies over it while this machine catches up with the others.</summary>
public sealed class BattleRunState : BattleState<BattleRunState>
{
    // Frames that are always under way.
    private const int FramesBehind = 2;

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

    // Whoever pauses the battle before it began puts off its beginning.
    private static void OnUpdate()
    {
        if (GameStuff.GameContext is { Started: false } && !GameWorld.Instance.Paused)
            StartGame();
        CheckBattleRecovery();
    }

    // Covers the battle from the question for what was missed until this machine is where the others are.
    private static void CheckBattleRecovery()
    {
        if (BattleState.IsNetworkBattle && BattleState.IsRequestingSeqs)
            UIBattleRecovery.CreateInstance();
        else if (!BattleState.IsNetworkBattle || GameStuff.FrameSynchr is not { FrameLeft: > FramesBehind })
            UIBattleRecovery.DestroyInstance();
    }

    private static void StartGame()
    {
        GameWorld.Instance.StartGame();
        if (BattleState.IsNetworkBattle)
            StatisticHost.Note("levelsBegin", new() { ["levelId"] = $"{GameStuff.GameCreateaInfo!.MapConfig.ResId}" });

        // What loading has left behind goes now, and not in the middle of the fight.
        ResourceManager.UnloadUnused();
        Display.ReleaseUnusedMemory(GCCollectionMode.Forced);
    }
}
