namespace Skirmish.Battle;

public sealed class BornPointRect : BornPoint
{
    public override Vector2d ShowEntityPos => throw new NotSupportedException("BornPointRect.ShowEntityPos");
    public override string PerformerRes => GameConfig.Instance.BornPointRectRes;

    public override Vector2d GetRandomPos() => throw new NotSupportedException("BornPointRect.GetRandomPos");
    public override bool IsInBornPoint(Vector2d pos) => throw new NotSupportedException("BornPointRect.IsInBornPoint");
    public override Vector2d ComputeLock(Vector2d pos, long radius) => throw new NotSupportedException("BornPointRect.ComputeLock");
    public override Vector2d FindNearestOuterGround(Vector2d pos) => throw new NotSupportedException("BornPointRect.FindNearestOuterGround");
    protected override void CreateCollider() => throw new NotSupportedException("BornPointRect.CreateCollider");
}
