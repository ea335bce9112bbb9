namespace Skirmish.Client;

/// <summary>The player is in a battle, from its loading screen until he has seen how it ended.</summary>
public sealed partial class BattleState : OnlineState<BattleState>
{
    /// <summary>What leaving the battle does instead of returning to the lobby. Each battle begins without.</summary>
    public static Action? LeaveBattleDelg { get; set; }

    public Fsm Fsm { get; private set; } = null!;

    public static void ProcessLeaveBattle()
    {
        if (LeaveBattleDelg != null)
            LeaveBattleDelg();
        else
            HallState.ProcessEnterHall();
    }

    /// <summary>The battle tells that it is over.</summary>
    public void ProcessBattleFinish()
    {
        var battle = GameStuff.GameContext!;
        var result = battle.CollectResultData();
        if (IsNetworkBattle)
            SendReport(BattleReport.Of(battle, result));
        else
            Fsm.EnterState(BattleEndState.Name, result);
    }

    /// <summary>A player is out of the battle while the others fight on.</summary>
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

    /// <summary>The next battle follows at once, and mostly shows the same things: those stay loaded.</summary>
    public override void OnRefreshState(object? arg)
    {
        End();
        Begin((GameCreateInfo)arg!);
    }

    public override void OnLeaveState()
    {
        End();
        // The hall needs far less: the system gets the rest back.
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
            OpenLinks();
        Fsm.EnterState(BattleLoadingState.Name, info);
    }

    private void End()
    {
        if (IsNetworkBattle)
            CloseLinks();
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
        GameSettings.Instance.SettingUpdateCallback -= ApplySetting;
        SkeletonRenderer.FastMode = false;
        Display.PaintsWorldSmall = false;
        UIBattleFlyTips.DestroyInstance();
        UIBattleEventTips.DestroyInstance();
        UIBattleEventTips2.DestroyInstance();
        UIBattlePlayerFinish.DestroyInstance();
    }

    private static void ApplySetting()
    {
        (FrameLimiter.IdleRate, FrameLimiter.BackgroundRate) = (GameSettings.Instance.FrameRate, 30);
        SkeletonRenderer.FastMode = GameSettings.Instance.HighFps;
        Display.PaintsWorldSmall = GameSettings.Instance.QualityLevel == 0 || Display.Window is { HasCard: false };
        UISystem.Instance.ScreenMask.SceneNode.SetActive(GameSettings.Instance.QualityLevel > 0);
    }

    // One of the map's own, if it has any. The same battle has the same music.
    private static void PlayMusic(GameCreateInfo info)
    {
        var choice = info.MapConfig.BgmRes is { Length: > 0 } own ? own : GlobalConfig.Instance.BattleBgm;
        if (choice.Length > 0)
            AudioManager.Instance.SetBgm(choice[info.BattleId % choice.Length]);
    }

    /// <summary>Whatever nobody shows or plays now is read anew when it is wanted.</summary>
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
