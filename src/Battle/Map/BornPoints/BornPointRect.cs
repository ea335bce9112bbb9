namespace Skirmish.Battle;

public sealed class BornPointRect : BornPoint
{
    private const long Clearance = FixedMath.Half;

    /// <summary>The center of the top left cell.</summary>
    public override Vector2d ShowEntityPos => Info.Pos + new Vector2d(Clearance - HalfSize.x, HalfSize.y - Clearance);
    public override string PerformerRes => GameConfig.Instance.BornPointRectRes;

    private Vector2d HalfSize => Info.Size / 2;

    public override Vector2d GetRandomPos()
    {
        if (Info.Size.IsZero())
            return Info.Pos;

        var x = GetRandomOffset(Info.Size.x);
        return Info.Pos + new Vector2d(x, GetRandomOffset(Info.Size.y));
    }

    public override bool IsInBornPoint(Vector2d pos)
    {
        var distance = (pos - Info.Pos).Abs();
        return distance.x <= HalfSize.x && distance.y <= HalfSize.y;
    }

    public override Vector2d ComputeLock(Vector2d pos, long radius)
    {
        var maxOffset = HalfSize - new Vector2d(radius + Clearance, radius + Clearance);
        return Vector2d.Min(Vector2d.Max(pos, Info.Pos - maxOffset), Info.Pos + maxOffset);
    }

    protected override void SetShape(SimCollider collider) => collider.SetRect(Info.Size);

    protected override Vector2d GetNearestEdge(Vector2d pos)
    {
        var offset = pos - Info.Pos;
        var toEdge = HalfSize - offset.Abs();
        if (toEdge.x < toEdge.y)
            pos.x += offset.x > 0 ? toEdge.x : -toEdge.x;
        else
            pos.y += offset.y > 0 ? toEdge.y : -toEdge.y;

        return pos;
    }

    private long GetRandomOffset(long size) =>
        Context.Random.NextLong(-size / 2 + FixedMath.One, size / 2 - FixedMath.One);
}
