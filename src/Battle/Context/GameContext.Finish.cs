namespace Skirmish.Battle;

/// <content>When the battle is over.</content>
public partial class GameContext
{
    /// <summary>Raised once, inside the last frame. The context may not be uninitialised from here.</summary>
    public Action? FinishCallback;
    public Action<BattlePlayer>? PlayerFinishCallback;

    public bool WantFinish { get; private set; }

    /// <summary>The battle finishes at the end of this frame, or of the next one when called between frames.</summary>
    public void SendFinishSignal() => WantFinish = true;

    /// <summary>One player is out of the battle.</summary>
    public void SetPlayerFinish(BattlePlayer player)
    {
        ProcessPlayerFinish(player);
        PlayerFinishCallback.Raise(player);
    }

    /// <summary>The winning camp, 0 when there is none.</summary>
    public virtual uint GetWinCamp() => 0;

    /// <summary>The map's limit; there is none below 1.</summary>
    protected int GameTimeSec => CreateInfo.MapConfig.GameTimeSec;

    /// <summary>Never without a time limit.</summary>
    protected bool IsTimeUp => IsLastSeconds(0);

    /// <summary>Fewer than 0 lie beyond the limit.</summary>
    protected bool IsLastSeconds(int seconds) =>
        GameTimeSec >= 1 && GameTimeSec * 1000 - FrameSynchr.CurrentTimeMs <= seconds * 1000;

    protected virtual bool CheckFinish() => IsTimeUp;

    protected virtual void ProcessFinish()
    {
    }

    protected virtual void ProcessPlayerFinish(BattlePlayer player)
    {
    }

    private void FinishWhenDue()
    {
        if (Finished || !(CheckFinish() || WantFinish))
            return;

        Finished = true;
        ProcessFinish();
        FinishCallback.Raise();
    }
}
