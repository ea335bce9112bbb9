namespace Skirmish.Foundation;

/// <summary>
/// Operations for lists of <see cref="LinkNode{T}"/>. New nodes are added at the front, so a list is ordered from the newest to the
/// oldest. Nodes must be removed from their list before they are added to another one. <c>foreach (var node in head)</c> enumerates
/// all nodes from the given one on.
/// </summary>
public static class LinkNodeExtension
{
    extension<T>(T node) where T : LinkNode<T>
    {
        /// <summary>Adds the node at the front of the list.</summary>
        public void AddToList(ref T? head)
        {
            node.LinkBefore(head);
            head = node;
        }

        /// <summary>Removes the node, and returns the next one.</summary>
        public T? RemoveFromList(ref T? head)
        {
            if (head == node)
                head = node.Next;
            return node.UnlinkSelf();
        }
    }

    extension<T>(T? node) where T : LinkNode<T>
    {
        public void LinkAfter(T? afterWitch)
        {
            if (node == null || afterWitch == null)
                return;

            var next = afterWitch.Next;
            node.Prev = afterWitch;
            node.Next = next;
            afterWitch.Next = node;
            next?.Prev = node;
        }

        public void LinkBefore(T? beforeWitch)
        {
            if (node == null || beforeWitch == null)
                return;

            var prev = beforeWitch.Prev;
            node.Prev = prev;
            node.Next = beforeWitch;
            beforeWitch.Prev = node;
            prev?.Next = node;
        }

        /// <summary>Unlinks the node, and returns the next one.</summary>
        public T? UnlinkSelf()
        {
            if (node == null)
                return null;

            var (prev, next) = (node.Prev, node.Next);
            prev?.Next = next;
            next?.Prev = prev;
            node.Prev = null;
            node.Next = null;
            return next;
        }

        /// <summary>Unlinks this node and all following ones.</summary>
        public void UnlinkList()
        {
            while (node != null)
                node = node.UnlinkSelf();
        }

        /// <summary>If the action unlinks its node, the enumeration ends.</summary>
        public void ForEach(Action<T> action)
        {
            foreach (var each in node)
                action(each);
        }

        public T? FindFirst(Predicate<T> pred)
        {
            foreach (var each in node)
                if (pred(each))
                    return each;
            return null;
        }

        public LinkEnumerator<T> GetEnumerator() => new(node);
    }

    // If the pool is null, nodes return to the default pool of their class.
    extension<T>(T? node) where T : LinkNode<T>, new()
    {
        public T? UnlinkSelfAndRecycle(IObjectPool? pool = null)
        {
            var next = node.UnlinkSelf();
            node?.RecycleToObjectPool(pool);
            return next;
        }

        public void UnlinkAndRecycleList(IObjectPool? pool = null)
        {
            while (node != null)
                node = node.UnlinkSelfAndRecycle(pool);
        }

        public T? RemoveFromListAndRecycle(ref T? head, IObjectPool? pool = null)
        {
            var next = node?.RemoveFromList(ref head);
            node?.RecycleToObjectPool(pool);
            return next;
        }
    }
}
