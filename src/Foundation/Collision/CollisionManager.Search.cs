namespace Skirmish.Foundation;

// The search that all queries use. Cells are visited in a fixed order, and each collider is returned once. In a cell, the collider
// that was added last comes first. The grid is only updated once per frame: removed colliders are still found until then, and new
// ones are not.
public sealed partial class CollisionManager
{
    // Each search has an id, and stores it in the colliders that it has visited. So a filter must not start another search, except
    // GetObjectsIncircleNested.
    private uint _searchVersion;

    public uint SearchVersion => _searchVersion;

    /// <summary>The layers and camps that a search looks for.</summary>
    private readonly record struct SearchFilter(uint Mask, uint CampMask)
    {
        /// <summary>Accept colliders on all layers, if the cell contains one on a wanted layer.</summary>
        public bool AnyLayer { get; init; }

        public bool MayMatch(in GridInfo cell) => (Mask & cell.Mask) != 0 && (CampMask & cell.CampMask) != 0;

        public bool Matches(SimCollider collider) =>
            (AnyLayer || (Mask & collider.Mask) != 0) && (CampMask & collider.CampMask) != 0;
    }

    private static SearchFilter CreateFilter(int campId, CampCheckType cct, uint mask) => new(mask, cct.GetTargetCampMask(1u << campId));

    private AreaSearch SearchCircle(Vector2d pos, long radius, SearchFilter searchFilter)
    {
        var extent = new Vector2d(radius, radius);
        return SearchBox(pos - extent, pos + extent, searchFilter);
    }

    private AreaSearch SearchBox(Vector2d min, Vector2d max, SearchFilter searchFilter)
    {
        _searchVersion++;
        return new AreaSearch(this, min, max, searchFilter);
    }

    private CellSearch SearchCell(int cell, SearchFilter searchFilter) =>
        new(this, searchFilter.MayMatch(_grids[cell]) ? _grids[cell].Nodes : null, searchFilter);

    /// <summary>Enumerates the colliders in one cell that were not visited yet.</summary>
    private struct CellSearch(CollisionManager world, GridNode? node, SearchFilter searchFilter)
    {
        public SimCollider Current { get; private set; } = null!;

        public readonly bool IsEmpty => node == null;

        public readonly CellSearch GetEnumerator() => this;

        public bool MoveNext()
        {
            for (; node != null; node = node.Next)
            {
                var collider = node.Collider;
                if (collider.SearchVersion == world._searchVersion)
                    continue;

                collider.SearchVersion = world._searchVersion;
                if (!searchFilter.Matches(collider))
                    continue;

                Current = collider;
                node = node.Next;
                return true;
            }

            return false;
        }
    }

    /// <summary>Enumerates the colliders in all cells that a box touches, row by row.</summary>
    private struct AreaSearch
    {
        private readonly CollisionManager _world;
        private readonly SearchFilter _wanted;
        private readonly int _minX;
        private readonly int _maxX;
        private readonly int _maxY;
        private int _x;
        private int _y;
        private CellSearch _cell;

        public AreaSearch(CollisionManager world, Vector2d min, Vector2d max, SearchFilter searchFilter)
        {
            _world = world;
            _wanted = searchFilter;
            _minX = _x = Math.Max(0, (int)(min.x / GridSize));
            _y = Math.Max(0, (int)(min.y / GridSize));
            _maxX = Math.Min(world._gridCountX, (int)((max.x + GridSize - 1) / GridSize));
            _maxY = Math.Min(world._gridCountY, (int)((max.y + GridSize - 1) / GridSize));
        }

        public readonly SimCollider Current => _cell.Current;

        public readonly AreaSearch GetEnumerator() => this;

        public bool MoveNext()
        {
            while (!_cell.MoveNext())
                if (!EnterNextCell())
                    return false;
            return true;
        }

        private bool EnterNextCell()
        {
            for (; _y < _maxY; _y++, _x = _minX)
            {
                while (_x < _maxX)
                {
                    _cell = _world.SearchCell(_y * _world._gridCountX + _x++, _wanted);
                    if (!_cell.IsEmpty)
                        return true;
                }
            }

            return false;
        }
    }
}
