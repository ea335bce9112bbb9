namespace Skirmish.Foundation;

/// <summary>
/// Collision detection for one battle, with a grid that covers the map. <see cref="UpdateFrame"/> updates the grid, finds and tests
/// pairs of colliders, pushes overlapping ones apart and raises contact events. Between two frames, the grid answers queries. All
/// lists are ordered from the newest entry to the oldest. The order is part of the deterministic simulation, so do not change it.
/// </summary>
public sealed partial class CollisionManager
{
    public const int GridUnit = 1;
    public const long GridSize = GridUnit * FixedMath.One;

    private readonly IdGenerator _idGenerator = new();

    private SimCollider? _colliderList;
    private CollisionPair? _pairList;

    // The layers of the map's border. It pushes back colliders that target one of them.
    private uint _edgeMask;

    public void Initialize(int width, int height, uint edgeMask)
    {
        _gridCountX = width;
        _gridCountY = height;
        _grids = new GridInfo[width * height];
        _edgeMask = edgeMask;
        _searchVersion = _searchVersion2 = 0;
    }

    public void Uninitialize()
    {
        Clear();
        _edgeMask = 0;
    }

    /// <summary>
    /// Creates a collider. It is removed in the next frame unless <see cref="SimCollider.Ready"/> has been called by then.
    /// </summary>
    public SimCollider AddCollider()
    {
        var collider = ObjectPool<SimCollider>.DefaultAlloc();
        collider.AddToList(ref _colliderList);
        collider.Prepare(_idGenerator.Get());
        return collider;
    }

    /// <summary>Removes the collider in the next frame. Until then, queries still find it and it still receives events.</summary>
    public void RemoveCollider(SimCollider? collider) => collider?.Finish();

    /// <summary>Removes all colliders. New ids start at 1 again.</summary>
    public void Clear()
    {
        foreach (var collider in _colliderList)
            collider.Finish();

        DelayRemoveColliders();
        _idGenerator.Reset();
    }

    private void DelayRemoveColliders()
    {
        RemovePairs();

        var collider = _colliderList;
        while (collider != null)
        {
            var next = collider.Next;
            if (!collider.IsValid)
                Recycle(collider);
            collider = next;
        }
    }

    private void Recycle(SimCollider collider)
    {
        UnfillGrid(collider);

        // Only colliders that never became ready still have an id here. Ids of removed colliders are not reused.
        if (collider.Id != 0)
            _idGenerator.Return(collider.Id);

        collider.Reset();
        collider.RemoveFromList(ref _colliderList);

        // Invalidates all handles to the collider.
        collider.PoolVersion++;
        ObjectPool<SimCollider>.DefaultRecycle(collider);
    }

    private void RemovePairs()
    {
        ref var link = ref _pairList;
        while (link is { } pair)
        {
            if (IsAlive(pair))
            {
                link = ref pair.Next;
                continue;
            }

            link = pair.Next;
            pair.Recycle();
        }
    }

    private static bool IsAlive(CollisionPair pair) =>
        pair.C1.IsValid && pair.C2.IsValid && (pair.Status != CollisionStatus.None || pair.C1.TestGridOverlap(pair.C2));
}
