namespace Skirmish.Foundation;

/// <summary>
/// Lists of <see cref="LinkNode{T}"/>. New nodes go to the front, so a list runs from the newest to the oldest.
/// Only detached nodes may be linked. <c>foreach (var node in head)</c> walks from a node onward.
/// </summary>
public static class LinkNodeExtension
{
    extension<T>(T node) where T : LinkNode<T>
    {
        /// <summary>Makes the node the first of the list.</summary>
        public void AddToList(ref T? head)
        {
            node.LinkBefore(head);
            head = node;
        }

        /// <summary>Answers the node that followed, so that a walk can go on from there.</summary>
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

        /// <summary>Answers the node that followed.</summary>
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

        /// <summary>Detaches this node and all that follow, each from the other.</summary>
        public void UnlinkList()
        {
            while (node != null)
                node = node.UnlinkSelf();
        }

        /// <summary>The next node is read after the action: one that unlinks its own node ends the walk.</summary>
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

    // Without a pool, nodes go back to the default pool of their class.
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
