namespace Skirmish.Foundation;

/// <summary>What a traversal does after visiting a vertex.</summary>
public enum GraphTraverseState
{
    /// <summary>Skips the edges of this vertex.</summary>
    Break,
    Continue,

    /// <summary>Ends the traversal.</summary>
    Success,
}

/// <summary>
/// Searches graphs whose edges are provided by a callback, such as <see cref="IGraph.QueryEdges"/>. A traverser supports one search
/// at a time, so callbacks must not start another one.
/// </summary>
public sealed class GraphTraverser
{
    public static readonly GraphTraverser Default = new();

    private readonly OpenList<SearchNode> _openList = new();
    private readonly Dictionary<int, SearchNode> _nodeTable = [];
    private readonly List<GraphEdge> _directPaths = [];

    /// <summary>
    /// Finds the cheapest path between two vertices (A*), and appends it to the result. Returns false if there is none.
    /// </summary>
    /// <param name="estimator">Estimates the cost from a vertex to the end. Must not overestimate it.</param>
    public bool FindPath(
        Action<int, List<GraphEdge>> edgeQuerier, Func<int, int, long> estimator, int startIndex, int endIndex,
        List<int> result, bool pathIncludeStart, bool pathIncludeEnd)
    {
        BeginSearch(startIndex, estimator(startIndex, endIndex));
        var node = _openList.Pop();
        for (; node != null && node.Id != endIndex; node = _openList.Pop())
        {
            foreach (var edge in QueryEdges(edgeQuerier, node))
            {
                var cost = node.AlreadyCost + edge.Length;
                if (!_nodeTable.TryGetValue(edge.EndID, out var existing))
                    Add(edge.EndID, node, cost, estimator(edge.EndID, endIndex));
                else if (cost < existing.AlreadyCost)
                    _openList.Improve(existing, node, cost, estimator(edge.EndID, endIndex));
            }
        }

        return EndSearch(node, result, pathIncludeStart, pathIncludeEnd);
    }

    /// <summary>
    /// Visits all reachable vertices in the order of their cost. The cost is that of the path on which a vertex was found first,
    /// which is not always the cheapest.
    /// </summary>
    public void Traverse(Action<int, List<GraphEdge>> edgeQuerier, int startIndex, Func<int, long, GraphTraverseState> delg)
    {
        BeginSearch(startIndex, 0);
        while (_openList.Pop() is { } node)
        {
            var state = delg(node.Id, node.AlreadyCost);
            if (state == GraphTraverseState.Success)
                break;

            if (state != GraphTraverseState.Break)
                AddNeighbours(node, QueryEdges(edgeQuerier, node));
        }

        RecycleNodes();
    }

    /// <summary>Appends the path to the nearest vertex that fulfills the condition. Returns false if there is none.</summary>
    /// <param name="maxDistance">Maximum length of the path.</param>
    public bool FindValidPath(
        Action<int, List<GraphEdge>> edgeQuerier, int startIndex, List<int> result, Func<int, bool> checker,
        long maxDistance, bool pathIncludeStart)
    {
        BeginSearch(startIndex, 0);
        var node = _openList.Pop();
        for (; node != null && !checker(node.Id); node = _openList.Pop())
        {
            var edges = QueryEdges(edgeQuerier, node);
            InsertionSorter.InsertionSort(edges);
            AddNeighbours(node, edges, maxDistance);
        }

        return EndSearch(node, result, pathIncludeStart, includeEnd: true);
    }

    /// <summary>Reverses a range of the list. <paramref name="end"/> is exclusive.</summary>
    public static void ListReverse(List<int> list, int start, int end)
    {
        if (end > start)
            list.Reverse(start, end - start);
    }

    private void BeginSearch(int start, long estimate)
    {
        // Nodes remain if a callback of the last search has thrown an exception.
        RecycleNodes();
        Add(start, null, 0, estimate);
    }

    private bool EndSearch(SearchNode? goal, List<int> result, bool includeStart, bool includeEnd)
    {
        var first = result.Count;
        for (var node = includeEnd ? goal : goal?.LastNode; node != null; node = node.LastNode)
        {
            if (includeStart || node.LastNode != null)
                result.Add(node.Id);
        }

        ListReverse(result, first, result.Count);
        RecycleNodes();
        return goal != null;
    }

    private List<GraphEdge> QueryEdges(Action<int, List<GraphEdge>> edgeQuerier, SearchNode node)
    {
        _directPaths.Clear();
        edgeQuerier(node.Id, _directPaths);
        return _directPaths;
    }

    private void AddNeighbours(SearchNode node, List<GraphEdge> edges, long maxDistance = long.MaxValue)
    {
        foreach (var edge in edges)
        {
            var cost = node.AlreadyCost + edge.Length;
            if (cost <= maxDistance && !_nodeTable.ContainsKey(edge.EndID))
                Add(edge.EndID, node, cost, 0);
        }
    }

    private void Add(int id, SearchNode? lastNode, long cost, long estimate)
    {
        var node = ObjectPool<SearchNode>.DefaultAlloc();
        node.Id = id;
        _nodeTable.Add(id, node);
        _openList.Push(node, lastNode, cost, estimate);
    }

    private void RecycleNodes()
    {
        foreach (var node in _nodeTable.Values)
            ObjectPool<SearchNode>.DefaultRecycle(node);

        _nodeTable.Clear();
        _openList.Clear();
    }

    private sealed class SearchNode : PathNode<SearchNode>
    {
        public int Id;
    }
}
