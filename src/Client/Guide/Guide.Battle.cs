namespace Skirmish.Client;

/// <content>What a lesson changes in a battle.</content>
public sealed partial class Guide
{
    // A battle that is over has taken its pause along.
    private readonly Stack<GameWorld?> _paused = [];
    // None after the guide itself has led the player out.
    private GameCreateInfo? _battle;
    private ICameraLock? _cameraLock;

    /// <summary>The player has walked out of the guide's battle.</summary>
    public bool IsLeft => _battle != null && GameStuff.GameCreateaInfo != _battle;

    public void EnterBattle(GameCreateInfo battle)
    {
        _battle = battle;
        OnlineState.Instance!.Fsm.EnterState(BattleState.Name, battle);
    }

    /// <summary>From now on it may end without an end to the guide.</summary>
    public void ReleaseBattle() => _battle = null;

    /// <summary>The battle stands still, if there is one, until <see cref="Resume"/> was called as often.</summary>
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

    /// <summary>The camera looks where the guide wants, instead of where it wanted before.</summary>
    public void AddCameraLock(ICameraLock target)
    {
        if (!BattleCamera.Instance)
            return;
        RemoveCameraLock();
        _cameraLock = target;
        BattleCamera.Instance.AddLockTarget(target);
    }

    /// <summary>It is the player's again.</summary>
    public void RemoveCameraLock()
    {
        if (_cameraLock != null && BattleCamera.Instance)
            BattleCamera.Instance.RemoveLockTarget(_cameraLock);
        _cameraLock = null;
    }

    public bool HasCameraLock(ICameraLock target) => _cameraLock == target;

    private void LeaveBattle()
    {
        if (_battle != null && !IsLeft)
            HallState.ProcessEnterHall();
    }
}
