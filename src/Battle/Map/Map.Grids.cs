namespace Skirmish.Battle;

/// <content>Questions about cells. The forms without Safe want a cell inside the map.</content>
public partial class Map
{
    /// <summary>Row by row: x + y × <see cref="Width"/>.</summary>
    public MapGrid[] Grids { get; private set; } = [];

    public bool IsInside(int x, int y) => (uint)x < (uint)Width && (uint)y < (uint)Height;

    /// <summary><see cref="ErrorGrid"/> outside the map.</summary>
    public MapGrid GetGrid(int x, int y) => IsInside(x, y) ? Grids[x + y * Width] : ErrorGrid;
    public PhysicsLayer GetTerrainMask(int x, int y) => IsInside(x, y) ? Grids[x + y * Width].Mask : Config.EdgeMask;
    public PhysicsLayer GetTerrainMask(Vector2d pos) => throw new NotSupportedException("Map.GetTerrainMask");

    public bool HasBlock(int x, int y) => IsInside(x, y) && !CheckGridNoBlock(x, y);
    public bool CheckDangerous(int x, int y) => IsInside(x, y) && Grids[x + y * Width].DangerousCnt > 0;
    public bool CheckGridDangerous(int x, int y) => CheckDangerous(x, y);
    public bool CheckGridHasGround(int x, int y) => Grids[x + y * Width].HasGround;
    public bool CheckGridHasGroundSafe(int x, int y) => IsInside(x, y) && CheckGridHasGround(x, y);
    public bool CheckGridNoBlock(int x, int y) => (Grids[x + y * Width].Mask & PhysicsLayer.Block) == 0;
    public bool CheckGridNoBlockSafe(int x, int y) => IsInside(x, y) && CheckGridNoBlock(x, y);
    public bool CheckGridNoHole(int x, int y) => (Grids[x + y * Width].Mask & PhysicsLayer.Hole) == 0;
    public bool CheckGridNoHoleSafe(int x, int y) => IsInside(x, y) && CheckGridNoHole(x, y);

    /// <summary>Whether the camp sees into the cell's hiding region.</summary>
    public bool IsGridVisable(MapGrid? grid, uint camp) => grid?.HiddenLayer?.CheckCamp(camp) ?? true;

    /// <summary>Marks the cells from (sx, sy) up to but without (ex, ey).</summary>
    public void AddGridMark(int sx, int sy, int ex, int ey, GridMarkType mt) => throw new NotSupportedException("Map.AddGridMark");
    public void RemoveGridMark(int sx, int sy, int ex, int ey, GridMarkType mt) => throw new NotSupportedException("Map.RemoveGridMark");

    /// <summary>The cell's ways are computed again at the end of the frame.</summary>
    public void AddDirtyPathGrid(MapGrid grid) => throw new NotSupportedException("Map.AddDirtyPathGrid");

    public void AddDynamicHiddenLayer(HiddenLayer hl) => throw new NotSupportedException("Map.AddDynamicHiddenLayer");
    public void RemoveDynamicHiddenLayer(HiddenLayer hl) => throw new NotSupportedException("Map.RemoveDynamicHiddenLayer");
}
