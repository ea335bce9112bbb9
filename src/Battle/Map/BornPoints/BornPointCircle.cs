namespace Skirmish.Battle;

public sealed class BornPointCircle : BornPoint
{
    public override string PerformerRes => GameConfig.Instance.BornPointCircleRes;

    private long Radius => Math.Max(Info.Size.x, Info.Size.y) / 2;

    public override Vector2d GetRandomPos() =>
        Info.Size.IsZero() ? Info.Pos : Info.Pos + Context.Random.NextPosInRadius(Radius);

    public override bool IsInBornPoint(Vector2d pos) => pos.SqrDistance(Info.Pos) <= FixedMath.FixSquare(Radius);

    public override Vector2d ComputeLock(Vector2d pos, long radius)
    {
        var maxDistance = Math.Max(0, Radius - radius);
        return pos.SqrDistance(Info.Pos) > FixedMath.FixSquare(maxDistance) ? MoveTo(pos, maxDistance) : pos;
    }

    protected override void SetShape(SimCollider collider) => collider.SetCircle(Radius);

    protected override Vector2d GetNearestEdge(Vector2d pos) => MoveTo(pos, Radius);

    private Vector2d MoveTo(Vector2d pos, long distance) => Info.Pos + (pos - Info.Pos).GetNormalizeTo(distance);
}
