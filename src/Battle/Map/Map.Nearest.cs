namespace Skirmish.Battle;

/// <content>Searches for the nearest position whose cell passes a test.</content>
public partial class Map
{
    // Distances are estimated: the full distance along one axis plus this fraction of the distance along the other.
    private const long Diagonal = 414_200;
    private const long MaxMargin = 499_999;
    private const int MaxRings = 20;

    /// <summary>Returns false if no cell within the given number of rings passes. The result is then the start of the search.</summary>
    public bool FindNearestPos(Vector2d pos, Func<int, int, bool> checker, out Vector2d destPos, int maxCircle)
    {
        pos = Vector2d.Clamp(pos, Vector2d.Zero, Size - new Vector2d(1, 1));
        destPos = pos;
        var (cx, cy) = ((int)(pos.x / FixedMath.One), (int)(pos.y / FixedMath.One));
        if (checker(cx, cy))
            return true;

        var (fx, fy) = (pos.x % FixedMath.One, pos.y % FixedMath.One);
        var search = new RingSearch(this, checker, pos, cx, cy);
        var rings = Math.Min(maxCircle, Math.Max(Width, Height) - 1);
        for (var n = 1; n < rings; n++)
        {
            search.SearchRow(cy - n, n, (n - 1) * FixedMath.One + fy, -1);
            search.SearchRow(cy + n, n, n * FixedMath.One - fy, 1);
            search.SearchColumn(cx - n, n, (n - 1) * FixedMath.One + fx, -1);
            search.SearchColumn(cx + n, n, n * FixedMath.One - fx, 1);
            if (search.Best > n * FixedMath.One)
                continue;

            destPos = search.Pos;
            return true;
        }

        return false;
    }

    /// <summary>Also keeps a distance to cells that do not pass. Returns the position itself if no cell passes.</summary>
    public Vector2d FindNearestPos(Vector2d pos, Func<int, int, bool> checker, long radius)
    {
        if (!FindNearestPos(pos, checker, out var dest, MaxRings))
            return pos;

        if (radius <= 0)
            return dest;

        radius = Math.Min(radius, MaxMargin);
        if (dest != pos)
            return dest + new Vector2d(Math.Sign(dest.x - pos.x) * radius, Math.Sign(dest.y - pos.y) * radius);

        // Only the nearer edge on each axis matters, and only if the cell behind it does not pass.
        var (cx, cy) = ((int)(pos.x / FixedMath.One), (int)(pos.y / FixedMath.One));
        var (fx, fy) = (pos.x % FixedMath.One, pos.y % FixedMath.One);
        var (nextX, nextY) = (cx + NearerSide(fx), cy + NearerSide(fy));
        if (!IsInside(nextX, cy) || !checker(nextX, cy))
            dest.x += GetMargin(fx, radius);

        if (!IsInside(cx, nextY) || !checker(cx, nextY))
            dest.y += GetMargin(fy, radius);

        return dest;
    }

    private static int NearerSide(long offsetInCell) => offsetInCell <= FixedMath.Half ? -1 : 1;

    /// <summary>The offset that is needed to keep the distance to the nearer edge of a cell.</summary>
    private static long GetMargin(long offsetInCell, long radius) =>
        offsetInCell <= FixedMath.Half ? Math.Max(0, radius - offsetInCell) : Math.Min(0, FixedMath.One - offsetInCell - radius);

    /// <summary>Searches one side of a ring at a time. The first one of equal estimates is used.</summary>
    private ref struct RingSearch(Map map, Func<int, int, bool> checker, Vector2d start, int cx, int cy)
    {
        private readonly Vector2d _pos = start;

        public long Best { get; private set; } = long.MaxValue;
        public Vector2d Pos { get; private set; } = start;

        private readonly long DiagonalOffsetX => _pos.x % FixedMath.One * 4142 / 10_000;
        private readonly long DiagonalOffsetY => _pos.y % FixedMath.One * 4142 / 10_000;

        public void SearchRow(int y, int n, long distance, int side)
        {
            if ((uint)y >= (uint)map.Height || distance >= Best)
                return;

            var posY = _pos.y + side * distance;
            if (TrySetBest(cx, y, distance, new Vector2d(_pos.x, posY)))
                return;

            for (var x = cx - 1; x >= Math.Max(cx - n, 0); x--)
            {
                var estimate = distance + DiagonalOffsetX + (cx - 1 - x) * Diagonal;
                if (estimate >= Best || TrySetBest(x, y, estimate, new Vector2d((x + 1) * FixedMath.One - 1, posY)))
                    break;
            }

            for (var x = cx + 1; x <= Math.Min(cx + n, map.Width - 1); x++)
            {
                var estimate = distance - DiagonalOffsetX + (x - cx) * Diagonal;
                if (estimate >= Best || TrySetBest(x, y, estimate, new Vector2d(x * FixedMath.One, posY)))
                    break;
            }
        }

        // The corners are already included in the rows.
        public void SearchColumn(int x, int n, long distance, int side)
        {
            if ((uint)x >= (uint)map.Width || distance >= Best)
                return;

            var posX = _pos.x + side * distance;
            if (TrySetBest(x, cy, distance, new Vector2d(posX, _pos.y)))
                return;

            for (var y = cy - 1; y >= Math.Max(cy - n + 1, 0); y--)
            {
                var estimate = distance + DiagonalOffsetY + (cy - 1 - y) * Diagonal;
                if (estimate >= Best || TrySetBest(x, y, estimate, new Vector2d(posX, (y + 1) * FixedMath.One - 1)))
                    break;
            }

            for (var y = cy + 1; y <= Math.Min(cy + n - 1, map.Height - 1); y++)
            {
                var estimate = distance - DiagonalOffsetY + (y - cy) * Diagonal;
                if (estimate >= Best || TrySetBest(x, y, estimate, new Vector2d(posX, y * FixedMath.One)))
                    break;
            }
        }

        private bool TrySetBest(int x, int y, long estimate, Vector2d pos)
        {
            if (!checker(x, y))
                return false;

            Best = estimate;
            Pos = pos;
            return true;
        }
    }
}
