namespace Skirmish.Battle;

/// <content>The end of the battle.</content>
public partial class GameContext
{
    /// <summary>Raised once, during the last frame. Handlers must not uninitialize the context.</summary>
    public Action? FinishCallback;
    public Action<BattlePlayer>? PlayerFinishCallback;

    public bool WantFinish { get; private set; }

    /// <summary>Ends the battle at the end of the current frame, or of the next one if no frame is running.</summary>
    public void SendFinishSignal() => WantFinish = true;

    /// <summary>Called when a player is out of the battle.</summary>
    public void SetPlayerFinish(BattlePlayer player)
    {
        ProcessPlayerFinish(player);
        PlayerFinishCallback.Raise(player);
    }

    /// <summary>The winning camp. 0 if there is none.</summary>
    public virtual uint GetWinCamp() => 0;

    /// <summary>The time limit of the map. No limit if it is less than 1.</summary>
    protected int GameTimeSec => CreateInfo.MapConfig.GameTimeSec;

    /// <summary>Always false without a time limit.</summary>
    protected bool IsTimeUp => IsLastSeconds(0);

    /// <summary>True if at most this many seconds are left. Negative values stand for seconds after the time limit.</summary>
    protected bool IsLastSeconds(int seconds) =>
        GameTimeSec >= 1 && GameTimeSec * 1000 - FrameSynchr.CurrentTimeMs <= seconds * 1000;

    protected virtual bool CheckFinish() => IsTimeUp;

    protected virtual void ProcessFinish()
    {
    }

    protected virtual void ProcessPlayerFinish(BattlePlayer player)
    {
    }

    private void FinishIfNeeded()
    {
        if (Finished || !(CheckFinish() || WantFinish))
            return;

        Finished = true;
        ProcessFinish();
        FinishCallback.Raise();
    }
}
