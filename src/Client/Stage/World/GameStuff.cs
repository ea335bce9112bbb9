namespace Skirmish.Client;

/// <summary>
/// What everything that shows the running battle needs of it: the battle, who plays and who is watched, the camera's picture,
/// and the drawn frame's place between two frames of the battle.
/// </summary>
public static partial class GameStuff
{
    public static SceneNode? DynRoot;
    public static AreaDivision? AreaDivision;
    public static SpriteMeshManager? SpriteMeshMgr;

    /// <summary>The input as it is now, for what the player's own weapon and legs show ahead of the battle.</summary>
    public static Vector2 WeaponAxis, MoveAxis;

    public static GameContext? GameContext { get => BattleHost.Context; set => BattleHost.Context = value; }
    public static IFrameSynchr? FrameSynchr { get => BattleHost.Synchr; set => BattleHost.Synchr = value; }

    /// <summary>
    /// The battle runs through what the player has missed, or is being taken apart. Whatever only tells of it keeps still
    /// meanwhile: it is over.
    /// </summary>
    public static bool IsCatchingUp => FrameSynchr is { IsSpeedUpMode: true };

    public static GameCreateInfo? GameCreateaInfo { get => BattleHost.CreateInfo; set => BattleHost.CreateInfo = value; }

    /// <summary>Magical and real damage have colours of their own.</summary>
    public static bool DifferentDmgColor { get; private set; } = true;

    /// <summary>Before a battle is loaded.</summary>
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

    /// <summary>As it is without a battle.</summary>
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
