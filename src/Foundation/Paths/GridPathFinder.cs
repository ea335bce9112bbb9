namespace Skirmish.Foundation;

/// <summary>
/// Finds paths on a grid with A*, including diagonal steps. An instance supports one search at a time, and reuses its memory.
/// </summary>
public class GridPathFinder
{
    private const int StepCost = 10;
    private const int DiagonalEstimate = 14;

    private static readonly (int X, int Y)[] StraightSteps = [(-1, 0), (0, -1), (1, 0), (0, 1)];
    private static readonly (int X, int Y)[] DiagonalSteps = [(-1, -1), (-1, 1), (1, -1), (1, 1)];

    private readonly OpenList<SearchNode> _openList = new();
    private readonly List<SearchNode> _allocedNodes = [];
    private int _allocNodeIdx;
    private SearchNode?[,] _nodeTable = EmptyArray2D<SearchNode?>.Get;
    private int _countX;
    private int _countY;

    private interface ICells
    {
        bool CanEnter(int x, int y);
    }

    public virtual void Initialize(int countX, int countY)
    {
        _countX = countX;
        _countY = countY;
        _nodeTable = new SearchNode?[countX, countY];
    }

    /// <summary>
    /// Returns the path to a cell, without the start. If the cell is not reachable, the path leads to the nearest cell that is.
    /// Returns null if this is the start.
    /// </summary>
    /// <param name="nodeChecker">Returns true if a cell is walkable.</param>
    /// <param name="mergePath">If true, the path only contains the cells where its direction changes, and the destination.</param>
    /// <param name="maxIter">Maximum number of cells to visit. After that, the path leads to the best cell so far.</param>
    public GridPath? FindPath(
        Func<int, int, bool> nodeChecker, ShortVec2 startPos, ShortVec2 endPos, bool mergePath, int maxIter) =>
        FindPath(new CallbackCells(nodeChecker), startPos, endPos, mergePath, maxIter);

    /// <inheritdoc cref="FindPath(Func{int, int, bool}, ShortVec2, ShortVec2, bool, int)"/>
    /// <param name="pathTable">True for each walkable cell, indexed by [x, y].</param>
    public GridPath? FindPath(bool[,] pathTable, ShortVec2 startPos, ShortVec2 endPos, bool mergePath, int maxIter) =>
        FindPath(new TableCells(pathTable), startPos, endPos, mergePath, maxIter);

    /// <summary>The estimated cost between two cells: 10 for each straight step, 14 for each diagonal one.</summary>
    public static int GetDistance(int sx, int sy, int ex, int ey)
    {
        var (dx, dy) = (Math.Abs(ex - sx), Math.Abs(ey - sy));
        return Math.Max(dx, dy) * StepCost + Math.Min(dx, dy) * (DiagonalEstimate - StepCost);
    }

    // A generic struct, so that the compiler can inline the check.
    private GridPath? FindPath<TCells>(TCells cells, ShortVec2 start, ShortVec2 end, bool mergePath, int maxIter)
        where TCells : struct, ICells
    {
        if (!IsInside(start.x, start.y, border: 0))
            return null;

        Array.Clear(_nodeTable);
        _openList.Clear();
        _allocNodeIdx = 0;
        VisitCell(null, start.x, start.y, end);

        SearchNode? best = null;
        var bestDistance = int.MaxValue;
        for (var count = 2; _openList.Pop() is { } node; count++)
        {
            var distance = GetDistance(node.X, node.Y, end.x, end.y);
            if (distance < bestDistance)
                (best, bestDistance) = (node, distance);

            if (distance == 0 || count > maxIter)
                break;

            Expand(cells, node, end);
        }

        return BuildPath(best, mergePath);
    }

    private void Expand<TCells>(TCells cells, SearchNode node, ShortVec2 end) where TCells : struct, ICells
    {
        foreach (var (stepX, stepY) in StraightSteps)
        {
            var (x, y) = (node.X + stepX, node.Y + stepY);
            if (IsInside(x, y, border: 0) && cells.CanEnter(x, y))
                VisitCell(node, x, y, end);
        }

        // Diagonal steps must not cut corners, and cannot end on the border of the grid.
        foreach (var (stepX, stepY) in DiagonalSteps)
        {
            var (x, y) = (node.X + stepX, node.Y + stepY);
            if (IsInside(x, y, border: 1) && cells.CanEnter(x, y) && cells.CanEnter(node.X, y) && cells.CanEnter(x, node.Y))
                VisitCell(node, x, y, end);
        }
    }

    private bool IsInside(int x, int y, int border) =>
        x >= border && x < _countX - border && y >= border && y < _countY - border;

    // Diagonal steps cost as much as straight ones, although the estimate is higher. All clients must find the same paths.
    private void VisitCell(SearchNode? from, int x, int y, ShortVec2 end)
    {
        var cost = from == null ? 0 : from.AlreadyCost + StepCost;
        var estimate = GetDistance(x, y, end.x, end.y);
        ref var node = ref _nodeTable[x, y];
        if (node != null)
        {
            _openList.Improve(node, from!, cost, estimate);
            return;
        }

        node = AllocNode();
        node.X = x;
        node.Y = y;
        _openList.Push(node, from, cost, estimate);
    }

    private SearchNode AllocNode()
    {
        if (_allocNodeIdx == _allocedNodes.Count)
            _allocedNodes.Add(new SearchNode());

        return _allocedNodes[_allocNodeIdx++];
    }

    private static GridPath? BuildPath(SearchNode? end, bool mergePath)
    {
        GridPath? path = null;
        var lastStep = (0, 0);
        for (var node = end; node?.LastNode is { } from; node = from)
        {
            var step = (node.X - from.X, node.Y - from.Y);
            if (mergePath && step == lastStep)
                continue;

            lastStep = step;
            GridPath.AddFirst(ref path, node.X, node.Y);
        }

        return path;
    }

    private readonly struct CallbackCells(Func<int, int, bool> checker) : ICells
    {
        public bool CanEnter(int x, int y) => checker(x, y);
    }

    private readonly struct TableCells(bool[,] table) : ICells
    {
        public bool CanEnter(int x, int y) => table[x, y];
    }

    private sealed class SearchNode : PathNode<SearchNode>
    {
        public int X;
        public int Y;
    }
}
