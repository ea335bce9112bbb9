namespace Skirmish.Battle;

/// <content>Searches for positions. Filters receive the coordinates of a cell. Random searches draw x before y.</content>
public partial class Map
{
    private const int ProbeCnt = 100;

    // Step sizes that are coprime to the width and height, so that each column and row is visited exactly once.
    private int _stepX;
    private int _stepY;

    // Stays shuffled after each draw. All clients shuffle it in the same way.
    private int[] _shuffled = [];

    public Vector2d GetCenterPos() => Size / 2;
    public Vector2d GetRandomPos()
    {
        var x = Context.Random.NextLong(0, Size.x);
        return new Vector2d(x, Context.Random.NextLong(0, Size.y));
    }

    public Vector2d GetRandomPosOnGround(Func<int, int, bool>? filter) => Scan(grid => grid.HasGround && Passes(grid, filter));
    public Vector2d GetRandomPosOnGroundNoDanger() => Scan(static grid => grid.HasGround && grid.DangerousCnt <= 0);
    public Vector2d GetRandomPosOnNoneTerrain(Func<int, int, bool>? filter) => Scan(
        grid => grid.CanPath && Passes(grid, filter)
            && (grid.Mask & (PhysicsLayer.Block | PhysicsLayer.Hole | PhysicsLayer.Bush)) == 0);

    /// <summary>The Stable variants choose all matching cells with equal probability.</summary>
    public Vector2d GetRandomPosOnGroundStable(Func<int, int, bool>? filter) => Draw(grid => grid.HasGround && Passes(grid, filter));
    public Vector2d GetRandomPosOnNormalGroundStable(Func<int, int, bool>? filter) =>
        Draw(grid => grid.HasNormalGround && Passes(grid, filter));

    /// <summary>Moves the position back into the map along the direction.</summary>
    public Vector2d CastPos(Vector2d dir, Vector2d pos, long raidus)
    {
        var x = Math.Clamp(pos.x, raidus, Math.Max(raidus, Size.x - raidus - 1));
        if (dir.x != 0)
            pos.y += (x - pos.x) * dir.y / dir.x;

        pos.x = x;
        var y = Math.Clamp(pos.y, raidus, Math.Max(raidus, Size.y - raidus - 1));
        if (dir.y != 0)
            pos.x += (y - pos.y) * dir.x / dir.y;

        pos.y = y;
        return pos;
    }

    public ShortVec2 CastPos(ShortVec2 pos) =>
        new((short)Math.Clamp(pos.x, 0, Width - 1), (short)Math.Clamp(pos.y, 0, Height - 1));

    /// <summary>The first corner of the path from one cell to another.</summary>
    public ShortVec2 GetNextConor(ShortVec2 start, ShortVec2 end)
    {
        start = CastPos(start);
        var path = Gpf.FindPath(start, CastPos(end), null);
        return path.Count > 0 ? path[0] : start;
    }

    private void InitializeQueries()
    {
        _stepX = GetStep(Width);
        _stepY = GetStep(Height);
        _shuffled = new int[GridCnt];
        for (var i = 0; i < _shuffled.Length; i++)
            _shuffled[i] = i;
    }

    private static int GetStep(int side)
    {
        const int firstPrime = 3;
        for (var i = firstPrime; i < MathUtility.PrimAry.Length; i++)
        {
            if (side % MathUtility.PrimAry[i] != 0)
                return MathUtility.PrimAry[i];
        }

        return 1;
    }

    private static bool Passes(MapGrid grid, Func<int, int, bool>? filter) => filter == null || filter(grid.X, grid.Y);

    /// <summary>
    /// Draws a random cell, and continues in fixed steps until a cell matches. Returns the first cell if none does. In the upper half of
    /// the map, the steps go in the opposite direction. This gives no camp an advantage on maps with rotational symmetry.
    /// </summary>
    private Vector2d Scan(Predicate<MapGrid> test)
    {
        var x0 = Context.Random.NextInt(0, Width);
        var y0 = Context.Random.NextInt(0, Height);
        var first = GetGrid(x0, y0);
        if (test(first))
            return first.Center;

        var isUpper = 2 * (x0 + y0 * Width) >= GridCnt;
        var (stepX, stepY) = isUpper ? (Width - _stepX % Width, Height - _stepY % Height) : (_stepX, _stepY);
        for (var k = 0; k < Width; k++)
        {
            for (var m = 0; m < Height; m++)
            {
                var grid = GetGrid((x0 + k * stepX) % Width, (y0 + m * stepY) % Height);
                if (test(grid))
                    return grid.Center;
            }
        }

        return first.Center;
    }

    // The first ProbeCnt draws only shuffle the cells.
    private Vector2d Draw(Predicate<MapGrid> test)
    {
        for (var i = 0; i < GridCnt; i++)
        {
            var j = i + Context.Random.NextInt(0, GridCnt - i);
            var cell = _shuffled[j];
            if (i >= ProbeCnt && test(Grids[cell]))
                return Grids[cell].Center;

            _shuffled[j] = _shuffled[i];
            _shuffled[i] = cell;
        }

        return Scan(test);
    }
}
