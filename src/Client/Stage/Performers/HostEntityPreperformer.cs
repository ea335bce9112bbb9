namespace Skirmish.Client;

/// <summary>
/// Client-side prediction: moves the local player's fighter immediately, before the simulation has executed the command. If the two
/// positions differ, the prediction is corrected.
/// </summary>
public sealed partial class HostEntityPreperformer : IPrePerformer
{
    private readonly Action<BattlePlayer?> _onHostPlayerChange;
    private readonly Action<BattlePlayer, Entity?> _onCtrlEntityChange;
    private readonly Action<BattlePlayer, bool> _onCtrlChange;
    private readonly Action<Vector2d, Vector2d, TransformType, object?> _onTransformChange;

    // The accumulated time in milliseconds during which the prediction was wrong, weighted by the size of the error.
    private int _sumMistake;
    private int _lastWarpFrame;

    public HostEntityPreperformer()
    {
        _onHostPlayerChange = player => Player = player;
        _onCtrlEntityChange = (_, entity) => CtrlEntity = entity;
        _onCtrlChange = (_, isCtrling) => IsValid = CtrlEntity != null && isCtrling;
        _onTransformChange = OnTransformChange;
        _isNotSelf = collider => collider != CtrlEntity!.Physics2D!.MainCollider;
    }

    /// <summary>The predicted position.</summary>
    public Vector2d Pos { get; set; }

    public Vector2d MoveDir { get; private set; }

    /// <summary>The last direction that was not zero.</summary>
    public Vector2d EntityDir { get; private set; }

    /// <summary>True if the fighter could walk to the predicted position, but is not there in the simulation.</summary>
    public bool IsElsewhere =>
        IsValid && CtrlEntity!.Abnormity.CheckSelfCanMove() && (CtrlEntity.Transform2D.Pos - Pos).Magnitude() >= FixedMath.Half;

    public Vector2d Scale2D => CtrlEntity?.Transform2D.Scale2D ?? Vector2d.One;

    public BattlePlayer? Player
    {
        get;
        set
        {
            if (field == value)
                return;

            if (field != null)
            {
                CtrlEntity = null;
                field.CtrlEntityChangeCallback -= _onCtrlEntityChange;
                field.CtrlChangeCallback -= _onCtrlChange;
            }
            field = value;
            if (value == null)
                return;

            value.CtrlEntityChangeCallback += _onCtrlEntityChange;
            value.CtrlChangeCallback += _onCtrlChange;
            CtrlEntity = value.CtrlEntity;
        }
    }

    public Entity? CtrlEntity
    {
        get;
        set
        {
            if (field == value)
                return;

            IsValid = false;
            field = value;
            IsValid = value != null && Player!.IsCtrling;
        }
    }

    /// <summary>True while the prediction is active.</summary>
    public bool IsValid
    {
        get;
        set
        {
            if (field == value)
                return;

            field = value;
            if (value)
                Begin(CtrlEntity!);
            else
                End(CtrlEntity!);
        }
    }

    public void Initialize()
    {
        GameStuff.HostPlayerChangeCallback += _onHostPlayerChange;
        Player = GameStuff.HostPlayer;
    }

    public void Uninitialize()
    {
        GameStuff.HostPlayerChangeCallback -= _onHostPlayerChange;
        Player = null;
    }

    /// <summary>Called once per frame with the direction in which the player moves. Zero stops the movement.</summary>
    public void PreProcessMove(Vector2d dir)
    {
        MoveDir = dir;
        if (!dir.IsZero())
            EntityDir = dir;
    }

    private void Begin(Entity entity)
    {
        MoveDir = EntityDir = Player!.MoveDirection;
        Pos = entity.Transform2D.Pos;
        _sumMistake = _lastWarpFrame = 0;
        entity.Transform2D.PosChangeDelg += _onTransformChange;
        if (entity.Performer is not { } performer)
            return;

        performer.PrePerformer = this;
        performer.DestPos = SceneUtility.LogicToScenePos(Pos);
        performer.UpdatePresentation();
    }

    private void End(Entity entity)
    {
        if (entity.Performer is { } performer && performer.PrePerformer == this)
            performer.PrePerformer = null;
        entity.Transform2D.PosChangeDelg -= _onTransformChange;
    }

    /// <summary>Applies position changes that the prediction does not calculate itself.</summary>
    private void OnTransformChange(Vector2d pos, Vector2d deltaPos, TransformType type, object? causer)
    {
        switch (type)
        {
            case TransformType.Move or TransformType.Collision or TransformType.Itpl:
                break;
            case TransformType.Warp or TransformType.Lock:
                Pos = pos;
                _sumMistake = 0;
                _lastWarpFrame = CtrlEntity!.GameContext.FrameSynchr.CurrentFrame;
                break;
            default:
                Pos += deltaPos;
                break;
        }
    }
}
