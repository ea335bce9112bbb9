namespace Skirmish.Battle;

/// <summary>Finds paths by moving straight ahead and following the walls of obstacles.</summary>
public partial class DetourGridPathFinder
{
    private const int MaxDetourCnt = 100;
    private const int MaxShortenedCorners = 10;

    // Used by searches without their own list. Each of them overwrites it.
    private readonly List<ShortVec2> _sharedPathList = new(InitialCapacity.Large);

    private MapGrid[] _pathTable = [];
    private int _countX;
    private int _countY;
    private List<ShortVec2> _pathList = [];
    private ShortVec2 _start;
    private ShortVec2 _end;

    public virtual void Initialize(int countX, int countY, MapGrid[] pathTable)
    {
        _countX = countX;
        _countY = countY;
        _pathTable = pathTable;
    }

    /// <summary>
    /// Returns the corners from the start to the end. Without <paramref name="pathList"/>, the result is only valid until the next search.
    /// If the end cannot be reached, the path leads as near to it as possible.
    /// </summary>
    public List<ShortVec2> FindPath(ShortVec2 startPos, ShortVec2 endPos, List<ShortVec2>? pathList)
    {
        _pathList = pathList ?? _sharedPathList;
        _pathList.Clear();
        startPos = ClampInside(startPos);
        endPos = ClampInside(endPos);
        var (dx, dy) = (endPos.x - startPos.x, endPos.y - startPos.y);
        _start = MoveToOpenCell(startPos, endPos, dx, dy);
        _end = MoveToOpenCell(endPos, _start, dx, dy);
        Trace();
        Shorten();
        return _pathList;
    }

    /// <summary>
    /// Returns the last free cell and the direction that is blocked. The direction is zero if the end and the cell behind it are free.
    /// </summary>
    public ShortVec2 RayCast(int x1, int y1, int x2, int y2, out int stopDirX, out int stopDirY)
    {
        var (dx, dy) = (x2 - x1, y2 - y1);
        var (sx, sy) = (dx >= 1 ? 1 : -1, dy >= 1 ? 1 : -1);
        var isMainAxisX = Math.Abs(dx) >= Math.Abs(dy);
        var (mainLength, sideLength) = isMainAxisX ? (Math.Abs(dx), Math.Abs(dy)) : (Math.Abs(dy), Math.Abs(dx));
        var (mainX, mainY) = isMainAxisX ? (sx, 0) : (0, sy);
        var (sideX, sideY) = isMainAxisX ? (0, sy) : (sx, 0);

        // Also tests the cell behind the end. If it is blocked, the ray stops at the end, but with a direction.
        var (x, y) = (x1, y1);
        var error = -mainLength;
        for (var step = 0; step <= mainLength; step++)
        {
            if (!CanPath(x + mainX, y + mainY, dx, dy))
                return Stop(x, y, mainX, mainY, out stopDirX, out stopDirY);

            x += mainX;
            y += mainY;
            error += 2 * sideLength;
            if (error < 1)
                continue;

            if (!CanPath(x + sideX, y + sideY, dx, dy))
                return Stop(x, y, sideX, sideY, out stopDirX, out stopDirY);

            x += sideX;
            y += sideY;
            error -= 2 * mainLength;
        }

        return Stop(x2, y2, 0, 0, out stopDirX, out stopDirY);
    }

    public bool RayCastTest(int x1, int y1, int x2, int y2)
    {
        RayCast(x1, y1, x2, y2, out var stopX, out var stopY);
        return stopX == 0 && stopY == 0;
    }

    /// <summary>The direction of the larger component.</summary>
    public static Direction4 GetDir(int dx, int dy)
    {
        if (Math.Abs(dy) >= Math.Abs(dx))
            return dy >= 1 ? Direction4.Up : Direction4.Down;

        return dx >= 1 ? Direction4.Right : Direction4.Left;
    }

    private static ShortVec2 Stop(int x, int y, int dirX, int dirY, out int stopDirX, out int stopDirY)
    {
        stopDirX = dirX;
        stopDirY = dirY;
        return new ShortVec2((short)x, (short)y);
    }

    private bool CanPath(int x, int y, int dx, int dy) =>
        (uint)x < (uint)_countX && (uint)y < (uint)_countY && _pathTable[x + y * _countX].CanPathAtDir(dx, dy);

    // The outermost cells cannot be walked on.
    private ShortVec2 ClampInside(ShortVec2 pos) =>
        new((short)Math.Clamp(pos.x, 1, Math.Max(1, _countX - 2)), (short)Math.Clamp(pos.y, 1, Math.Max(1, _countY - 2)));

    private ShortVec2 MoveToOpenCell(ShortVec2 from, ShortVec2 to, int dx, int dy)
    {
        while (from != to && !CanPath(from.x, from.y, dx, dy))
        {
            var (remainingX, remainingY) = (to.x - from.x, to.y - from.y);
            if (Math.Abs(remainingY) < Math.Abs(remainingX))
                from.x += (short)Math.Sign(remainingX);
            else
                from.y += (short)Math.Sign(remainingY);
        }

        return from;
    }

    private void Trace()
    {
        var cur = _start;
        for (var detours = 0; cur != _end && detours <= MaxDetourCnt; detours++)
        {
            var reached = RayCast(cur.x, cur.y, _end.x, _end.y, out var dirX, out var dirY);
            if (reached != cur)
                _pathList.Add(reached);

            if (reached == _end || !Detour(reached.x, reached.y, dirX, dirY))
                return;

            cur = _pathList[^1];
        }
    }

    /// <summary>Starts the path with the farthest of the first corners that can be reached in a straight line.</summary>
    private void Shorten()
    {
        for (var i = Math.Min(MaxShortenedCorners, _pathList.Count) - 1; i >= 1; i--)
        {
            if (!RayCastTest(_start.x, _start.y, _pathList[i].x, _pathList[i].y))
                continue;

            _pathList.RemoveRange(0, i);
            return;
        }
    }
}
