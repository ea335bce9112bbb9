namespace Skirmish.Battle;

public sealed class BornPointCircle : BornPoint
{
    public override string PerformerRes => GameConfig.Instance.BornPointCircleRes;

    public override Vector2d GetRandomPos() => throw new NotSupportedException("BornPointCircle.GetRandomPos");
    public override bool IsInBornPoint(Vector2d pos) => throw new NotSupportedException("BornPointCircle.IsInBornPoint");
    public override Vector2d ComputeLock(Vector2d pos, long radius) => throw new NotSupportedException("BornPointCircle.ComputeLock");
    public override Vector2d FindNearestOuterGround(Vector2d pos) => throw new NotSupportedException("BornPointCircle.FindNearestOuterGround");
    protected override void CreateCollider() => throw new NotSupportedException("BornPointCircle.CreateCollider");
}
