namespace Skirmish.Battle;

/// <summary>Walks to one random point after the other. Ends only when it is replaced.</summary>
public sealed class RandomTargetMoveAction : IMoveAction
{
    public List<ShortVec2> Path { get; } = [];
    public bool Finished => false;
    public void InitAction(ComMovement move) => throw new NotSupportedException("RandomTargetMoveAction.InitAction");
    public void Start(long radius, int repathIntervalMs, bool checkDangerous) => throw new NotSupportedException("RandomTargetMoveAction.Start");
    public void UpdateFrame() => throw new NotSupportedException("RandomTargetMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("RandomTargetMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("RandomTargetMoveAction.Recycle");
}
