namespace Skirmish.Battle;

/// <content>The end of a battle and its results.</content>
public partial class GameContext
{
    public Action? FinishCallback;
    public Action<BattlePlayer>? PlayerFinishCallback;

    public bool WantFinish { get; private set; }

    /// <summary>The battle finishes at the end of this frame, or of the next one when called between frames.</summary>
    public void SendFinishSignal() => WantFinish = true;

    public void SetPlayerFinish(BattlePlayer player)
    {
        ProcessPlayerFinish(player);
        PlayerFinishCallback?.Invoke(player);
    }

    /// <summary>The winning camp, 0 when there is none.</summary>
    public virtual uint GetWinCamp() => 0;
    public virtual PlayerResultData CollectPlayerResultData(BattlePlayer player) => throw new NotSupportedException("GameContext.CollectPlayerResultData");
    public virtual GameResultData CollectResultData() => throw new NotSupportedException("GameContext.CollectResultData");

    /// <summary>Whether the map's time is up; a map without a limit never ends by itself.</summary>
    protected virtual bool CheckFinish() =>
        Map.Config.GameTimeSec >= 1 && FrameSynchr.CurrentFrame * FrameSynchr.MsPerFrame / 1000 >= Map.Config.GameTimeSec;

    protected virtual void ProcessFinish()
    {
    }

    private void FinishWhenDue()
    {
        if (Finished || !(CheckFinish() || WantFinish))
            return;

        Finished = true;
        ProcessFinish();
        FinishCallback?.Invoke();
    }

    protected virtual void ProcessPlayerFinish(BattlePlayer player)
    {
    }

    protected virtual void CalcScore() => throw new NotSupportedException("GameContext.CalcScore");
    protected virtual void AddKdaScore() => throw new NotSupportedException("GameContext.AddKdaScore");
    protected virtual void AddDhcScore() => throw new NotSupportedException("GameContext.AddDhcScore");
    protected virtual void AddWinLoseScore() => throw new NotSupportedException("GameContext.AddWinLoseScore");

    protected virtual void AddModeScore()
    {
    }

    protected virtual void MakeScoreUnique() => throw new NotSupportedException("GameContext.MakeScoreUnique");

    protected virtual int GetPlayerFinishIndex(BattlePlayer player) => PlayerMgr.PlayerList.IndexOf(player);
    protected virtual void FillResultBaseData(GameResultData result) => throw new NotSupportedException("GameContext.FillResultBaseData");

    protected virtual void FillReusltMvpPlayerData(GameResultData result)
    {
    }

    protected virtual void FillResultDataEx(GameResultData result)
    {
    }

    protected virtual void CollectChenghaoData() => throw new NotSupportedException("GameContext.CollectChenghaoData");
    protected virtual void FillResultPlayerData(BattlePlayer player, Msg.CSDTPvpPlayerStat stat) => throw new NotSupportedException("GameContext.FillResultPlayerData");
}
