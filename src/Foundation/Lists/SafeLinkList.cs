namespace Skirmish.Foundation;

/// <summary>A list whose elements can be removed during an enumeration, see <see cref="SafeLinkNode{T}"/>.</summary>
public class SafeLinkList<T> where T : class
{
    /// <summary>The newest node.</summary>
    public SafeLinkNode<T>? Nodes;

    public SafeLinkNode<T> Add(T data) => SafeLinkNode.AddNode(ref Nodes, data);

    /// <summary>Marks the first node with this object as removed. Objects are compared by reference.</summary>
    public void Remove(T data) => SafeLinkNode.RemoveNode(Nodes, data);

    /// <summary>Unlinks the removed nodes. Must not be called during an enumeration.</summary>
    public void ProcessDelayRemove() => SafeLinkNode.ProcessDelayRemove(ref Nodes);
}
