namespace Skirmish.Foundation;

/// <summary>
/// The collision world of one battle: a grid of cells one unit wide that covers the map. Each <see cref="UpdateFrame"/>
/// files the colliders that changed, finds and tests pairs, pushes bodies apart and tells owners of their contacts;
/// between two steps the grid answers queries.
/// All lists run from the newest entry to the oldest, and clients depend on that order.
/// </summary>
public sealed partial class CollisionManager
{
    public const int GridUnit = 1;
    public const long GridSize = GridUnit * FixedMath.One;

    private readonly IdGenerator _idGenerator = new();

    private SimCollider? _colliderList;
    private CollisionPair? _pairList;

    // The layers that the edge of the map pushes back.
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

    /// <summary>A new collider. The next step drops it unless <see cref="SimCollider.Ready"/> was called by then.</summary>
    public SimCollider AddCollider()
    {
        var collider = ObjectPool<SimCollider>.DefaultAlloc();
        collider.AddToList(ref _colliderList);
        collider.Prepare(_idGenerator.Get());
        return collider;
    }

    /// <summary>The next step drops the collider; until then it is found and notified as before.</summary>
    public void RemoveCollider(SimCollider? collider) => collider?.Finish();

    /// <summary>Drops every collider. Ids start from 1 again.</summary>
    public void Clear()
    {
        foreach (var collider in _colliderList)
            collider.Finish();

        DelayRemoveColliders();
        _idGenerator.Reset();
    }

    private void DelayRemoveColliders()
    {
        DropPairs();

        var collider = _colliderList;
        while (collider != null)
        {
            var next = collider.Next;
            if (!collider.IsValid)
                Drop(collider);
            collider = next;
        }
    }

    private void Drop(SimCollider collider)
    {
        UnfillGrid(collider);

        // Only a collider that never became ready still has its id; those of removed ones are not used again.
        if (collider.Id != 0)
            _idGenerator.Return(collider.Id);

        collider.Reset();
        collider.RemoveFromList(ref _colliderList);

        // From now on, every handle to the collider reads as empty.
        collider.PoolVersion++;
        ObjectPool<SimCollider>.DefaultRecycle(collider);
    }

    private void DropPairs()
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
