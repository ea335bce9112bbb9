namespace Skirmish.Battle;

public enum GpfState
{
    None,
    Finding,
    Finish,
}

/// <summary>
/// Finds the cheapest way over the cells, round dangerous ones. The search can be spread over several frames: after
/// <see cref="Start"/>, each <see cref="Continue"/> does a part of it.
/// </summary>
public sealed class MapGridPathFinder
{
    private const int MaxFrameItorCnt = 150;
    private const int StraightCost = 10;
    private const int DiagonalCost = 14;
    private const int DangerCost = 100;

    private readonly List<SearchNode> _allocedNodes = [];
    private int _allocNodeIdx;
    private int _countX;
    private int _countY;
    private MapGrid[] _pathTable = [];

    // The node of each cell that the search has reached.
    private SearchNode?[] _nodeTable = [];
    private SearchNode? _openNodes;
    private MapGrid _endGrid = null!;

    // The goal, or the nearest to it so far.
    private SearchNode? _endNode;
    private int _endDist;

    public GpfState State { get; private set; }

    /// <summary>Where the way turns and where it ends, without its start. Whoever takes it owns it.</summary>
    public GridPath? Result { get; private set; }

    public void Initialize(int countX, int countY, MapGrid[] pathTable)
    {
        _countX = countX;
        _countY = countY;
        _pathTable = pathTable;
        _nodeTable = new SearchNode?[pathTable.Length];
        _openNodes = null;
    }

    /// <summary>The whole search at once. Without a way to the goal it leads as near as it can.</summary>
    public GridPath? FindPath(ShortVec2 startPos, ShortVec2 endPos)
    {
        Start(startPos, endPos);
        while (!Continue())
        {
        }

        return Result;
    }

    public void Start(ShortVec2 startPos, ShortVec2 endPos)
    {
        State = GpfState.Finding;
        Result = null;
        Array.Clear(_nodeTable);
        _openNodes = null;
        _allocNodeIdx = 0;
        _endNode = null;
        _endDist = int.MaxValue;
        _endGrid = GetGrid(endPos);

        var start = AllocNode(GetGrid(startPos));
        start.Reach(null, 0, GetDistance(start.Grid));
        Open(start);
    }

    /// <summary>Whether the search has finished.</summary>
    public bool Continue()
    {
        for (var i = 1; i < MaxFrameItorCnt && State == GpfState.Finding; i++)
        {
            if (!Expand())
                Finish();
        }

        return State == GpfState.Finish;
    }

    /// <summary>False when there is nothing left to look for.</summary>
    private bool Expand()
    {
        if (_openNodes is not { } node)
            return false;

        node.RemoveFromList(ref _openNodes);
        node.Closed = true;
        if (node.Grid == _endGrid)
        {
            _endNode = node;
            return false;
        }

        if (node.EstimiateTotalCost - node.AlreadyCost < _endDist)
        {
            _endNode = node;
            _endDist = node.EstimiateTotalCost - node.AlreadyCost;
        }

        // Danger counts for those who leave it, so that the goal itself may lie in it.
        var danger = DangerCost * node.Grid.DangerousCnt;
        for (var dir = 0; dir < node.Grid.PathNbs.Length; dir++)
        {
            if (node.Grid.PathNbs[dir] is { } next)
                Reach(next, node, node.AlreadyCost + danger + (dir % 2 == 0 ? DiagonalCost : StraightCost));
        }

        return true;
    }

    private void Reach(MapGrid grid, SearchNode from, int cost)
    {
        var known = _nodeTable[grid.X + grid.Y * _countX];
        if (known != null && cost >= known.AlreadyCost)
            return;

        var node = known ?? AllocNode(grid);
        var isOpen = known is { Closed: false };
        node.Reach(from, cost, 2 * GetDistance(grid));
        if (isOpen)
            MoveForward(node);
        else
            Open(node);
    }

    // Sorted by the estimate; among equal ones a new node comes first, but never before the head.
    private void Open(SearchNode node)
    {
        if (_openNodes == null || node.EstimiateTotalCost < _openNodes.EstimiateTotalCost)
        {
            node.AddToList(ref _openNodes);
            return;
        }

        var before = _openNodes;
        while (before.Next is { } next && next.EstimiateTotalCost < node.EstimiateTotalCost)
            before = next;

        node.LinkAfter(before);
    }

    // A node that became cheaper comes behind its equals.
    private void MoveForward(SearchNode node)
    {
        var before = node.Prev;
        if (before == null || node.EstimiateTotalCost >= before.EstimiateTotalCost)
            return;

        node.UnlinkSelf();
        while (before != null && before.EstimiateTotalCost > node.EstimiateTotalCost)
            before = before.Prev;

        if (before == null)
            node.AddToList(ref _openNodes);
        else
            node.LinkAfter(before);
    }

    private void Finish()
    {
        State = GpfState.Finish;
        GridPath? path = null;
        var lastStep = (0, 0);
        for (var node = _endNode; node?.LastNode is { } from; node = from)
        {
            var step = (node.Grid.X - from.Grid.X, node.Grid.Y - from.Grid.Y);
            if (step != lastStep)
                GridPath.AddFirst(ref path, node.Grid.X, node.Grid.Y);

            lastStep = step;
        }

        Result = path;
    }

    private MapGrid GetGrid(ShortVec2 pos) =>
        _pathTable[Math.Clamp(pos.x, 0, _countX - 1) + Math.Clamp(pos.y, 0, _countY - 1) * _countX];

    private int GetDistance(MapGrid grid) => GridPathFinder.GetDistance(grid.X, grid.Y, _endGrid.X, _endGrid.Y);

    private SearchNode AllocNode(MapGrid grid)
    {
        if (_allocNodeIdx == _allocedNodes.Count)
            _allocedNodes.Add(new SearchNode());

        var node = _allocedNodes[_allocNodeIdx++];
        node.Prev = node.Next = null;
        node.Grid = grid;
        _nodeTable[grid.X + grid.Y * _countX] = node;
        return node;
    }

    private sealed class SearchNode : LinkNode<SearchNode>
    {
        public MapGrid Grid = null!;
        public int AlreadyCost;
        public int EstimiateTotalCost;
        public SearchNode? LastNode;
        public bool Closed;

        public void Reach(SearchNode? from, int cost, int estimate)
        {
            LastNode = from;
            AlreadyCost = cost;
            EstimiateTotalCost = cost + estimate;
            Closed = false;
        }
    }
}
