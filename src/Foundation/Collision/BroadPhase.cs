namespace Skirmish.Foundation;

/// <summary>Finds the pairs of colliders that may touch. Only checks colliders that have moved.</summary>
public sealed class BroadPhase
{
    public const int NullProxyId = -1;

    private readonly DynamicTree<SimCollider> _tree = new();
    private readonly List<int> _moved = new(16);
    private readonly List<long> _pairs = new(16);
    private readonly Func<int, bool> _queryCallback;
    private int _proxyCount;
    private int _queryProxyId;

    public BroadPhase() => _queryCallback = QueryCallback;

    public int CreateProxy(in AABB2d aabb, SimCollider collider)
    {
        var proxyId = _tree.CreateProxy(aabb, collider);
        _proxyCount++;
        TouchProxy(proxyId);
        return proxyId;
    }

    public void DestroyProxy(int proxyId)
    {
        while (_moved.Remove(proxyId))
            continue;

        _proxyCount--;
        _tree.DestroyProxy(proxyId);
    }

    public void MoveProxy(int proxyId, in AABB2d aabb, Vector2d displacement)
    {
        if (_tree.MoveProxy(proxyId, aabb, displacement))
            TouchProxy(proxyId);
    }

    /// <summary>Includes the proxy in the next update, although it has not moved.</summary>
    public void TouchProxy(int proxyId) => _moved.Add(proxyId);

    public AABB2d GetFatAABB(int proxyId) => _tree.GetFatAABB(proxyId);

    public SimCollider GetUserData(int proxyId) => _tree.GetUserData(proxyId);

    public bool TestOverlap(int proxyIdA, int proxyIdB) => GetFatAABB(proxyIdA).TestOverlap(GetFatAABB(proxyIdB));

    public int GetProxyCount() => _proxyCount;

    /// <summary>
    /// Calls back once for each pair with overlapping boxes, if one of the two has moved since the last update. The pairs are
    /// sorted by the larger id, then by the smaller one.
    /// </summary>
    public void UpdatePairs(Action<SimCollider, SimCollider> addPairCallback)
    {
        _pairs.Clear();
        foreach (var proxyId in _moved)
        {
            _queryProxyId = proxyId;
            _tree.Query(_queryCallback, _tree.GetFatAABB(proxyId));
        }

        _moved.Clear();
        _pairs.Sort();

        // If both have moved, the pair was added twice.
        var last = -1L;
        foreach (var pair in _pairs)
        {
            if (pair != last)
                addPairCallback(GetUserData((int)pair), GetUserData((int)(pair >> 32)));

            last = pair;
        }
    }

    private bool QueryCallback(int proxyId)
    {
        if (proxyId != _queryProxyId)
            _pairs.Add(MakePair(proxyId, _queryProxyId));

        return true;
    }

    /// <summary>Combines two ids into one key, independent of their order.</summary>
    public static long MakePair(int id1, int id2) => ((long)Math.Max(id1, id2) << 32) + Math.Min(id1, id2);

    public void Query(Func<int, bool> callback, in AABB2d aabb) => _tree.Query(callback, aabb);

    /// <summary>Searches the bounding square of the circle.</summary>
    public void Query(Func<int, bool> callback, Vector2d pos, long raidus) =>
        Query(callback, AABB2d.FromCenterSize(pos, new Vector2d(2 * raidus, 2 * raidus)));

    public void RayCast(IDynmicTreeRayCastHandler handler, in RayCastInput input) => _tree.RayCast(handler, input);

    public int GetTreeHeight() => _tree.GetHeight();

    public int GetTreeBalance() => _tree.GetMaxBalance();

    public long GetTreeQuality() => _tree.GetAreaRatio();

    public void ShiftOrigin(Vector2d newOrigin) => _tree.ShiftOrigin(newOrigin);
}
