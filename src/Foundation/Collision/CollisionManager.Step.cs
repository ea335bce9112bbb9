namespace Skirmish.Foundation;

// The update of each frame.
public sealed partial class CollisionManager
{
    /// <summary>Called once per simulation frame. Event handlers may add and remove colliders, and run queries.</summary>
    public void UpdateFrame()
    {
        DelayRemoveColliders();

        foreach (var collider in _colliderList)
            Refresh(collider);

        _searchVersion = _searchVersion2 = 0;
        foreach (var collider in _colliderList)
            if (collider.Changed && collider.IsEnable)
                FindPairs(collider);

        for (var pair = _pairList; pair != null; pair = pair.Next)
            pair.UpdateState();

        foreach (var collider in _colliderList)
            collider.ApplyAndDispatchEvent();
    }

    private void Refresh(SimCollider collider)
    {
        collider.SearchVersion = collider.SearchVersion2 = 0;
        collider.Changed = collider.Dirty;
        collider.Dirty = false;
        if (!collider.Changed)
            return;

        RefreshGrid(collider);
        ApplyEdgeCollision(collider);
    }

    private void ApplyEdgeCollision(SimCollider collider)
    {
        if (!collider.IsEnable || collider.IsStatic || (collider.TargetCMask & _edgeMask) == 0)
            return;

        // A collider exactly at the right or upper border is pushed by zero. This still marks it for another test in the next frame.
        var box = collider.Aabb;
        if (box.Min.x < 0)
            collider.Push(new Vector2d(-box.Min.x, 0));
        else if (box.Max.x >= Width)
            collider.Push(new Vector2d(Width - box.Max.x, 0));

        if (box.Min.y < 0)
            collider.Push(new Vector2d(0, -box.Min.y));
        else if (box.Max.y >= Height)
            collider.Push(new Vector2d(0, Height - box.Max.y));
    }

    private void FindPairs(SimCollider c1)
    {
        _searchVersion++;
        c1.SearchVersion = _searchVersion;

        // Colliders that share a pair with this one already are marked as visited.
        foreach (var contact in c1.CollisionList)
            contact.Other.SearchVersion = _searchVersion;

        for (var y = c1.GridMinY; y < c1.GridMaxY; y++)
            for (var x = c1.GridMinX; x < c1.GridMaxX; x++)
                FindPairs(c1, _grids[y * _gridCountX + x]);
    }

    private void FindPairs(SimCollider c1, in GridInfo cell)
    {
        if (!c1.NeedCheck(cell.CampMask, cell.TargetCampMask, cell.Mask, cell.TargetMask))
            return;

        for (var node = cell.Nodes; node != null; node = node.Next)
        {
            var c2 = node.Collider;
            if (c2.SearchVersion == _searchVersion)
                continue;

            c2.SearchVersion = _searchVersion;
            if (c2.IsEnable && c1.NeedCheck(c2))
                CollisionPair.Create(c1, c2).AddToListS(ref _pairList);
        }
    }
}
