namespace Skirmish.Foundation;

/// <summary>A place that a search has reached, with the cheapest way to it so far.</summary>
public abstract class PathNode<T> where T : PathNode<T>
{
    /// <summary>The cost from the start to here, and with the estimated rest to the goal.</summary>
    public long AlreadyCost;
    public long EstimiateTotalCost;

    /// <summary>Where the way comes from; null at the start.</summary>
    public T? LastNode;

    /// <summary>The search went on from here already.</summary>
    public bool Closed;
}

/// <summary>
/// The places a search may go on from, the cheapest first. Of equally cheap ones, the last to be added comes first:
/// the paths of the whole battle depend on it.
/// </summary>
public sealed class OpenList<T> where T : PathNode<T>
{
    // From the most expensive to the cheapest, so that taking one moves nothing.
    private readonly List<T> _nodes = [];

    public void Clear() => _nodes.Clear();

    /// <summary>Adds a node with the way that leads to it.</summary>
    public void Push(T node, T? lastNode, long cost, long estimate)
    {
        node.LastNode = lastNode;
        node.AlreadyCost = cost;
        node.EstimiateTotalCost = cost + estimate;
        node.Closed = false;
        _nodes.Insert(GetInsertIndex(node.EstimiateTotalCost), node);
    }

    /// <summary>Takes out the cheapest node and closes it; null at the end.</summary>
    public T? Pop()
    {
        if (_nodes.Count == 0)
            return null;

        var node = _nodes[^1];
        _nodes.RemoveAt(_nodes.Count - 1);
        node.Closed = true;
        return node;
    }

    /// <summary>Leads another way to a known node if that is cheaper, and opens it again if it was closed.</summary>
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

    // Behind all that cost as much or more.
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
