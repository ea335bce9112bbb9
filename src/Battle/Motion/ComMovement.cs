/*
 * Carries out one movement step per frame according to MoveMode. The orders and the running action
 * set the mode together with its data: _targetDir for a direction, _targetPos for a point, _target
 * for an entity. UpdateFrame lets the action decide first, then DoMove takes the step. If DoMove
 * reports failure, StopMove resets the mode and ends the action as well.
 */
namespace Skirmish.Battle;

/// <summary>Moves an entity in a direction, to a point or after another entity, with the speed of its attribute.</summary>
[ResMeta(typeof(ResMetaMovement))]
[RequireCom(typeof(ComTransform2D))]
public partial class ComMovement : ComMovable<ResMetaMovement>
{
    private BaseAttr _speedAttr = null!;
    /// <summary>
    /// Normalised direction of the current step. InternalStopMove sets it to zero, so Velocity is
    /// zero at rest without a test of its own.
    /// </summary>
    private Vector2d _dir;
    private Vector2d _targetDir;
    private Vector2d _targetPos;
    /// <summary>
    /// A handle instead of a reference, because the target can disappear during the chase.
    /// DoEntityMove then gets null.
    /// </summary>
    private PoolObjectHandle<Entity> _target;

    public MoveMode MoveMode { get; private set; }

    /// <summary>The target point. The entity's own position if it does not move to a point.</summary>
    public Vector2d TargetPos => MoveMode == MoveMode.Position ? _targetPos : Entity.Transform2D.Pos;
    public bool HasInertia => false;
    public bool IgnoreWind { get; set; }

    public override bool IsMoving => MoveMode != MoveMode.None && CanMove;
    public override Vector2d Velocity => _dir.FixMul(Speed);
    public override Vector2d MovingDir => _dir;
    /// <summary>
    /// Readable only between OnInitialize and OnUninitialize, which sets the attribute to null.
    /// Velocity and ComputeMoveInput depend on it too.
    /// </summary>
    public override long Speed => _speedAttr.Value;

    /// <summary>Returns how far the input would move the entity in the given time, without moving it.</summary>
    public Vector2d ComputeMoveInput(Vector2d inputDir, int timeMs) =>
        CanMove ? inputDir.FixMul(Speed * timeMs / 1000) : Vector2d.Zero;

    public override void ApplyWind(Vector2d dir, long speed)
    {
        if (!IgnoreWind)
            base.ApplyWind(dir, speed);
    }

    public override void UpdateFrame()
    {
        // A pause leaves mode, target and action untouched, so the movement later goes on where it
        // was. A failed CheckSelfCanMove in DoMove, by contrast, cancels them.
        if (Entity.Abnormity.Check(EntityAbnormityType.PauseMove))
            return;

        UpdateAction();
        if (!DoMove())
            StopMove();
    }

    protected override void OnInitialize(EntityCreateInfo createInfo)
    {
        base.OnInitialize(createInfo);
        InternalStopMove();
        _targetPos = _targetDir = Vector2d.Zero;
        _target = default;
        IgnoreWind = false;
        _speedAttr = Entity.Attr.InitAttrAttr(AttrType.MoveSpeed, Meta.Speed);
    }

    protected override void OnUninitialize()
    {
        // Recycles the action while the speed attribute and the base component are still in place.
        StopMove();
        _speedAttr = null!;
        _target = default;
        base.OnUninitialize();
    }

    /// <summary>
    /// Enabling resets only the mode, while disabling also ends the action.
    /// </summary>
    protected override void OnEnable() => InternalStopMove();
    protected override void OnDisable() => StopMove();

    /// <summary>Returns false if the entity cannot move.</summary>
    private bool DoMove()
    {
        // Standing still counts as success. Returning false would make UpdateFrame call StopMove
        // and end an action that is only waiting.
        if (MoveMode == MoveMode.None)
            return true;

        if (!Entity.Abnormity.CheckSelfCanMove())
            return false;

        switch (MoveMode)
        {
            case MoveMode.Direction:
                DoDirectionMove();
                return true;
            case MoveMode.Position:
                DoPositionMove();
                return true;
            // Stands for MoveMode.Entity, which InternalMoveToTarget sets.
            default:
                return DoEntityMove(_target.Value);
        }
    }

    private void DoDirectionMove()
    {
        _dir = _targetDir;
        Entity.Transform2D.SetDirection(_targetDir, this);

        // Multiply the velocity first, then by the frame time: all clients must round in the same order.
        Step(Velocity.FixMul(FrameSynchr.FixedSecondPerFrame()));
    }

    private void DoPositionMove()
    {
        var step = PerFrame(Speed);
        var offset = _targetPos - Entity.Transform2D.Pos;
        // Compares squares to avoid a square root. With a step of 0.2 and 0.15 left, 0.0225 is
        // less than 0.04, so the entity lands exactly on the point instead of overshooting it.
        if (offset.SqrMagnitude() < FixedMath.FixSquare(step))
        {
            Entity.Transform2D.SetPosition(_targetPos, TransformType.Move, null);
            // The internal variant keeps the action alive, so an action can send the entity to a
            // further point after this one.
            InternalStopMove();
            return;
        }

        _dir = offset.Normalized;
        Entity.Transform2D.SetDirection(_dir, this);
        Step(_dir.FixMul(step));
    }

    private bool DoEntityMove(Entity? target)
    {
        if (target == null)
            return false;

        var step = PerFrame(Speed);
        var offset = target.Transform2D.Pos - Entity.Transform2D.Pos;
        Entity.Transform2D.SetDirection(offset, this);
        _dir = offset.Normalized;
        // Within one step the entity takes over the target's position. Unlike in DoPositionMove
        // the mode stays, so it follows when the target moves on.
        if (offset.SqrMagnitude() < FixedMath.FixSquare(step))
            Entity.Transform2D.SetPosition(target.Transform2D.Pos, TransformType.Move, null);
        else
            Step(_dir.FixMul(step));

        return true;
    }

    private void Step(Vector2d delta) => Entity.Transform2D.ChangePosition(delta, TransformType.Move, this);
}
