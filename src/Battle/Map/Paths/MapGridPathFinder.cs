namespace Skirmish.Battle;

public enum GpfState
{
    None,
    Finding,
    Finish,
}

/// <summary>
/// Finds paths between cells with an A* search that avoids dangerous cells. It doubles the estimated distance to the end: this is faster,
/// but may miss the cheapest path. The search can be spread over several frames: call <see cref="Start"/>, and then <see cref="Continue"/>
/// until it returns true.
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

    // The node of each cell that was visited. Null for the others.
    private SearchNode?[] _nodeTable = [];
    private SearchNode? _openNodes;
    private MapGrid _endGrid = null!;

    // The end, or the visited node that is nearest to it.
    private SearchNode? _endNode;
    private int _endDist;

    public GpfState State { get; private set; }

    /// <summary>The corners and the end of the path, without its start. Owned by the caller.</summary>
    public GridPath? Result { get; private set; }

    public void Initialize(int countX, int countY, MapGrid[] pathTable)
    {
        _countX = countX;
        _countY = countY;
        _pathTable = pathTable;
        _nodeTable = new SearchNode?[pathTable.Length];
        _openNodes = null;
    }

    /// <summary>Runs the whole search. If the end cannot be reached, the path leads as near to it as possible.</summary>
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
        start.SetCost(null, 0, GetDistance(start.Grid));
        Open(start);
    }

    /// <summary>Returns true if the search has finished.</summary>
    public bool Continue()
    {
        for (var i = 1; i < MaxFrameItorCnt && State == GpfState.Finding; i++)
        {
            if (!Expand())
                Finish();
        }

        return State == GpfState.Finish;
    }

    /// <summary>Returns false if the end was reached, or if there are no nodes left.</summary>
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

        // Danger is charged for leaving a cell, so that the end itself can be in a dangerous cell.
        var danger = DangerCost * node.Grid.DangerousCnt;
        for (var dir = 0; dir < node.Grid.PathNbs.Length; dir++)
        {
            if (node.Grid.PathNbs[dir] is { } next)
                TryVisit(next, node, node.AlreadyCost + danger + (dir % 2 == 0 ? DiagonalCost : StraightCost));
        }

        return true;
    }

    private void TryVisit(MapGrid grid, SearchNode previous, int cost)
    {
        var existing = _nodeTable[grid.X + grid.Y * _countX];
        if (existing != null && cost >= existing.AlreadyCost)
            return;

        var node = existing ?? AllocNode(grid);
        var isOpen = existing is { Closed: false };
        node.SetCost(previous, cost, 2 * GetDistance(grid));
        if (isOpen)
            MoveTowardsHead(node);
        else
            Open(node);
    }

    // Sorted by estimated cost. A new node precedes equal ones, except the first node.
    private void Open(SearchNode node)
    {
        if (_openNodes == null || node.EstimiateTotalCost < _openNodes.EstimiateTotalCost)
        {
            node.AddToList(ref _openNodes);
            return;
        }

        var previous = _openNodes;
        while (previous.Next is { } next && next.EstimiateTotalCost < node.EstimiateTotalCost)
            previous = next;

        node.LinkAfter(previous);
    }

    // A node that has become cheaper follows equal ones.
    private void MoveTowardsHead(SearchNode node)
    {
        var previous = node.Prev;
        if (previous == null || node.EstimiateTotalCost >= previous.EstimiateTotalCost)
            return;

        node.UnlinkSelf();
        while (previous != null && previous.EstimiateTotalCost > node.EstimiateTotalCost)
            previous = previous.Prev;

        if (previous == null)
            node.AddToList(ref _openNodes);
        else
            node.LinkAfter(previous);
    }

    private void Finish()
    {
        State = GpfState.Finish;
        GridPath? path = null;
        var lastStep = (0, 0);
        for (var node = _endNode; node?.LastNode is { } previous; node = previous)
        {
            var step = (node.Grid.X - previous.Grid.X, node.Grid.Y - previous.Grid.Y);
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

        public void SetCost(SearchNode? previous, int cost, int estimate)
        {
            LastNode = previous;
            AlreadyCost = cost;
            EstimiateTotalCost = cost + estimate;
            Closed = false;
        }
    }
}
