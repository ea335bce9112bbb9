namespace Skirmish.Battle;

/// <summary>Finds its way to an entity or a point.</summary>
public sealed class TargetMoveAction : IMoveAction
{
    /// <summary>The corners left to take, the next one last.</summary>
    public List<ShortVec2> Path { get; } = [];
    public bool Finished => throw new NotSupportedException("TargetMoveAction.Finished");
    public void InitAction(ComMovement move) => throw new NotSupportedException("TargetMoveAction.InitAction");
    public void SetTarget(Entity target, long stopDist, int repathIntervalMs, int dynRepathIntervalMs, bool checkDangerous) => throw new NotSupportedException("TargetMoveAction.SetTarget");
    public void SetTarget(Vector2d pos, long stopDist, int repathIntervalMs, int dynRepathIntervalMs, bool checkDangerous) => throw new NotSupportedException("TargetMoveAction.SetTarget");
    public void UpdateFrame() => throw new NotSupportedException("TargetMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("TargetMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("TargetMoveAction.Recycle");
}
