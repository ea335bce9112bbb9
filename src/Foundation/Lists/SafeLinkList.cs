namespace Skirmish.Foundation;

/// <summary>A list with delayed removal, see <see cref="SafeLinkNode{T}"/>, that reuses its own nodes.</summary>
public class SafeLinkList<T> where T : class
{
    /// <summary>The newest node.</summary>
    public SafeLinkNode<T>? Nodes;

    private SafeLinkNode<T>? _free;

    /// <param name="capacity">The nodes to make ahead.</param>
    public SafeLinkList(int capacity = 0)
    {
        for (var i = 0; i < capacity; i++)
            _free = new SafeLinkNode<T> { Next = _free };
    }

    public SafeLinkNode<T> Add(T data)
    {
        var node = _free ?? new SafeLinkNode<T>();
        _free = node.Next;
        return SafeLinkNode.Link(node, ref Nodes, data);
    }

    /// <summary>Marks the first node that holds this very object.</summary>
    public void Remove(T data) => SafeLinkNode.RemoveNode(Nodes, data);

    /// <summary>Unlinks what was removed. Not during a walk.</summary>
    public void ProcessDelayRemove() => SafeLinkNode.Sweep(ref Nodes, ref _free);
}
