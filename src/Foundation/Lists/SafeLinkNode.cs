namespace Skirmish.Foundation;

/// <summary>
/// A node of a list that may be walked while elements are taken out: removing only marks a node, and the owner unlinks
/// the marked ones when no walk is under way. Walkers skip marked nodes themselves.
/// </summary>
public sealed class SafeLinkNode<T> where T : class
{
    public SafeLinkNode<T>? Next;
    public bool Removed;
    public T Data = null!;
}

/// <summary>Such a list without a list object. The nodes come from their pool.</summary>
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

    /// <summary>Marks the first node that holds this very object.</summary>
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
