namespace Skirmish.Foundation;

/// <summary>A collider's entry in one grid cell.</summary>
public sealed class GridNode : SingleLinkNode<GridNode>
{
    public SimCollider Collider = null!;
}

// The spatial grid: each enabled collider has a node in every cell that its bounding box touches.
public sealed partial class CollisionManager
{
    private int _gridCountX;
    private int _gridCountY;
    private GridInfo[] _grids = [];
    private GridNode? _freeGridNodes;
    private int _gridNodeCount;

    private long Width => _gridCountX * GridSize;
    private long Height => _gridCountY * GridSize;

    /// <summary>
    /// A cell, with the combined masks of all its colliders, so that a search can skip it as a whole. Masks that a collider no longer
    /// has are only removed when a collider leaves the cell.
    /// </summary>
    private struct GridInfo
    {
        public GridNode? Nodes;
        public uint CampMask;
        public uint Mask;
        public uint TargetCampMask;
        public uint TargetMask;

        public void AddMasks(SimCollider collider)
        {
            if (collider.Mask != 0)
            {
                Mask |= collider.Mask;
                CampMask |= collider.CampMask;
            }

            if (collider.TargetMask != 0)
            {
                TargetMask |= collider.TargetMask;
                TargetCampMask |= collider.TargetCampMask;
            }
        }

        public void ClearMasks() => CampMask = Mask = TargetCampMask = TargetMask = 0;
    }

    /// <summary>The first node in a cell's list. Null outside the grid.</summary>
    public GridNode? GetGridNode(int x, int y) =>
        (uint)x < (uint)_gridCountX && (uint)y < (uint)_gridCountY ? _grids[y * _gridCountX + x].Nodes : null;

    public GridNode? GetGridNode(Vector2d pos) => GetGridNode((int)(pos.x / GridSize), (int)(pos.y / GridSize));

    /// <summary>Moves the collider to the cells that it touches now, or removes it from the grid if it is disabled.</summary>
    public void RefreshGrid(SimCollider collider)
    {
        var (minX, minY, maxX, maxY) = collider.IsEnable ? CellsOf(collider.Aabb) : default;
        if (collider.GridMinX == minX && collider.GridMinY == minY && collider.GridMaxX == maxX && collider.GridMaxY == maxY)
        {
            if (collider.GridMasks != collider.Masks)
                AddMasks(collider);
            return;
        }

        UnfillGrid(collider);
        for (var y = minY; y < maxY; y++)
            for (var x = minX; x < maxX; x++)
                AddToCell(ref _grids[y * _gridCountX + x], collider);

        (collider.GridMinX, collider.GridMinY, collider.GridMaxX, collider.GridMaxY) = (minX, minY, maxX, maxY);
        collider.GridMasks = collider.Masks;
    }

    public void UnfillGrid(SimCollider collider)
    {
        for (var y = collider.GridMinY; y < collider.GridMaxY; y++)
            for (var x = collider.GridMinX; x < collider.GridMaxX; x++)
                RemoveFromCell(ref _grids[y * _gridCountX + x], collider);

        collider.GridMinX = collider.GridMinY = collider.GridMaxX = collider.GridMaxY = 0;
    }

    // For a collider that has changed its camp or its layers without moving.
    private void AddMasks(SimCollider collider)
    {
        collider.GridMasks = collider.Masks;
        for (var y = collider.GridMinY; y < collider.GridMaxY; y++)
            for (var x = collider.GridMinX; x < collider.GridMaxX; x++)
                _grids[y * _gridCountX + x].AddMasks(collider);
    }

    // Colliders outside the map are added to the border cells.
    private (int MinX, int MinY, int MaxX, int MaxY) CellsOf(in AABB2d box) => (
        Math.Clamp((int)(box.Min.x / GridSize), 0, _gridCountX - 1),
        Math.Clamp((int)(box.Min.y / GridSize), 0, _gridCountY - 1),
        Math.Clamp((int)((box.Max.x + GridSize - 1) / GridSize), 1, _gridCountX),
        Math.Clamp((int)((box.Max.y + GridSize - 1) / GridSize), 1, _gridCountY));

    private void AddToCell(ref GridInfo cell, SimCollider collider)
    {
        var node = _freeGridNodes ?? MakeGridNodes();
        _freeGridNodes = node.Next;
        node.Collider = collider;
        node.AddToListS(ref cell.Nodes);
        cell.AddMasks(collider);
    }

    // Doubles the pool, starting with one node per cell, so that a running battle hardly ever allocates.
    private GridNode MakeGridNodes()
    {
        var count = Math.Max(_grids.Length, _gridNodeCount);
        for (var i = 0; i < count; i++)
            new GridNode().AddToListS(ref _freeGridNodes);

        _gridNodeCount += count;
        return _freeGridNodes!;
    }

    private void RemoveFromCell(ref GridInfo cell, SimCollider collider)
    {
        cell.ClearMasks();
        ref var link = ref cell.Nodes;
        while (link is { } node)
        {
            if (node.Collider != collider)
            {
                cell.AddMasks(node.Collider);
                link = ref node.Next;
                continue;
            }

            link = node.Next;
            node.AddToListS(ref _freeGridNodes);
        }
    }
}
