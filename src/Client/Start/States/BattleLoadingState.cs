using System.Collections;

namespace Skirmish.Client;

/// <summary>Loads the battle behind a screen that shows its players and its mode.</summary>
public sealed class BattleLoadingState : BattleState<BattleLoadingState>
{
    // Seconds of loading between two rendered frames, so that the screen stays animated.
    private const float SliceSeconds = 0.06f;

    // The part of the progress bar that stands for loading the world.
    private const float WorldFraction = 0.8f;

    // Minimum loading time in seconds if several people play, so that they can see each other.
    private const double MinOnlineSeconds = 8;

    // The client has caught up if fewer than this many received frames still have to be simulated.
    private const int BufferedFrames = 3;

    // Higher numbers are maps of the tutorial.
    private const uint LastNormalMap = 9999;

    private readonly HashSet<string> _ready = [];
    private bool _isLoaded;
    private Routine? _loadCoroutine;

    /// <summary>True if the server no longer waits for any player.</summary>
    public bool AllPlayerReady { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public override void OnEnterState(object? arg)
    {
        (Progress, _isLoaded) = (0, false);
        AllPlayerReady = GameStuff.GameCreateaInfo!.AllReady;
        _ready.Clear();
        _ready.UnionWith(GameStuff.GameCreateaInfo.ReadyPlayerList);
        AudioManager.Instance.BgmEnable = AudioManager.Instance.AudioEnable = false;
        var isTutorial = GameStuff.GameCreateaInfo.MapConfig.ResId > LastNormalMap;
        UIBattleLoading.CreateInstance(isTutorial ? "UI/Guide/UIGuideBattleLoading" : UIBattleLoading.ResKey);
        Scheduler.Instance.StartCoroutine(DoLoading(GameStuff.GameCreateaInfo!), ref _loadCoroutine);
        Scheduler.Instance.AddFrameTask(LeaveIfFailed);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.RemoveTask(LeaveIfFailed);
        Scheduler.Instance.StopCoroutine(ref _loadCoroutine);
        UIBattleLoading.DestroyInstance();
        GameSettings.Instance.ApplySettings();
    }

    /// <summary>True if the player has loaded the battle. Bots always have.</summary>
    public bool IsReady(BattlePlayerData player) => AllPlayerReady || player.IsComputer || _ready.Contains(player.UserId);

    public void AddReadyPlayer(string userId) => _ready.Add(userId);

    /// <summary>
    /// Updates the ready players after a reconnection. Sends the player's own state again, because that message may have been lost.
    /// </summary>
    public void UpdateReadyPlayers(Msg.CSRspPvpLogin reply)
    {
        if (_isLoaded)
            SendLoaded();
        _ready.UnionWith(reply.ReadyPlayers);
        AllPlayerReady |= reply.LoadingUILeftTime == 0;
    }

    // If loading succeeds, its last step enters the next state. If the coroutine has ended and this state is still active, it has thrown.
    private void LeaveIfFailed()
    {
        if (_loadCoroutine is not { Done: true })
            return;
        UIPopupTips.ShowLocalized("BattleLoadFail");
        BattleState.ProcessLeaveBattle();
    }

    private IEnumerator DoLoading(GameCreateInfo info)
    {
        var startTime = Clock.RealTime;
        GameWorld.CreateInstance();
        var camera = GameWorld.Instance.GameCamera.CtrlCamera;
        camera.Enabled = false;
        yield return null;
        while (UIBattleLoading.HasInstance && UIBattleLoading.Instance.IsOpening)
            yield return null;

        yield return LoadWorld(info);
        Subscribe(GameStuff.GameContext!);
        var isRunning = info.CurrentSeq > 0;
        if (BattleState.IsNetworkBattle)
        {
            if (!isRunning && info.PlayerDatas.Count(player => !player.IsComputer) > 1)
                yield return ShowPlayers(endTime: startTime + MinOnlineSeconds);
            SendLoaded();
        }
        if (isRunning)
            yield return CatchUp((int)info.CurrentSeq);
        Progress = 1;
        while (!AllPlayerReady && !GameStuff.FrameSynchr!.CanStart)
            yield return null;

        camera.Enabled = true;
        ParentFsm!.EnterState(info.ShowScenario && !isRunning ? BattlePrepareState.Name : BattleRunState.Name);
    }

    private static void Subscribe(GameContext battle)
    {
        battle.FinishCallback += BattleState.Instance!.ProcessBattleFinish;
        battle.PlayerFinishCallback += BattleState.Instance.ProcessPlayerFinish;
    }

    private IEnumerator LoadWorld(GameCreateInfo info)
    {
        var sliceEnd = Clock.RealTime + SliceSeconds;
        foreach (var progress in GameWorld.Instance.Load(info))
        {
            Progress = WorldFraction * progress;
            if (Clock.RealTime < sliceEnd)
                continue;
            yield return null;
            sliceEnd = Clock.RealTime + SliceSeconds;
        }
    }

    private void SendLoaded()
    {
        _isLoaded = true;
        BattleConnector.SendMsg(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpPlayerReady });
    }

    private IEnumerator ShowPlayers(double endTime)
    {
        var (startProgress, startTime) = (Progress, Clock.RealTime);
        while (Clock.RealTime < endTime)
        {
            Progress = float.Lerp(startProgress, 1, (float)((Clock.RealTime - startTime) / (endTime - startTime)));
            yield return null;
        }
    }

    /// <summary>Joins a running battle: simulates all its frames so far, as fast as possible.</summary>
    private IEnumerator CatchUp(int sequences)
    {
        var (battle, synchr) = (GameStuff.GameContext!, GameStuff.FrameSynchr!);
        GameWorld.Instance.StartGame();
        synchr.IsSpeedUpMode = true;
        BattleState.RequestSeqs(0, sequences);
        BattleConnector.Instance.RequestGameReady();
        while (BattleState.IsRequestingSeqs)
            yield return null;
        var (startProgress, frames) = (Progress, synchr.FrameLeft);
        while (synchr.FrameLeft >= BufferedFrames)
        {
            // Run as many steps as fit into the time slice, because one step per rendered frame would take too long. If the battle has
            // ended, there are no more steps, and the server will soon send the result.
            for (var end = Clock.RealTime + SliceSeconds; Clock.RealTime < end && synchr.FrameLeft >= BufferedFrames && !battle.Finished;)
                battle.UpdateLogic(SliceSeconds);
            Progress = Math.Max(Progress, float.Lerp(1, startProgress, (float)synchr.FrameLeft / frames));
            yield return null;
        }
        synchr.IsSpeedUpMode = false;
    }
}
