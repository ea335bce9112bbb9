using System.Collections;

namespace Skirmish.Client;

/// <summary>Loads the battle behind a screen that tells who plays and what it is about.</summary>
public sealed class BattleLoadingState : BattleState<BattleLoadingState>
{
    // Seconds of loading between two drawn frames, so that the screen still moves.
    private const float Slice = 0.06f;

    // What loading the world takes of the whole way.
    private const float WorldShare = 0.8f;

    // Seconds that a battle among people loads at least, so that everybody sees who plays.
    private const double LeastAmongPeople = 8;

    // Frames that are always under way.
    private const int FramesBehind = 3;

    // Maps with higher numbers are those of lessons.
    private const uint LastMap = 9999;

    private readonly HashSet<string> _ready = [];
    private bool _isLoaded;
    private Routine? _loadCoroutine;

    /// <summary>The server waits for nobody any more.</summary>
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
        var isLesson = GameStuff.GameCreateaInfo.MapConfig.ResId > LastMap;
        UIBattleLoading.CreateInstance(isLesson ? "UI/Guide/UIGuideBattleLoading" : UIBattleLoading.ResKey);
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

    /// <summary>The battle lies ready on his machine. A computer player is nobody whom others wait for.</summary>
    public bool IsReady(BattlePlayerData player) => AllPlayerReady || player.IsComputer || _ready.Contains(player.UserId);

    public void AddReadyPlayer(string userId) => _ready.Add(userId);

    /// <summary>What happened while the player was cut off. His own last word may have been lost just then.</summary>
    public void TakeReady(Msg.CSRspPvpLogin reply)
    {
        if (_isLoaded)
            TellLoaded();
        _ready.UnionWith(reply.ReadyPlayers);
        AllPlayerReady |= reply.LoadingUILeftTime == 0;
    }

    // Loading ends in the next state, unless something has thrown.
    private void LeaveIfFailed()
    {
        if (_loadCoroutine is not { Done: true })
            return;
        UIPopupTips.ShowLocalized("BattleLoadFail");
        BattleState.ProcessLeaveBattle();
    }

    private IEnumerator DoLoading(GameCreateInfo info)
    {
        var start = Clock.RealTime;
        GameWorld.CreateInstance();
        var camera = GameWorld.Instance.GameCamera.CtrlCamera;
        camera.Enabled = false;
        yield return null;
        while (UIBattleLoading.HasInstance && UIBattleLoading.Instance.IsOpening)
            yield return null;

        yield return LoadWorld(info);
        Listen(GameStuff.GameContext!);
        var isRunning = info.CurrentSeq > 0;
        if (BattleState.IsNetworkBattle)
        {
            if (!isRunning && info.PlayerDatas.Count(player => !player.IsComputer) > 1)
                yield return ShowPlayers(until: start + LeastAmongPeople);
            TellLoaded();
        }
        if (isRunning)
            yield return CatchUp((int)info.CurrentSeq);
        Progress = 1;
        while (!AllPlayerReady && !GameStuff.FrameSynchr!.CanStart)
            yield return null;

        camera.Enabled = true;
        ParentFsm!.EnterState(info.ShowScenario && !isRunning ? BattlePrepareState.Name : BattleRunState.Name);
    }

    private static void Listen(GameContext battle)
    {
        battle.FinishCallback += BattleState.Instance!.ProcessBattleFinish;
        battle.PlayerFinishCallback += BattleState.Instance.ProcessPlayerFinish;
    }

    private IEnumerator LoadWorld(GameCreateInfo info)
    {
        var sliceEnd = Clock.RealTime + Slice;
        foreach (var progress in GameWorld.Instance.Load(info))
        {
            Progress = WorldShare * progress;
            if (Clock.RealTime < sliceEnd)
                continue;
            yield return null;
            sliceEnd = Clock.RealTime + Slice;
        }
    }

    private void TellLoaded()
    {
        _isLoaded = true;
        BattleConnector.SendMsg(new Msg.CSHead { MsgId = Msg.CSMsgID.ReqPvpPlayerReady });
    }

    private IEnumerator ShowPlayers(double until)
    {
        var (from, begin) = (Progress, Clock.RealTime);
        while (Clock.RealTime < until)
        {
            Progress = float.Lerp(from, 1, (float)((Clock.RealTime - begin) / (until - begin)));
            yield return null;
        }
    }

    /// <summary>The battle runs already: everything that happened in it happens again, as fast as this machine can.</summary>
    private static IEnumerator CatchUp(int sequences)
    {
        var synchr = GameStuff.FrameSynchr!;
        GameWorld.Instance.StartGame();
        synchr.IsSpeedUpMode = true;
        BattleState.RequestSeqs(0, sequences);
        BattleConnector.Instance.RequestGameReady();
        while (BattleState.IsRequestingSeqs)
            yield return null;
        while (synchr.FrameLeft >= FramesBehind)
        {
            // By drawn frames it would take seconds: the world runs three of battle in each.
            for (var end = Clock.RealTime + Slice; Clock.RealTime < end && synchr.FrameLeft >= FramesBehind;)
                GameStuff.GameContext!.UpdateLogic(Slice);
            yield return null;
        }
        synchr.IsSpeedUpMode = false;
    }
}
