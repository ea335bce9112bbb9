namespace Skirmish.Battle;

/// <content>Queries for cells. The variants without Safe require a cell inside the map.</content>
public partial class Map
{
    /// <summary>Stored row by row, with the index x + y × <see cref="Width"/>.</summary>
    public MapGrid[] Grids { get; private set; } = [];

    public bool IsInside(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;

    /// <summary>Returns <see cref="ErrorGrid"/> if the cell is outside the map.</summary>
    public MapGrid GetGrid(int x, int y) => IsInside(x, y) ? Grids[x + y * Width] : ErrorGrid;
    public PhysicsLayer GetTerrainMask(int x, int y) => IsInside(x, y) ? Grids[x + y * Width].Mask : Config.EdgeMask;
    public PhysicsLayer GetTerrainMask(Vector2d pos)
    {
        var cell = FixedMathUtility.ToIntVec2(pos);
        return GetTerrainMask(cell.x, cell.y);
    }

    public bool HasBlock(int x, int y) => IsInside(x, y) && !CheckGridNoBlock(x, y);
    public bool CheckDangerous(int x, int y) => IsInside(x, y) && Grids[x + y * Width].DangerousCnt > 0;
    public bool CheckGridDangerous(int x, int y) => CheckDangerous(x, y);
    public bool CheckGridHasGround(int x, int y) => Grids[x + y * Width].HasGround;
    public bool CheckGridHasGroundSafe(int x, int y) => IsInside(x, y) && CheckGridHasGround(x, y);
    public bool CheckGridNoBlock(int x, int y) => (Grids[x + y * Width].Mask & PhysicsLayer.Block) == 0;
    public bool CheckGridNoBlockSafe(int x, int y) => IsInside(x, y) && CheckGridNoBlock(x, y);
    public bool CheckGridNoHole(int x, int y) => (Grids[x + y * Width].Mask & PhysicsLayer.Hole) == 0;
    public bool CheckGridNoHoleSafe(int x, int y) => IsInside(x, y) && CheckGridNoHole(x, y);

    // Cached delegates that are used as tests in searches.
    public Func<int, int, bool> HasGround { get; }
    public Func<int, int, bool> NoBlock { get; }
    public Func<int, int, bool> NoHole { get; }

    /// <summary>True if the camp can see into the hidden layer of the cell.</summary>
    public bool IsGridVisable(MapGrid? grid, uint camp) => grid?.HiddenLayer?.CheckCamp(camp) ?? true;

    /// <summary>Marks the cells from (sx, sy) to (ex, ey). The end is exclusive.</summary>
    public void AddGridMark(int sx, int sy, int ex, int ey, GridMarkType mt)
    {
        foreach (var grid in GetRect(sx, sy, ex, ey))
            grid.AddMark(mt);
    }

    public void RemoveGridMark(int sx, int sy, int ex, int ey, GridMarkType mt)
    {
        foreach (var grid in GetRect(sx, sy, ex, ey))
            grid.RemoveMark(mt);
    }

    /// <summary>The cells of a rectangle, column by column. Cells outside the map are skipped.</summary>
    public GridRect GetRect(int sx, int sy, int ex, int ey) =>
        new(this, Math.Max(0, sx), Math.Max(0, sy), Math.Min(Width, ex), Math.Min(Height, ey));

    private void CreateGrids()
    {
        Grids = new MapGrid[GridCnt];
        for (var i = 0; i < Grids.Length; i++)
            Grids[i] = new MapGrid { Map = this, X = i % Width, Y = i / Width };

        foreach (var grid in Grids)
            LinkNeighbours(grid);

        _dirtyPathGrids.Clear();
        MarkBorderInvalid();
    }

    private void LinkNeighbours(MapGrid grid)
    {
        for (var i = 0; i < MapGrid.Directions.Length; i++)
        {
            var (dx, dy) = MapGrid.Directions[i];
            grid.Neighbours[i] = IsInside(grid.X + dx, grid.Y + dy) ? GetGrid(grid.X + dx, grid.Y + dy) : null;
        }
    }

    // The outermost cells cannot be walked on. Corner cells are marked twice.
    private void MarkBorderInvalid()
    {
        for (var x = 0; x < Width; x++)
        {
            GetGrid(x, 0).AddInvalidGrid();
            GetGrid(x, Height - 1).AddInvalidGrid();
        }

        for (var y = 0; y < Height; y++)
        {
            GetGrid(0, y).AddInvalidGrid();
            GetGrid(Width - 1, y).AddInvalidGrid();
        }
    }
}
