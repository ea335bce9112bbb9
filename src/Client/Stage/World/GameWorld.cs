namespace Skirmish.Client;

/// <summary>
/// The scene of one battle. It loads what the battle needs, lets the battle run on in every drawn frame, and then brings the
/// picture up to date. Besides that nothing here steers the battle.
/// </summary>
[LateUpdate(LateGroup.World)]
public sealed partial class GameWorld : MonoSingleton<GameWorld>
{
    public const float ResAreaWidth = 10;
    public const float ResAreaHalfWidth = 5;

    public readonly BattlePlayerCameraFollower PlayerCameraFollower = new();

    /// <summary>Aims the player's skills.</summary>
    public readonly SkillIndicatorCtrl SkillIndicator = new();

    /// <summary>
    /// For what decorates the map: the same on every client, and nothing that the battle draws its numbers from.
    /// </summary>
    public readonly FastRandom ArtRandom = new();

    public readonly HostEntityPreperformer HostEntityPrePerformer = new();

    private int _pauseCnt;
    private bool _loaded;

    // The battle ran on without a picture.
    private bool _hasMissed;

    public BattleCamera GameCamera { get; private set; } = null!;
    public SceneNode DynamicResRoot { get; private set; } = null!;

    public ModeStage? ModeStage { get; private set; }

    /// <summary>Null in battles of this machine alone.</summary>
    public BattleVoiceController? VoiceCtrl { get; private set; }

    /// <summary>Roles may not be chosen in this battle.</summary>
    public bool DisableRoleChoose { get; set; }

    /// <summary>Pauses are counted: the battle runs on when each of them was taken back.</summary>
    public bool Paused { get => _pauseCnt > 0; set => _pauseCnt += value ? 1 : -1; }

    /// <summary>
    /// The player reads, or the window is not in use: a battle of this machine alone waits. What he chooses meanwhile still happens.
    /// </summary>
    private static bool IsUnattended =>
        GameStuff.FrameSynchr is LocalFrameSynchr { HasCommand: false }
        && (Frame.Paused || Display.Window is { Focused: false } || UIModeDesc.IsVisable || UIRoleDesc.IsVisable);

    // Nothing moves until the player is back, so fewer frames are drawn. In lessons things move although the battle is paused.
    private bool IsWaitingForPlayer => IsUnattended || (Paused && UIBattleSettings.HasInstance);

    public void StartGame() => GameStuff.GameContext?.Start();

    public void StopGame() => GameStuff.GameContext?.Stop();

    public SceneNode GetAreaRoot(Vector2 pos) => GameStuff.AreaDivision!.GetRoot(pos);

    /// <summary>Ends the battle. The world itself is destroyed by whoever made it.</summary>
    public void Unload()
    {
        // Until the battle's screen is there, only its looks were loaded.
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
        // Much has a last word when it goes, and there is nobody to see or hear it any more.
        context.FrameSynchr.IsSpeedUpMode = true;
        context.Uninitialize();
        // Pooled entities keep their looks, whose nodes end with this world.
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
            context.UpdateLogic(Clock.SmoothStep);
        UpdatePresentation();
    }

    private void UpdatePresentation()
    {
        if (GameStuff.FrameSynchr is not { IsSpeedUpMode: false })
        {
            _hasMissed = true;
            return;
        }

        GameStuff.RefreshTimeInfo();
        if (_hasMissed)
            SkipMissed();
        if (!Paused && GameStuff.FrameSynchr.CanStart)
            HostEntityPrePerformer.Update();
        GameStuff.SetCamera(GameCamera.SceneNode.Position.Flat, GameCamera.CurHalfExt);
        GameCamera.UpdatePresentation();
        UpdateArtRes();
        GameStuff.AreaDivision!.Refresh(GameStuff.CameraClipMin, GameStuff.CameraClipMax, ResAreaHalfWidth);
        GameStuff.UpdatePresentation();
        UnitHud.MakeRoom();
        if (UIHud.HasInstance)
            UIHud.Instance.UpdatePresentation();
        ModeStage?.UpdatePresentation();
        GameStuff.SpriteMeshMgr!.Refresh();
    }

    // Nobody, and not the camera either, is seen on a way that lies behind him.
    private void SkipMissed()
    {
        _hasMissed = false;
        GameStuff.PlaceEntities();
        PlayerCameraFollower.GoToPlayer();
    }
}
