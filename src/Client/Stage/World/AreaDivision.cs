/*
 * Maps positions to a grid of scene nodes that serve as parents for other objects. Init builds the
 * grid and has to run before any lookup or Refresh. Refresh compares the new window of cells with
 * the stored one and sets IsActive; a cell whose state changes toggles its node and notifies its
 * linked list of monitors.
 */
namespace Skirmish.Client;

/// <summary>Divides the map into square cells, each with a parent node. Only cells near the camera are active, to save time.</summary>
public sealed class AreaDivision : Component
{
    private int _width;
    private int _height;
    private float _cellSize;
    private long _fixedCellSize;

    // The range of active columns and rows. The end is exclusive.
    private int _sx, _sy, _ex, _ey;
    private CellInfo[] _cells = [];

    public readonly record struct CellKey(int X, int Y);

    /// <summary>Notified when its cell is activated or deactivated.</summary>
    public interface ICellStateMonitor
    {
        /// <summary>Set by <see cref="CellInfo"/>.</summary>
        CellInfo? Cell { get; set; }
        ICellStateMonitor? Next { get; set; }
        ICellStateMonitor? Prev { get; set; }
        void OnCellStateChange(bool state);
    }

    public float CellSize => _cellSize;
    public float SqrCellSize => _cellSize * _cellSize;

    public void Init(int w, int h, float cellSize)
    {
        // Rounded up, so that a partial cell covers the rest: a width of 50 with cell size 8 gives
        // 7 columns.
        _width = (int)MathF.Ceiling(w / cellSize);
        _height = (int)MathF.Ceiling(h / cellSize);
        _cellSize = cellSize;
        _fixedCellSize = FixedMath.FloatToFix(cellSize);
        // New cells are active, so the window starts as the whole grid. The first Refresh can then
        // deactivate everything outside its area.
        _sx = 0;
        _sy = 0;
        _ex = _width;
        _ey = _height;
        _cells = new CellInfo[_width * _height];
        // Stored row by row: with a width of 4, index 6 is cell (2, 1). GetCell relies on the same
        // order.
        for (var i = 0; i < _cells.Length; i++)
            _cells[i] = new(new($"{i % _width}_{i / _width}", SceneNode) { Position = Vector3.Zero });
    }

    /// <summary>Positions outside the map belong to the nearest cell.</summary>
    public CellKey GetKey(Vector2 pos) => new(
        Math.Clamp((int)(pos.X / _cellSize), 0, _width - 1), Math.Clamp((int)(pos.Y / _cellSize), 0, _height - 1));

    public CellInfo GetCell(Vector2 pos) => GetCell(GetKey(pos));

    /// <summary>
    /// Both operands are fixed-point, so their scale cancels out and the quotient is a cell index.
    /// </summary>
    public CellInfo GetCell(Vector2d pos) => GetCell(new CellKey(
        (int)Math.Clamp(pos.x / _fixedCellSize, 0, _width - 1), (int)Math.Clamp(pos.y / _fixedCellSize, 0, _height - 1)));

    public SceneNode GetRoot(CellKey key) => GetCell(key).Root;

    public SceneNode GetRoot(Vector2 pos) => GetCell(pos).Root;

    /// <summary>Activates the cells in this area, extended by a margin, and deactivates the others.</summary>
    public void Refresh(Vector2 boundMin, Vector2 boundMax, float ext)
    {
        var sx = Math.Max(0, (int)((boundMin.X - ext) / _cellSize));
        var sy = Math.Max(0, (int)((boundMin.Y - ext) / _cellSize));
        // The + 1 makes the end exclusive: with cell size 8 and no margin, a bound of 17 lies in
        // column 2, so ex is 3.
        var ex = Math.Min(_width, (int)((boundMax.X + ext) / _cellSize) + 1);
        var ey = Math.Min(_height, (int)((boundMax.Y + ext) / _cellSize) + 1);
        if ((sx, sy, ex, ey) == (_sx, _sy, _ex, _ey))
            return;

        // Spans the old and the new window, so that cells that were left are switched off in the
        // same pass.
        for (var x = Math.Min(sx, _sx); x < Math.Max(ex, _ex); x++)
        {
            for (var y = Math.Min(sy, _sy); y < Math.Max(ey, _ey); y++)
                GetCell(new CellKey(x, y)).IsActive = x >= sx && x < ex && y >= sy && y < ey;
        }

        _sx = sx;
        _sy = sy;
        _ex = ex;
        _ey = ey;
    }

    private CellInfo GetCell(CellKey key) => _cells[key.X + key.Y * _width];

    public sealed class CellInfo(SceneNode root)
    {
        private ICellStateMonitor? _monitorList;

        public SceneNode Root { get; } = root;

        public bool IsActive
        {
            get;
            set
            {
                if (field == value)
                    return;

                field = value;
                Root.SetActive(value);
                // Next is read after the callback. A monitor can remove itself there, since
                // RemoveMonitor keeps its Next, but must not move to another cell, because
                // AddMonitor overwrites it.
                for (var monitor = _monitorList; monitor != null; monitor = monitor.Next)
                    monitor.OnCellStateChange(value);
            }
        } = true;

        /// <summary>Also removes the monitor from its previous cell.</summary>
        public void AddMonitor(ICellStateMonitor monitor)
        {
            // Has to happen before Prev and Next are overwritten, as they are needed to close the
            // gap in the old list.
            monitor.Cell?.RemoveMonitor(monitor);
            monitor.Cell = this;
            monitor.Prev = null;
            monitor.Next = _monitorList;
            _monitorList?.Prev = monitor;
            _monitorList = monitor;
        }

        public void RemoveMonitor(ICellStateMonitor monitor)
        {
            // The monitor must belong to this cell; otherwise the head of the other cell's list
            // would still point to it.
            if (monitor == _monitorList)
                _monitorList = monitor.Next;
            monitor.Prev?.Next = monitor.Next;
            monitor.Next?.Prev = monitor.Prev;
            monitor.Cell = null;
        }
    }
}
