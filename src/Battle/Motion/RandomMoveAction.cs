namespace Skirmish.Battle;

/// <summary>Wanders: walks and stands in turn. Ends only when it is replaced.</summary>
public sealed class RandomMoveAction : IMoveAction
{
    public bool Finished => false;
    public void InitAction(ComMovement move) => throw new NotSupportedException("RandomMoveAction.InitAction");
    public void Start(long maxRotSpeed, int moveTimeMin, int moveTimeMax, int stopTimeMin, int stopTimeMax, bool checkDangerous) => throw new NotSupportedException("RandomMoveAction.Start");
    public void UpdateFrame() => throw new NotSupportedException("RandomMoveAction.UpdateFrame");
    public void StopAction() => throw new NotSupportedException("RandomMoveAction.StopAction");
    public void Recycle() => throw new NotSupportedException("RandomMoveAction.Recycle");
}
