namespace Skirmish.Foundation;

/// <summary>
/// A node of a list whose elements can be removed during an enumeration. Removing only marks a node; the owner unlinks marked nodes
/// later with <see cref="SafeLinkNode.ProcessDelayRemove"/>. Code that enumerates the list must skip marked nodes.
/// </summary>
public sealed class SafeLinkNode<T> where T : class
{
    public SafeLinkNode<T>? Next;
    public bool Removed;
    public T Data = null!;
}

/// <summary>Operations for lists of <see cref="SafeLinkNode{T}"/>. The nodes come from a pool.</summary>
public static class SafeLinkNode
{
    public static SafeLinkNode<T> AddNode<T>(ref SafeLinkNode<T>? head, T data) where T : class
    {
        var node = ObjectPool<SafeLinkNode<T>>.DefaultAlloc();
        node.Removed = false;
        node.Data = data;
        node.Next = head;
        return head = node;
    }

    /// <summary>Marks the first node with this object as removed. Objects are compared by reference.</summary>
    public static void RemoveNode<T>(SafeLinkNode<T>? head, T data) where T : class
    {
        for (var node = head; node != null; node = node.Next)
        {
            if (node.Removed || node.Data != data)
                continue;

            node.Removed = true;
            return;
        }
    }

    public static void ProcessDelayRemove<T>(ref SafeLinkNode<T>? head) where T : class
    {
        ref var link = ref head;
        while (link is { } node)
        {
            if (!node.Removed)
            {
                link = ref node.Next;
                continue;
            }

            link = node.Next;
            node.Data = null!;
            ObjectPool<SafeLinkNode<T>>.DefaultRecycle(node);
        }
    }
}
