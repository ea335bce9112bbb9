namespace Skirmish.Battle;

/// <summary>The steered mover: follows a direction, a point or an entity at the speed of its attribute.</summary>
[ResMeta(typeof(ResMetaMovement))]
[RequireCom(typeof(ComTransform2D))]
public partial class ComMovement : ComMovable
{
    public IMoveAction? MoveAction { get; private set; }
    public MoveMode MoveMode { get; private set; }

    /// <summary>The own position unless it moves to a point.</summary>
    public Vector2d TargetPos => throw new NotSupportedException("ComMovement.TargetPos");
    public bool HasInertia => false;
    public bool IgnoreWind { get; set; }

    public override bool IsMoving => MoveMode != MoveMode.None && CanMove;
    public override Vector2d Velocity => throw new NotSupportedException("ComMovement.Velocity");
    public override Vector2d MovingDir => throw new NotSupportedException("ComMovement.MovingDir");
    public override long Speed => throw new NotSupportedException("ComMovement.Speed");

    public void StopMove() => throw new NotSupportedException("ComMovement.StopMove");
    public void MoveDirection(Vector2d dir) => throw new NotSupportedException("ComMovement.MoveDirection");
    public void MoveToPosition(Vector2d pos) => throw new NotSupportedException("ComMovement.MoveToPosition");
    public void MoveToTarget(Entity entity) => throw new NotSupportedException("ComMovement.MoveToTarget");

    /// <summary>Walks off in a random direction.</summary>
    public void AiRandomMove() => throw new NotSupportedException("ComMovement.AiRandomMove");

    /// <summary>The way that the input would take in the given time; changes nothing.</summary>
    public Vector2d ComputeMoveInput(Vector2d inputDir, int timeMs) => throw new NotSupportedException("ComMovement.ComputeMoveInput");

    public override void ApplyWind(Vector2d dir, long speed) => throw new NotSupportedException("ComMovement.ApplyWind");
    public override void UpdateFrame() => throw new NotSupportedException("ComMovement.UpdateFrame");

    protected override void OnInitialize(object? resMeta, EntityCreateInfo createInfo) => throw new NotSupportedException("ComMovement.OnInitialize");
    protected override void OnUninitialize() => throw new NotSupportedException("ComMovement.OnUninitialize");
    protected override void OnEnable() => throw new NotSupportedException("ComMovement.OnEnable");
    protected override void OnDisable() => throw new NotSupportedException("ComMovement.OnDisable");
}
