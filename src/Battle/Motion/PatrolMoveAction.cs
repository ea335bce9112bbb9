namespace Skirmish.Battle;

/// <summary>Walks from point to point in a ring around its centre.</summary>
public sealed class PatrolMoveAction : IMoveAction
{
    public bool Finished => throw new NotSupportedException("PatrolMoveAction.Finished");
    public void InitAction(ComMovement move) => throw new NotSupportedException("PatrolMoveAction.InitAction");
    public void SetTarget(Entity target, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous) => throw new NotSupportedException("PatrolMoveAction.SetTarget");
    public void SetTarget(Vector2d pos, long minRadius, long maxRadius, int repathIntervalMs, bool checkDangerous) => throw new NotSupportedException("PatrolMoveAction.SetTarget");
    public void UpdateFrame() => throw new NotSupportedException("PatrolMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("PatrolMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("PatrolMoveAction.Recycle");
}
