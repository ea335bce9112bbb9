namespace Skirmish.Client;

/// <summary>
/// Global state for displaying the current battle: the battle itself, the local and the followed player, the visible area, and time
/// values.
/// </summary>
public static partial class GameStuff
{
    public static SceneNode? DynRoot;
    public static AreaDivision? AreaDivision;
    public static SpriteMeshManager? SpriteMeshMgr;

    /// <summary>The current input, for displays that react before the simulation does.</summary>
    public static Vector2 WeaponAxis, MoveAxis;

    public static GameContext? GameContext { get => BattleHost.Context; set => BattleHost.Context = value; }
    public static IFrameSynchr? FrameSynchr { get => BattleHost.Synchr; set => BattleHost.Synchr = value; }

    /// <summary>
    /// True while the battle catches up after a reconnect, or is being unloaded. Sounds and messages are skipped meanwhile, because
    /// they are outdated.
    /// </summary>
    public static bool IsCatchingUp => FrameSynchr is { IsSpeedUpMode: true };

    public static GameCreateInfo? GameCreateaInfo { get => BattleHost.CreateInfo; set => BattleHost.CreateInfo = value; }

    /// <summary>If true, magical and true damage have their own colours.</summary>
    public static bool DifferentDmgColor { get; private set; } = true;

    /// <summary>Called before a battle is loaded.</summary>
    public static void Init(GameCreateInfo info)
    {
        Reset();
        GameCreateaInfo = info;
        if (info.PlayerDatas.Find(player => player.ID == info.HostPlayerId) is { } host)
            HostCamp = LockCamp = host.CampId;
        DifferentDmgColor = info.Mode.Group != GameModeGroup.Normal;
        FloatTextList.Clear();
        BeginFrame();
    }

    /// <summary>Resets everything to the state without a battle.</summary>
    public static void Reset()
    {
        HostPlayerChangeCallback = LockPlayerChangeCallback = null;
        DynRoot = null;
        AreaDivision = null;
        SpriteMeshMgr = null;
        _presentationUpdators = null;
        GameCreateaInfo = null;
        GameContext = null;
        FrameSynchr = null;
        ResetPlayers();
        ResetTime();
        ResetSight();
    }
}
