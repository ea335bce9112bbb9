using System.Collections;

namespace Skirmish.Foundation;

/// <summary>
/// A doubly linked list. While <see cref="Foreach"/>, <see cref="InvForeach"/> or <see cref="FindFirst"/> is running, nothing can
/// be removed: the methods return false.
/// </summary>
public sealed class LinkList<T> : IEnumerable<T> where T : LinkNode<T>, new()
{
    private int _lockDepth;

    public T? First { get; private set; }
    public T? Last { get; private set; }
    public bool Empty => First == null;
    public bool CanRemove => _lockDepth == 0;

    public bool Add(T? t)
    {
        if (t == null)
            return false;

        t.LinkAfter(Last);
        First ??= t;
        Last = t;
        return true;
    }

    /// <summary>Inserts a node before another one. Adds it at the end if that is null.</summary>
    public bool Insert(T? t, T? beforeWitch)
    {
        if (beforeWitch == null)
            return Add(t);
        if (t == null)
            return false;

        t.LinkBefore(beforeWitch);
        if (First == beforeWitch)
            First = t;
        return true;
    }

    /// <summary>
    /// Removes a node. If <paramref name="act"/> is not null, the node is returned to its pool, and the action is not called.
    /// </summary>
    public bool Remove(T? t, Action<T>? act = null)
    {
        if (t == null || !CanRemove)
            return false;

        if (Last == t)
            Last = t.Prev;
        if (First == t)
            First = t.Next;
        t.UnlinkSelf();

        if (act != null)
            t.RecycleToObjectPool();
        return true;
    }

    /// <summary>Removes all nodes, and calls <paramref name="act"/> for each one.</summary>
    public bool Clear(Action<T>? act = null)
    {
        if (!CanRemove)
            return false;

        var node = First;
        First = Last = null;
        while (node != null)
        {
            var next = node.UnlinkSelf();
            act?.Invoke(node);
            node = next;
        }

        return true;
    }

    public bool RemoveWhere(Predicate<T> pred, Action<T>? act = null)
    {
        if (!CanRemove)
            return false;

        for (T? node = First, next; node != null; node = next)
        {
            next = node.Next;
            if (pred(node))
                Remove(node, act);
        }

        return true;
    }

    public void Foreach(Action<T> action)
    {
        _lockDepth++;
        try
        {
            First.ForEach(action);
        }
        finally
        {
            _lockDepth--;
        }
    }

    /// <summary>Visits the nodes from the last to the first.</summary>
    public void InvForeach(Action<T> action)
    {
        _lockDepth++;
        try
        {
            for (var node = Last; node != null; node = node.Prev)
                action(node);
        }
        finally
        {
            _lockDepth--;
        }
    }

    public T? FindFirst(Predicate<T> pred)
    {
        _lockDepth++;
        try
        {
            return First.FindFirst(pred);
        }
        finally
        {
            _lockDepth--;
        }
    }

    public LinkEnumerator<T> GetEnumerator() => new(First);
    IEnumerator<T> IEnumerable<T>.GetEnumerator() => GetEnumerator();
    IEnumerator IEnumerable.GetEnumerator() => GetEnumerator();
}
