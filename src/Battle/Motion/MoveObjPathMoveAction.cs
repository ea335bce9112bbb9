namespace Skirmish.Battle;

/// <summary>Pushes an object to a target by walking against it from behind.</summary>
public sealed class MoveObjPathMoveAction : IMoveAction
{
    public bool Finished => throw new NotSupportedException("MoveObjPathMoveAction.Finished");
    public void InitAction(ComMovement move) => throw new NotSupportedException("MoveObjPathMoveAction.InitAction");
    public void SetTarget(Entity obj, Entity target, long stopDist, int repathIntervalMs, int dynRepathIntervalMs, bool checkDangerous) => throw new NotSupportedException("MoveObjPathMoveAction.SetTarget");
    public void SetTarget(Entity obj, Vector2d target, long stopDist, int repathIntervalMs, int dynRepathIntervalMs, bool checkDangerous) => throw new NotSupportedException("MoveObjPathMoveAction.SetTarget");
    public void UpdateFrame() => throw new NotSupportedException("MoveObjPathMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("MoveObjPathMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("MoveObjPathMoveAction.Recycle");
}
