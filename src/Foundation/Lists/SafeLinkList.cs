namespace Skirmish.Foundation;

/// <summary>A list with delayed removal, see <see cref="SafeLinkNode{T}"/>.</summary>
public class SafeLinkList<T> where T : class
{
    /// <summary>The newest node.</summary>
    public SafeLinkNode<T>? Nodes;

    public SafeLinkNode<T> Add(T data) => SafeLinkNode.AddNode(ref Nodes, data);

    /// <summary>Marks the first node that holds this very object.</summary>
    public void Remove(T data) => SafeLinkNode.RemoveNode(Nodes, data);

    /// <summary>Unlinks what was removed. Not during a walk.</summary>
    public void ProcessDelayRemove() => SafeLinkNode.ProcessDelayRemove(ref Nodes);
}
