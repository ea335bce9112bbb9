namespace Skirmish.Foundation;

public sealed partial class CollisionManager
{
    // The estimated push is divided by this if the other collider can move too.
    private const int MovablePushDivisor = 3;

    /// <summary>
    /// Predicts how a circle would be pushed at a position. Returns the range of the pushes from all colliders (offset...), and
    /// from static colliders and the map's border only (static...).
    /// </summary>
    public void TestCollision(
        Vector2d pos, long radius, out Vector2d offsetMin, out Vector2d offsetMax, out Vector2d staticMin,
        out Vector2d staticMax, int campId, CampCheckType cct, uint cmask, uint targetCMask,
        Predicate<SimCollider>? filter = null)
    {
        offsetMin = offsetMax = staticMin = staticMax = Vector2d.Zero;

        var campMask = 1u << campId;
        var searchFilter = CreateFilter(campId, cct, targetCMask) with { AnyLayer = true };
        foreach (var collider in SearchCircle(pos, radius, searchFilter))
        {
            if (!collider.CanCollision(campMask, searchFilter.CampMask, cmask, targetCMask) || !filter.Accepts(collider))
                continue;

            var output = default(CollisionTester.CollisionOutput);
            if (!CollisionTester.TestCollision(pos, radius, collider.Shape!, ref output))
                continue;

            var push = output.CollisionOffset;
            if (collider.IsStatic)
                Include(push, ref staticMin, ref staticMax);
            else
                push /= MovablePushDivisor;
            Include(push, ref offsetMin, ref offsetMax);
        }

        if ((targetCMask & _edgeMask) == 0)
            return;

        var edge = new Vector2d(PushFromEdge(pos.x, radius, Width), PushFromEdge(pos.y, radius, Height));
        Include(edge, ref offsetMin, ref offsetMax);
        Include(edge, ref staticMin, ref staticMax);
    }

    private static void Include(Vector2d push, ref Vector2d min, ref Vector2d max)
    {
        min = Vector2d.Min(min, push);
        max = Vector2d.Max(max, push);
    }

    private static long PushFromEdge(long center, long radius, long end)
    {
        if (center < radius)
            return radius - center;

        return center + radius >= end ? end - (center + radius) : 0;
    }
}
