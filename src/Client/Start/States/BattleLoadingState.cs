using System.Collections;

namespace Skirmish.Client;

/// <summary>Loads the battle behind a screen that tells who plays and what it is about.</summary>
public sealed class BattleLoadingState : BattleState<BattleLoadingState>
{
    // Seconds of loading between two drawn frames, so that the screen still moves.
    private const float Slice = 0.06f;

    // What loading the world takes of the whole way.
    private const float WorldShare = 0.8f;

    // Frames that are always under way.
    private const int FramesBehind = 3;

    private Routine? _loadCoroutine;

    /// <summary>The server waits for nobody any more.</summary>
    public bool AllPlayerReady { get; set; }

    /// <summary>From 0 to 1.</summary>
    public float Progress { get; private set; }

    public override void OnEnterState(object? arg)
    {
        Progress = 0;
        AllPlayerReady = GameStuff.GameCreateaInfo!.AllReady;
        AudioManager.Instance.BgmEnable = AudioManager.Instance.AudioEnable = false;
        UIBattleLoading.CreateInstance();
        Scheduler.Instance.StartCoroutine(DoLoading(GameStuff.GameCreateaInfo!), ref _loadCoroutine);
    }

    public override void OnLeaveState()
    {
        Scheduler.Instance.StopCoroutine(ref _loadCoroutine);
        UIBattleLoading.DestroyInstance();
        GameSettings.Instance.ApplySettings();
    }

    private IEnumerator DoLoading(GameCreateInfo info)
    {
        GameWorld.CreateInstance();
        var camera = GameWorld.Instance.GameCamera.CtrlCamera;
        camera.Enabled = false;
        yield return null;
        while (UIBattleLoading.HasInstance && UIBattleLoading.Instance.IsOpening)
            yield return null;

        var sliceEnd = Clock.RealTime + Slice;
        foreach (var progress in GameWorld.Instance.Load(info))
        {
            Progress = WorldShare * progress;
            if (Clock.RealTime < sliceEnd)
                continue;
            yield return null;
            sliceEnd = Clock.RealTime + Slice;
        }
        var battle = GameStuff.GameContext!;
        battle.FinishCallback += BattleState.Instance!.ProcessBattleFinish;
        battle.PlayerFinishCallback += BattleState.Instance.ProcessPlayerFinish;
        if (BattleState.IsNetworkBattle)
        {
            GameStuff.HostPlayer?.UsePropItemCallback += (_, trick) => UseItemMgr.Instance.RepUseProp(trick, info.BattleId);
            BattleConnector.SendMsg(Msg.CSMsgID.ReqPvpPlayerReady);
        }
        if (info.CurrentSeq > 0)
            yield return CatchUp();
        Progress = 1;
        while (!AllPlayerReady && !GameStuff.FrameSynchr!.CanStart)
            yield return null;

        camera.Enabled = true;
        ParentFsm!.EnterState(info is { ShowScenario: true, CurrentSeq: 0 } ? BattlePrepareState.Name : BattleRunState.Name);
    }

    /// <summary>The battle runs already: everything that happened in it happens again, as fast as this machine can.</summary>
    private static IEnumerator CatchUp()
    {
        var synchr = GameStuff.FrameSynchr!;
        GameWorld.Instance.StartGame();
        synchr.IsSpeedUpMode = true;
        BattleState.RequestSeqs(0);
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
