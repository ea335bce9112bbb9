namespace Skirmish.Client;

/// <summary>The scene of a battle. Loads its resources, runs the simulation, and updates the display every frame.</summary>
[LateUpdate(LateGroup.World)]
public sealed partial class GameWorld : MonoSingleton<GameWorld>
{
    public const float ResAreaWidth = 10;
    public const float ResAreaHalfWidth = 5;

    public readonly BattlePlayerCameraFollower PlayerCameraFollower = new();

    /// <summary>Aims the skills of the local player.</summary>
    public readonly SkillIndicatorCtrl SkillIndicator = new();

    /// <summary>Random numbers for decorations, with the same seed on all clients. Separate from those of the simulation.</summary>
    public readonly FastRandom ArtRandom = new();

    public readonly HostEntityPreperformer HostEntityPrePerformer = new();

    private int _pauseCnt;
    private bool _loaded;

    // True if the simulation has run without being displayed.
    private bool _hasSkippedFrames;

    public BattleCamera GameCamera { get; private set; } = null!;
    public SceneNode DynamicResRoot { get; private set; } = null!;

    public ModeStage? ModeStage { get; private set; }

    /// <summary>Null in local battles.</summary>
    public BattleVoiceController? VoiceCtrl { get; private set; }

    /// <summary>True while the player must not choose a fighter.</summary>
    public bool DisableRoleChoose { get; set; }

    /// <summary>Counts the pauses: the battle continues once this was set to false as often as to true.</summary>
    public bool Paused { get => _pauseCnt > 0; set => _pauseCnt += value ? 1 : -1; }

    /// <summary>
    /// True if a local battle should wait, because the player is reading or the window is inactive. Commands that were given meanwhile
    /// are still executed.
    /// </summary>
    private static bool IsUnattended =>
        GameStuff.FrameSynchr is LocalFrameSynchr { HasCommand: false }
        && (Frame.Paused || Display.Window is { Focused: false } || UIModeDesc.IsVisable || UIRoleDesc.IsVisable);

    // True if nothing moves until the player returns. The frame rate is then reduced. Guides are excluded, because they show animations
    // while the battle is paused.
    private bool IsWaitingForPlayer => IsUnattended || (Paused && UIBattleSettings.HasInstance);

    public void StartGame() => GameStuff.GameContext?.Start();

    public void StopGame() => GameStuff.GameContext?.Stop();

    public SceneNode GetAreaRoot(Vector2 pos) => GameStuff.AreaDivision!.GetRoot(pos);

    /// <summary>Ends the battle. The caller has to destroy the world itself.</summary>
    public void Unload()
    {
        // Without the battle screen, only resources have been loaded.
        if (GameStuff.GameContext is { } context && UIBattle.HasInstance)
            EndBattle(context);
        GameStuff.Reset();
    }

    private void EndBattle(GameContext context)
    {
        _loaded = false;
        UIBattle.Instance.UninitializeBattle();
        UIBattle.DestroyInstance();
        UIHud.DestroyInstance();
        SkillIndicator.RemoveIndicator();
        HostEntityPrePerformer.Uninitialize();
        PlayerCameraFollower.Uninitialize();
        ModeStage?.Uninitialize();
        ModeStage = null;
        // Suppress effects and sounds of objects that are destroyed.
        context.FrameSynchr.IsSpeedUpMode = true;
        context.Uninitialize();
        // Pooled entities keep their views, whose nodes are destroyed with this world.
        ObjectPool<Entity>.Default.Clear();
    }

    protected override void Initialize()
    {
        _dynArtRoot = new("DynArt", SceneNode);
        DynamicResRoot = new("DynamicRes", SceneNode);
        GameCamera = ResourceManagerExt.LoadAndInstantiate<BattleCamera>("AbRes/Camera/BattleCamera")!;
        GameCamera.SceneNode.SetParent(SceneNode, keepWorld: true);
        if (!BattleState.IsNetworkBattle)
            return;
        VoiceCtrl = new();
        VoiceCtrl.Initialize();
    }

    protected override void Uninitialize()
    {
        FrameLimiter.LowPower = false;
        VoiceCtrl?.Uninitialize();
    }

    protected override void OnLateUpdate()
    {
        FrameLimiter.LowPower = IsWaitingForPlayer;
        GameStuff.BeginFrame();
        if (!_loaded || GameStuff.GameContext is not { } context)
            return;

        if (context is { Started: true, Finished: false } && !Paused && !IsUnattended)
            context.UpdateLogic(Clock.SmoothDeltaTime);
        UpdatePresentation();
    }

    private void UpdatePresentation()
    {
        if (GameStuff.FrameSynchr is not { IsSpeedUpMode: false })
        {
            _hasSkippedFrames = true;
            return;
        }

        GameStuff.RefreshTimeInfo();
        if (_hasSkippedFrames)
            ShowCurrentState();
        if (!Paused && GameStuff.FrameSynchr.CanStart)
            HostEntityPrePerformer.Update();
        GameStuff.SetCamera(GameCamera.SceneNode.Position.Flat, GameCamera.CurHalfExt);
        GameCamera.UpdatePresentation();
        UpdateArtRes();
        GameStuff.AreaDivision!.Refresh(GameStuff.CameraClipMin, GameStuff.CameraClipMax, ResAreaHalfWidth);
        GameStuff.UpdatePresentation();
        UnitHud.ArrangeBars();
        if (UIHud.HasInstance)
            UIHud.Instance.UpdatePresentation();
        ModeStage?.UpdatePresentation();
        GameStuff.SpriteMeshMgr!.Refresh();
    }

    // Moves entities and camera to their current positions without interpolation.
    private void ShowCurrentState()
    {
        _hasSkippedFrames = false;
        GameStuff.SnapEntities();
        PlayerCameraFollower.JumpToPlayer();
    }
}
