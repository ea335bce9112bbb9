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

/// <summary>
/// Such a list without a list object, its nodes from the common pool. <see cref="SafeLinkList{T}"/> keeps its own.
/// </summary>
public static class SafeLinkNode
{
    public static SafeLinkNode<T> AddNode<T>(ref SafeLinkNode<T>? head, T data) where T : class =>
        Link(ObjectPool<SafeLinkNode<T>>.DefaultAlloc(), ref head, data);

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
        SafeLinkNode<T>? free = null;
        Sweep(ref head, ref free);
        while (free is { } node)
        {
            free = node.Next;
            ObjectPool<SafeLinkNode<T>>.DefaultRecycle(node);
        }
    }

    internal static SafeLinkNode<T> Link<T>(SafeLinkNode<T> node, ref SafeLinkNode<T>? head, T data) where T : class
    {
        node.Removed = false;
        node.Data = data;
        node.Next = head;
        return head = node;
    }

    /// <summary>Moves every marked node, emptied, to the front of <paramref name="free"/>.</summary>
    internal static void Sweep<T>(ref SafeLinkNode<T>? head, ref SafeLinkNode<T>? free) where T : class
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
            node.Next = free;
            free = node;
        }
    }
}
