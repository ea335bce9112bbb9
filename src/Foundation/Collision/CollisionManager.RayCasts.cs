namespace Skirmish.Foundation;

// What lies on a line. The arguments are those of the area queries.
public sealed partial class CollisionManager
{
    // The mark of the tests for a free line of sight, which run in the middle of another search.
    private uint _searchVersion2;

    public bool RayCast(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter = null) =>
        RayCast(start, end, ignoreStart, campId, cct, mask, filter, out _, out _);

    /// <summary>
    /// The nearest hit in the first cell where anything is hit. A collider counts where the line first meets its cells, so
    /// a large one may win over a smaller one that is nearer.
    /// </summary>
    public bool RayCast(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter, out SimCollider? hitCollider, out long dist)
    {
        hitCollider = null;
        var ray = Aim(start, end, ignoreStart);
        dist = ray.MaxDistance;
        if (dist == 0)
            return false;

        _searchVersion++;
        var wanted = Want(campId, cct, mask);
        var line = new Rasterizer(start, end, _gridCountX, _gridCountY);
        for (var cell = line.GetNext(); cell >= 0 && hitCollider == null; cell = line.GetNext())
        {
            foreach (var collider in SearchCell(cell, wanted))
            {
                if (!filter.Accepts(collider) || !collider.Shape!.RayCast(ray, out var hit))
                    continue;

                hitCollider = collider;
                dist = ray.MaxDistance = hit.Distance;
            }
        }

        return hitCollider != null;
    }

    /// <summary>Every collider the line hits, in the order of the cells.</summary>
    public void RayCastAll(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter, Action<SimCollider> callback)
    {
        var ray = Aim(start, end, ignoreStart);
        if (ray.MaxDistance == 0)
            return;

        _searchVersion++;
        var wanted = Want(campId, cct, mask);
        var line = new Rasterizer(start, end, _gridCountX, _gridCountY);
        for (var cell = line.GetNext(); cell >= 0; cell = line.GetNext())
            foreach (var collider in SearchCell(cell, wanted))
                if (filter.Accepts(collider) && collider.Shape!.RayCast(ray, out _))
                    callback(collider);
    }

    /// <summary>Owners of all the line hits, in the order of an area query.</summary>
    public List<T> GetObjectsInRay<T>(Vector2d start, Vector2d end, int campId, CampCheckType cct, uint mask) where T : class
    {
        var ray = Aim(start, end, ignoreStart: false);
        var result = NewList<T>();
        foreach (var collider in SearchBox(Vector2d.Min(start, end), Vector2d.Max(start, end), Want(campId, cct, mask)))
            if (collider.UserData is T obj && collider.Shape!.RayCast(ray, out _))
                result.Add(obj);
        return result;
    }

    /// <summary>
    /// Whether nothing on the blocking layers hides the target, the target itself included. The line ends at the near side
    /// of the target's box, or at the middle of it when it stands right below.
    /// </summary>
    private bool IsVisible(SimCollider target, Vector2d pos, uint blockMask)
    {
        if (blockMask == 0)
            return true;

        _searchVersion2++;
        var end = NearSide(target, pos);
        var ray = Aim(pos, end, ignoreStart: false);
        var line = new Rasterizer(pos, end, _gridCountX, _gridCountY);
        for (var cell = line.GetNext(); cell >= 0; cell = line.GetNext())
            if (IsBlockedIn(_grids[cell], ray, blockMask))
                return false;
        return true;
    }

    private bool IsBlockedIn(in GridInfo cell, in RayCastInput ray, uint blockMask)
    {
        if ((blockMask & cell.Mask) == 0)
            return false;

        for (var node = cell.Nodes; node != null; node = node.Next)
        {
            var collider = node.Collider;
            if (collider.SearchVersion2 == _searchVersion2)
                continue;

            collider.SearchVersion2 = _searchVersion2;
            if ((blockMask & collider.Mask) != 0 && collider.Shape!.RayCast(ray, out _))
                return true;
        }

        return false;
    }

    private static Vector2d NearSide(SimCollider target, Vector2d pos)
    {
        var (center, box) = (target.Pos, target.Aabb);
        var x = center.x > pos.x ? box.Min.x : center.x < pos.x ? box.Max.x : center.x;
        var y = center.y > pos.y ? box.Min.y : center.y;
        return new Vector2d(x, y);
    }

    private static RayCastInput Aim(Vector2d start, Vector2d end, bool ignoreStart)
    {
        var direction = end - start;
        var length = direction.Normalize();
        return new() { IgnoreStart = ignoreStart, StartPos = start, Direction = direction, MaxDistance = length };
    }
}
