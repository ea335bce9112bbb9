namespace Skirmish.Client;

/// <content>
/// The host is the player on this client, and the locked player is the one that the camera follows. They differ for spectators. Colours
/// depend on the host's side, visibility on that of the locked player.
/// </content>
public static partial class GameStuff
{
    public static Action<BattlePlayer?>? HostPlayerChangeCallback;
    public static Action<BattlePlayer?>? LockPlayerChangeCallback;

    /// <summary>Null for spectators.</summary>
    public static BattlePlayer? HostPlayer
    {
        get;
        set
        {
            if (field == value)
                return;

            field?.RoleEntityChangeCallback -= OnHostRoleChange;
            field?.CtrlEntityChangeCallback -= OnHostCtrlEntityChange;
            field = value;
            if (value != null)
            {
                HostEntity = value.CtrlEntity;
                HostRoleEntity = value.RoleEntity;
                value.RoleEntityChangeCallback += OnHostRoleChange;
                value.CtrlEntityChangeCallback += OnHostCtrlEntityChange;
            }
            HostPlayerChangeCallback?.Invoke(value);
        }
    }

    /// <summary>Null while the camera is moved freely.</summary>
    public static BattlePlayer? LockPlayer
    {
        get;
        set
        {
            if (field == value)
                return;

            field?.CtrlEntityChangeCallback -= OnLockEntityChange;
            LockEntity = null;
            field = value;
            if (value != null)
                Watch(value);
            LockPlayerChangeCallback?.Invoke(value);
        }
    }

    public static BattlePlayer? LastLockPlayer { get; private set; }

    /// <summary>The entity that the host controls: the fighter, or a temporary replacement.</summary>
    public static Entity? HostEntity { get; set; }
    public static Entity? HostRoleEntity { get; set; }
    public static Entity? LockEntity { get; set; }
    public static uint HostCamp { get; set; } = 1;
    public static uint EnemyCamp => GameCommon.OtherCamp(HostCamp);

    /// <summary>The own spawn area while it is locked, before the actual start of the battle. Null afterwards.</summary>
    public static BornPoint? LockedSpawnArea => GameContext?.Map.GetBornPoint(HostCamp) is { Locked: true } home ? home : null;

    public static uint LockCamp { get; set; } = 1;

    /// <summary>The displayed position of the locked entity, or the center of the screen if there is none.</summary>
    public static Vector3 LockPos { get; set; }

    /// <summary>Updates visibility and positions of all entities without interpolation.</summary>
    public static void SnapEntities()
    {
        foreach (var entity in GameContext!.EntityMgr.EntityList)
            entity.Performer?.ForceRefreshVisiability();
    }

    private static void Watch(BattlePlayer player)
    {
        LastLockPlayer = player;
        LockCamp = player.CampId;
        LockEntity = player.CtrlEntity;
        _lockViewField = player.Context.FullView ? null : player.Context.Map.GetViewField(LockCamp);
        player.CtrlEntityChangeCallback += OnLockEntityChange;
        SnapEntities();
    }

    private static void OnHostRoleChange(BattlePlayer player, uint oldRole, uint newRole) => HostRoleEntity = player.RoleEntity;

    private static void OnHostCtrlEntityChange(BattlePlayer player, Entity? entity) => HostEntity = entity;

    private static void OnLockEntityChange(BattlePlayer player, Entity? entity)
    {
        LockEntity = entity;
        if (entity?.Performer is { } performer)
            LockPos = performer.Pos;
    }

    private static void ResetPlayers()
    {
        HostPlayer = LockPlayer = LastLockPlayer = null;
        HostRoleEntity = HostEntity = LockEntity = null;
        HostCamp = LockCamp = 1;
        LockPos = default;
    }
}
