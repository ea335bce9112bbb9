namespace Skirmish.Client;

/// <summary>Keeps the camera on the followed player, slightly ahead of the movement.</summary>
public sealed class BattlePlayerCameraFollower : ICameraLock
{
    private const float LookAhead = 2;
    private const float SmoothTime = 0.5f;
    private const float AimSmoothTime = 1;

    private BattleCamera _gameCamera = null!;

    // Stored, because an entity that was removed from its player no longer has a unit.
    private ComGameUnit? _unit;
    private ComBinder? _binder;

    public int CameraLockPriority => 0;

    public BattlePlayer? Player
    {
        get;
        set
        {
            if (field == value)
                return;

            field?.CtrlEntityChangeCallback -= OnCtrlEntityChange;
            field = value;
            field?.CtrlEntityChangeCallback += OnCtrlEntityChange;
            CtrlEntity = value?.CtrlEntity;
            Locking = value != null;
            JumpToPlayer();
        }
    }

    public Entity? CtrlEntity
    {
        get;
        private set
        {
            if (field == value)
                return;

            _unit?.UnitStateChangeDelg -= OnUnitStateChange;
            field = value;
            _unit = value?.Unit;
            _binder = value?.GetComponent<ComBinder>();
            _unit?.UnitStateChangeDelg += OnUnitStateChange;
            _gameCamera.DefaultHalfExt = new(HalfSize);
            _gameCamera.Refresh(immediately: true);
        }
    }

    /// <summary>True while there is a player to follow.</summary>
    public bool Locking
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                _gameCamera.AddLockTarget(this);
            else
                _gameCamera.RemoveLockTarget(this);
        }
    }

    public CameraLockInfo CameraLockInfo
    {
        get
        {
            // Dead players can move the camera freely.
            if (_unit?.UnitState == UnitState.DieEnd)
                return new(SmoothTime, BasePos, _gameCamera.SceneNode.Position, new(HalfSize));

            return _unit != null && AimedSkill is { } aim
                ? LookToward(aim.Target, FixedMath.FixToFloat(aim.Skill.CastDistance))
                : new(SmoothTime, BasePos, FollowedPos, new(HalfSize));
        }
    }

    private static (Skill Skill, Vector2 Target)? AimedSkill =>
        GameWorld.Instance.SkillIndicator.CurrentIndicator is { BindSkill: { } skill, CurrentSelectPos: { } target }
        && (skill.DisplayFlag & DisplayFlag.DontAdjustCamera) == 0
            ? (skill, target)
            : null;

    /// <summary>The position of the object to which the player is bound, so that the camera moves along with it.</summary>
    private Vector3? BasePos => _binder?.Target?.Performer?.Pos;

    private Vector3 FollowedPos
    {
        get
        {
            if (CtrlEntity is not { } entity)
                return HomePos;

            // On the ground, so that the camera does not follow jumps.
            var pos = entity.Performer is { PrePerformer: null, IsActive: true } performer
                ? performer.DestPos
                : SceneUtility.LogicToScenePos(entity.Performer?.PrePerformer?.Pos ?? entity.Transform2D.Pos);
            return entity.Movable is { IsMoving: true } movable
                ? pos + new Vector3(movable.MovingDir.ToVector2() * LookAhead, 0)
                : pos;
        }
    }

    private Vector3 HomePos => Player is { } player && player.Context.Map.GetBornPoint(player.CampId) is { } home
        ? SceneUtility.LogicToScenePos(home.Info.Pos)
        : _gameCamera.SceneNode.LocalPosition;

    /// <summary>Temporary entities without a camera radius use that of the player's fighter.</summary>
    private float HalfSize
    {
        get
        {
            var radius = _unit?.UnitMeta.CameraRadius ?? 0;
            if (radius <= 0)
                radius = Player?.RoleEntity?.Unit?.UnitMeta.CameraRadius ?? 0;
            return Math.Max(_gameCamera.ViewSize / 2, FixedMath.FixToFloat(radius));
        }
    }

    public void Initialize(BattleCamera camera)
    {
        _gameCamera = camera;
        GameStuff.LockPlayerChangeCallback += OnCtrlPlayerChange;
        Player = GameStuff.LockPlayer;
    }

    public void Uninitialize()
    {
        GameStuff.LockPlayerChangeCallback -= OnCtrlPlayerChange;
        Player = null;
    }

    /// <summary>Moves the camera to the player immediately, even if the player is dead.</summary>
    public void JumpToPlayer()
    {
        _gameCamera.SceneNode.LocalPosition = FollowedPos;
        _gameCamera.Refresh(immediately: true);
    }

    /// <summary>Moves the camera a part of the way to the target, and zooms out according to the skill's range.</summary>
    private CameraLockInfo LookToward(Vector2 target, float range)
    {
        var halfSize = float.Lerp(HalfSize, Math.Max(HalfSize, range), 0.3f);
        return new(AimSmoothTime, BasePos, Vector3.Lerp(FollowedPos, new(target, 0), 0.25f), new(halfSize));
    }

    private void OnCtrlPlayerChange(BattlePlayer? player) => Player = player;

    private void OnCtrlEntityChange(BattlePlayer player, Entity? entity) => CtrlEntity = entity;

    private void OnUnitStateChange(ComGameUnit unit, UnitState oldState, UnitState newState)
    {
        if (newState == UnitState.Born)
            _gameCamera.Refresh(immediately: true);
    }
}
