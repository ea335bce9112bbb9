namespace Skirmish.Foundation;

/// <summary>A visited node of a search, with the cheapest path to it so far.</summary>
public abstract class PathNode<T> where T : PathNode<T>
{
    /// <summary>The cost from the start to this node.</summary>
    public long AlreadyCost;
    public long EstimiateTotalCost;

    /// <summary>The previous node on the path. Null at the start.</summary>
    public T? LastNode;

    /// <summary>True after the neighbors of this node were visited.</summary>
    public bool Closed;
}

/// <summary>
/// The open list of a search: nodes to continue from, sorted by cost. If costs are equal, the node that was added last comes
/// first. This order determines the paths in a battle, so it must not change.
/// </summary>
public sealed class OpenList<T> where T : PathNode<T>
{
    // Sorted from the highest cost to the lowest, so that the cheapest node can be removed without moving others.
    private readonly List<T> _nodes = [];

    public void Clear() => _nodes.Clear();

    public void Push(T node, T? lastNode, long cost, long estimate)
    {
        node.LastNode = lastNode;
        node.AlreadyCost = cost;
        node.EstimiateTotalCost = cost + estimate;
        node.Closed = false;
        _nodes.Insert(GetInsertIndex(node.EstimiateTotalCost), node);
    }

    /// <summary>Removes and closes the cheapest node. Returns null if the list is empty.</summary>
    public T? Pop()
    {
        if (_nodes.Count == 0)
            return null;

        var node = _nodes[^1];
        _nodes.RemoveAt(_nodes.Count - 1);
        node.Closed = true;
        return node;
    }

    /// <summary>Replaces the path to a node if the new one is cheaper. If the node was closed, it is opened again.</summary>
    public void Improve(T node, T lastNode, long cost, long estimate)
    {
        if (cost >= node.AlreadyCost)
            return;

        if (!node.Closed)
            Remove(node);

        Push(node, lastNode, cost, estimate);
    }

    private void Remove(T node)
    {
        var index = GetInsertIndex(node.EstimiateTotalCost) - 1;
        while (_nodes[index] != node)
            index--;

        _nodes.RemoveAt(index);
    }

    // Returns the index after all nodes with the same or a higher cost.
    private int GetInsertIndex(long cost)
    {
        var (low, high) = (0, _nodes.Count);
        while (low < high)
        {
            var middle = (low + high) / 2;
            if (_nodes[middle].EstimiateTotalCost < cost)
                high = middle;
            else
                low = middle + 1;
        }

        return low;
    }
}
