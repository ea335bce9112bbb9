namespace Skirmish.Battle;

/// <summary>Follows a free way.</summary>
public sealed class PathMoveAction : IMoveAction
{
    public bool Finished => throw new NotSupportedException("PathMoveAction.Finished");
    public void InitAction(ComMovement move) => throw new NotSupportedException("PathMoveAction.InitAction");
    public void SetTarget(PathInfo info, long stopDist, long repathDist, bool checkDangerous) => throw new NotSupportedException("PathMoveAction.SetTarget");
    public void UpdateFrame() => throw new NotSupportedException("PathMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("PathMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("PathMoveAction.Recycle");
}
