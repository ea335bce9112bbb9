namespace Skirmish.Client;

/// <summary>The battle itself.</summary>
public sealed class BattleRunState : BattleState<BattleRunState>
{
    public override void OnEnterState(object? arg)
    {
        Scheduler.Instance.AddLoopTask(OnUpdate, loopCount: 0, interval: 0, delay: 0);
        OnUpdate();
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(OnUpdate);
        if (GameWorld.HasInstance)
            GameWorld.Instance.StopGame();
        Clock.Scale = 1;
        UIRoleChoose.DestroyInstance();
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
    }

    private static void StartGame()
    {
        GameWorld.Instance.StartGame();

        // What loading has left behind goes now, and not in the middle of the fight.
        ResourceManager.UnloadUnused();
        GC.Collect();
        GC.WaitForPendingFinalizers();
    }
}
