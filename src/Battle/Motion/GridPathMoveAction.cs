namespace Skirmish.Battle;

/// <summary>Follows a path of the map's cells.</summary>
public sealed class GridPathMoveAction : IMoveAction
{
    public bool Finished => throw new NotSupportedException("GridPathMoveAction.Finished");
    public void InitAction(ComMovement move) => throw new NotSupportedException("GridPathMoveAction.InitAction");
    public void SetTarget(GridPathInfo info, long stopDist, long repathDist, bool checkDangerous) => throw new NotSupportedException("GridPathMoveAction.SetTarget");
    public void UpdateFrame() => throw new NotSupportedException("GridPathMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("GridPathMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("GridPathMoveAction.Recycle");
}
