namespace Skirmish.Foundation;

// Searches in a circle, a ring or a sector. Parameters of all methods:
//   campId, cct   the camp of the searching object, and which camps it looks for
//   mask          the layers to search
//   filter        called for each candidate before the exact test of its shape; null accepts all
//   T             the type of the owners; colliders with other owners are skipped
// If several candidates are equally good, the first one wins. The caller owns the returned lists and recycles them.
public sealed partial class CollisionManager
{
    public bool CircleTest(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<SimCollider>? filter = null)
    {
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (filter.Accepts(collider) && collider.Shape!.CircleTest(pos, radius))
                return true;
        return false;
    }

    public void QueryCircle(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<SimCollider>? filter,
        Action<SimCollider> callback)
    {
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (filter.Accepts(collider) && collider.Shape!.CircleTest(pos, radius))
                callback(collider);
    }

    public SimCollider? FindNearestInCircle(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<SimCollider>? filter = null)
    {
        SimCollider? nearest = null;
        var best = long.MaxValue;
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
        {
            var distance = collider.Pos.FastDistance(pos);
            if (filter.Accepts(collider) && distance < best && collider.Shape!.CircleTest(pos, radius))
                (nearest, best) = (collider, distance);
        }

        return nearest;
    }

    public T? FindNearestInCircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null) where T : class
    {
        T? nearest = null;
        var best = long.MaxValue;
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
        {
            var distance = collider.Pos.FastDistance(pos);
            if (collider.UserData is T obj && distance < best && filter.Accepts(obj)
                && collider.Shape!.CircleTest(pos, radius))
                (nearest, best) = (obj, distance);
        }

        return nearest;
    }

    /// <summary>Returns the colliders whose bounding circle overlaps the circle.</summary>
    public List<SimCollider> GetCollidersIncircle(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<SimCollider>? filter = null)
    {
        var result = NewList<SimCollider>();
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (OverlapsCircle(collider, pos, radius) && filter.Accepts(collider))
                result.Add(collider);
        return result;
    }

    /// <summary>Returns the owners whose bounding circle overlaps the circle.</summary>
    public List<T> GetObjectsIncircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null) where T : class
    {
        var result = NewList<T>();
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (OverlapsCircle(collider, pos, radius) && collider.UserData is T obj && filter.Accepts(obj))
                result.Add(obj);
        return result;
    }

    /// <summary>
    /// Same as <see cref="GetObjectsIncircle"/>, for filters that run during another search. Can return an owner several times.
    /// </summary>
    public List<T> GetObjectsIncircleNested<T>(Vector2d pos, long radius, int campId, CampCheckType cct, uint mask) where T : class
    {
        var result = NewList<T>();
        var filter = CreateFilter(campId, cct, mask);
        var (minX, minY, maxX, maxY) = CellsOf(new AABB2d(pos - new Vector2d(radius, radius), pos + new Vector2d(radius, radius)));
        for (var y = minY; y < maxY; y++)
            for (var x = minX; x < maxX; x++)
                for (var node = GetGridNode(x, y); node != null; node = node.Next)
                    if (filter.Matches(node.Collider) && OverlapsCircle(node.Collider, pos, radius) && node.Collider.UserData is T obj)
                        result.Add(obj);
        return result;
    }

    /// <summary>Returns the owners whose center is in the circle.</summary>
    public List<T> GetObjectsPosIncircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null) where T : class
    {
        var result = NewList<T>();
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (IsCenterIn(collider, pos, radius) && collider.UserData is T obj && filter.Accepts(obj))
                result.Add(obj);
        return result;
    }

    public bool CheckObjectsPosIncircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null) where T : class
    {
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (IsCenterIn(collider, pos, radius) && collider.UserData is T obj && filter.Accepts(obj))
                return true;
        return false;
    }

    /// <summary>
    /// Returns the owners whose bounding circle overlaps the ring. Only searches the cells that are touched by a circle of
    /// <paramref name="radius"/>.
    /// </summary>
    public List<T> GetObjectsInAnnulus<T>(
        Vector2d pos, long radius, long halfWidth, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null)
        where T : class
    {
        var result = NewList<T>();
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
        {
            var distance = collider.Pos.SqrDistance(pos);
            var extent = halfWidth + collider.Shape!.BoundRaidus;
            if (distance >= FixedMath.FixSquare(radius - extent) && distance <= FixedMath.FixSquare(radius + extent)
                && collider.UserData is T obj && filter.Accepts(obj))
                result.Add(obj);
        }

        return result;
    }

    /// <summary>
    /// Returns the first match. With a block mask, only objects that are not hidden by a collider on these layers match.
    /// </summary>
    public T? FindObjectInCircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Predicate<T>? filter = null, uint blockMask = 0)
        where T : class
    {
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (OverlapsCircle(collider, pos, radius) && collider.UserData is T obj && filter.Accepts(obj)
                && IsVisible(collider, pos, blockMask))
                return obj;
        return null;
    }

    /// <summary>
    /// With a block mask, returns a visible object, chosen by the seed. Without one, always returns the first match.
    /// </summary>
    public T? FindRandomObjectInCircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, long randomSeed, Predicate<T>? filter = null,
        uint blockMask = 0) where T : class
    {
        T? last = null;
        var divisor = 2;
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
        {
            if (!OverlapsCircle(collider, pos, radius) || collider.UserData is not T obj || !filter.Accepts(obj)
                || !IsVisible(collider, pos, blockMask))
                continue;

            if (blockMask == 0 || randomSeed % divisor == 0)
                return obj;

            last = obj;
            divisor++;
        }

        return last;
    }

    /// <summary>
    /// Returns the object with the highest priority, and of those the nearest. The priority checker receives the best priority so
    /// far. Objects with a negative priority are never returned.
    /// </summary>
    public T? FindNearestObjectIncircle<T>(
        Vector2d pos, long radius, int campId, CampCheckType cct, uint mask, Func<T, int, int>? priorityChecker = null,
        uint blockMask = 0) where T : class
    {
        T? best = null;
        var bestPriority = 0;
        var sqrRadius = FixedMath.FixSquare(radius);
        var bestDistance = sqrRadius;
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
        {
            if (collider.UserData is not T obj)
                continue;

            var priority = priorityChecker?.Invoke(obj, bestPriority) ?? bestPriority;
            if (priority < bestPriority)
                continue;

            var distance = collider.Pos.SqrDistance(pos);
            var limit = priority > bestPriority ? sqrRadius : bestDistance;
            if (distance < limit && IsVisible(collider, pos, blockMask))
                (best, bestPriority, bestDistance) = (obj, priority, distance);
        }

        return best;
    }

    // The angle of a sector is its whole opening angle, centered on the direction.

    public bool SectorTest(
        Vector2d pos, long radius, Vector2d dir, long angle, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter = null)
    {
        var (from, to) = SectorEdges(dir, angle);
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (filter.Accepts(collider) && collider.Shape!.SectorTest(pos, radius, from, to))
                return true;
        return false;
    }

    public void QuerySector(
        Vector2d pos, long radius, Vector2d dir, long angle, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter, Action<SimCollider> callback)
    {
        var (from, to) = SectorEdges(dir, angle);
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (filter.Accepts(collider) && collider.Shape!.SectorTest(pos, radius, from, to))
                callback(collider);
    }

    public List<T> GetObjectsInSector<T>(
        Vector2d pos, long radius, Vector2d dir, long angle, int campId, CampCheckType cct, uint mask) where T : class
    {
        var (from, to) = SectorEdges(dir, angle);
        var result = NewList<T>();
        foreach (var collider in SearchCircle(pos, radius, CreateFilter(campId, cct, mask)))
            if (collider.UserData is T obj && collider.Shape!.SectorTest(pos, radius, from, to))
                result.Add(obj);
        return result;
    }

    private static (Vector2d From, Vector2d To) SectorEdges(Vector2d dir, long angle) =>
        (dir.Rotated(-angle / 2).Normalized, dir.Rotated(angle / 2).Normalized);

    private static bool OverlapsCircle(SimCollider collider, Vector2d pos, long radius) =>
        IsCenterIn(collider, pos, radius + collider.Shape!.BoundRaidus);

    private static bool IsCenterIn(SimCollider collider, Vector2d pos, long radius) =>
        collider.Pos.SqrDistance(pos) < FixedMath.FixSquare(radius);

    private static List<T> NewList<T>()
    {
        var list = ObjectPool<List<T>>.DefaultAlloc();
        list.Clear();
        return list;
    }
}
