namespace Skirmish.Client;

/// <content>The changes that a guide makes in a battle. They are undone at its end.</content>
public sealed partial class Guide
{
    // The worlds paused by this guide. Entries of battles that have ended are destroyed objects.
    private readonly Stack<GameWorld?> _paused = [];
    // The battle started by this guide. Null if there is none, or if the guide has released it.
    private GameCreateInfo? _battle;
    private ICameraLock? _cameraLock;

    /// <summary>True if the player has left the battle that the guide started.</summary>
    public bool HasLeftBattle => _battle != null && GameStuff.GameCreateaInfo != _battle;

    public void EnterBattle(GameCreateInfo battle)
    {
        _battle = battle;
        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, battle);
    }

    /// <summary>Allows the battle to end without ending the guide.</summary>
    public void ReleaseBattle() => _battle = null;

    /// <summary>Pauses the battle, if there is one. Every call needs a matching call of <see cref="Resume"/>.</summary>
    public void Pause()
    {
        var world = GameWorld.HasInstance ? GameWorld.Instance : null;
        if (world)
            world.Paused = true;
        _paused.Push(world);
    }

    public void Resume()
    {
        if (_paused.TryPop(out var world) && world)
            world.Paused = false;
    }

    /// <summary>Replaces the guide's previous camera position.</summary>
    public void AddCameraLock(ICameraLock target)
    {
        if (!BattleCamera.Instance)
            return;
        RemoveCameraLock();
        _cameraLock = target;
        BattleCamera.Instance.AddLockTarget(target);
    }

    /// <summary>Returns the camera to the player.</summary>
    public void RemoveCameraLock()
    {
        if (_cameraLock != null && BattleCamera.Instance)
            BattleCamera.Instance.RemoveLockTarget(_cameraLock);
        _cameraLock = null;
    }

    public bool HasCameraLock(ICameraLock target) => _cameraLock == target;

    private void LeaveBattle()
    {
        if (_battle != null && !HasLeftBattle)
            HallState.ProcessEnterHall();
    }
}
