namespace Skirmish.Client;

/// <summary>The player is in a battle, from its loading screen until its results.</summary>
public sealed partial class BattleState : OnlineState<BattleState>
{
    /// <summary>Replaces the return to the lobby when the battle is left. Reset at the start of each battle.</summary>
    public static Action? LeaveBattleDelg { get; set; }

    public Fsm Fsm { get; private set; } = null!;

    public static void ProcessLeaveBattle()
    {
        if (LeaveBattleDelg != null)
            LeaveBattleDelg();
        else
            HallState.ProcessEnterHall();
    }

    /// <summary>Called by the simulation when the battle is over.</summary>
    public void ProcessBattleFinish()
    {
        var battle = GameStuff.GameContext!;
        var result = battle.CollectResultData();
        if (IsNetworkBattle)
            SendReport(BattleReport.Of(battle, result));
        else
            Fsm.EnterState(BattleEndState.Name, result);
    }

    /// <summary>Called when a player is out and the others fight on.</summary>
    public void ProcessPlayerFinish(BattlePlayer player)
    {
        if (IsNetworkBattle)
            ReportFinish(player);
        else if (player == GameStuff.HostPlayer)
            UIBattlePlayerFinish.ShowSelfFinish(
                (uint)(player.Context.PlayerMgr.PlayerList.Count - player.Context.GetPlayerFinishIndex(player)));
    }

    public override void Initialize() => Fsm = Fsm.CreateSingleton<BattleStateAttribute>();

    /// <param name="arg">The <see cref="GameCreateInfo"/> of the battle.</param>
    public override void OnEnterState(object? arg)
    {
        ReleaseMemory(GCCollectionMode.Forced);
        Begin((GameCreateInfo)arg!);
    }

    /// <summary>Another battle follows immediately. Resources stay loaded, because it mostly needs the same ones.</summary>
    public override void OnRefreshState(object? arg)
    {
        End();
        Begin((GameCreateInfo)arg!);
    }

    public override void OnLeaveState()
    {
        End();
        // The lobby needs far less memory, so return it to the system.
        ReleaseMemory(GCCollectionMode.Aggressive);
    }

    private void Begin(GameCreateInfo info)
    {
        LeaveBattleDelg = null;
        ApplySetting();
        GameSettings.Instance.SettingUpdateCallback += ApplySetting;
        PlayMusic(info);
        BattleHost.View = new BattleView();
        BattleHost.Warmup = new BattleWarmup();
        GameStuff.Init(info);
        if (IsNetworkBattle)
            OpenConnections();
        Fsm.EnterState(BattleLoadingState.Name, info);
    }

    private void End()
    {
        if (IsNetworkBattle)
            CloseConnections();
        // First, because leaving the loading screen applies the settings again.
        GameSettings.Instance.SettingUpdateCallback -= ApplySetting;
        AudioManager.Instance.SetBgmSpeed(1);
        if (UISystem.HasInstance)
            UISystem.Instance.ScreenMask.SceneNode.SetActive(false);
        Fsm.LeaveCurrentState();
        if (GameWorld.HasInstance)
        {
            GameWorld.Instance.Unload();
            GameWorld.DestroyInstance();
        }
        AudioManager.Instance.SetBgm(null);
        SkeletonRenderer.FastMode = false;
        Display.HalvesWorldResolution = false;
        UIBattleFlyTips.DestroyInstance();
        UIBattleEventTips.DestroyInstance();
        UIBattleEventTips2.DestroyInstance();
        UIBattlePlayerFinish.DestroyInstance();
    }

    private static void ApplySetting()
    {
        (FrameLimiter.IdleRate, FrameLimiter.BackgroundRate) = (GameSettings.Instance.FrameRate, 30);
        SkeletonRenderer.FastMode = GameSettings.Instance.HighFps;
        Display.HalvesWorldResolution = GameSettings.Instance.QualityLevel == 0 || Display.Window is { HasGpu: false };
        UISystem.Instance.ScreenMask.SceneNode.SetActive(GameSettings.Instance.QualityLevel > 0);
    }

    // The map's own music, if it has any. Chosen by the battle's id, so that all its players hear the same.
    private static void PlayMusic(GameCreateInfo info)
    {
        var tracks = info.MapConfig.BgmRes is { Length: > 0 } mapTracks ? mapTracks : GlobalConfig.Instance.BattleBgm;
        if (tracks.Length > 0)
            AudioManager.Instance.SetBgm(tracks[info.BattleId % tracks.Length]);
    }

    /// <summary>Unloads all unused resources. They are loaded again when needed.</summary>
    public static void ReleaseMemory(GCCollectionMode mode)
    {
        AudioManager.Instance.ClearSoundCache();
        IconSpriteManager.Clear();
        ResourceManager.UnloadAll();
        BufferAllocator.ClearAll();
        ObjectPoolManager.Clear();
        GameObjectPoolMgr.ClearAll();
        SharedSpriteMaterial.Clear();
        SharedMaterialMapper.Clear();
        Display.ReleaseUnusedMemory(mode);
    }
}
