namespace Skirmish.Foundation;

// Searches along a line. The parameters are the same as for the area queries.
public sealed partial class CollisionManager
{
    // Search id for line-of-sight tests, which run while another search is active.
    private uint _searchVersion2;

    public bool RayCast(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter = null) =>
        RayCast(start, end, ignoreStart, campId, cct, mask, filter, out _, out _);

    /// <summary>
    /// Returns the nearest hit in the first cell with a hit. A large collider can be found before a nearer small one, because it is
    /// tested as soon as the line reaches one of its cells.
    /// </summary>
    public bool RayCast(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter, out SimCollider? hitCollider, out long dist)
    {
        hitCollider = null;
        var ray = CreateRay(start, end, ignoreStart);
        dist = ray.MaxDistance;
        if (dist == 0)
            return false;

        _searchVersion++;
        var searchFilter = CreateFilter(campId, cct, mask);
        var line = new Rasterizer(start, end, _gridCountX, _gridCountY);
        for (var cell = line.GetNext(); cell >= 0 && hitCollider == null; cell = line.GetNext())
        {
            foreach (var collider in SearchCell(cell, searchFilter))
            {
                if (!filter.Accepts(collider) || !collider.Shape!.RayCast(ray, out var hit))
                    continue;

                hitCollider = collider;
                dist = ray.MaxDistance = hit.Distance;
            }
        }

        return hitCollider != null;
    }

    /// <summary>Calls back for every collider that the line hits, in the order of the cells.</summary>
    public void RayCastAll(
        Vector2d start, Vector2d end, bool ignoreStart, int campId, CampCheckType cct, uint mask,
        Predicate<SimCollider>? filter, Action<SimCollider> callback)
    {
        var ray = CreateRay(start, end, ignoreStart);
        if (ray.MaxDistance == 0)
            return;

        _searchVersion++;
        var searchFilter = CreateFilter(campId, cct, mask);
        var line = new Rasterizer(start, end, _gridCountX, _gridCountY);
        for (var cell = line.GetNext(); cell >= 0; cell = line.GetNext())
            foreach (var collider in SearchCell(cell, searchFilter))
                if (filter.Accepts(collider) && collider.Shape!.RayCast(ray, out _))
                    callback(collider);
    }

    /// <summary>Returns the owners of all colliders that the line hits, in the order of an area query.</summary>
    public List<T> GetObjectsInRay<T>(Vector2d start, Vector2d end, int campId, CampCheckType cct, uint mask) where T : class
    {
        var ray = CreateRay(start, end, ignoreStart: false);
        var result = NewList<T>();
        foreach (var collider in SearchBox(Vector2d.Min(start, end), Vector2d.Max(start, end), CreateFilter(campId, cct, mask)))
            if (collider.UserData is T obj && collider.Shape!.RayCast(ray, out _))
                result.Add(obj);
        return result;
    }

    /// <summary>
    /// Returns true if no collider on the blocking layers is between the position and the target. The target itself can block too.
    /// The line ends at the near edge of the target's bounding box, or at its center if the target is directly below.
    /// </summary>
    private bool IsVisible(SimCollider target, Vector2d pos, uint blockMask)
    {
        if (blockMask == 0)
            return true;

        _searchVersion2++;
        var end = NearSide(target, pos);
        var ray = CreateRay(pos, end, ignoreStart: false);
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

    private static RayCastInput CreateRay(Vector2d start, Vector2d end, bool ignoreStart)
    {
        var direction = end - start;
        var length = direction.Normalize();
        return new() { IgnoreStart = ignoreStart, StartPos = start, Direction = direction, MaxDistance = length };
    }
}
