namespace Skirmish.Foundation;

/// <summary>Operations for lists of <see cref="SingleLinkNode{T}"/>. The owner stores the first node.</summary>
public static class SingleLinkNodeExtension
{
    extension<T>(T node) where T : SingleLinkNode<T>
    {
        public void LinkAfterS(T? afterWitch)
        {
            if (afterWitch == null)
                return;

            node.Next = afterWitch.Next;
            afterWitch.Next = node;
        }

        public void AddToListS(ref T? head)
        {
            node.Next = head;
            head = node;
        }

        /// <summary>
        /// Removes the node, and returns the next one. The node keeps its own link, so that a running enumeration can continue.
        /// </summary>
        public T? RemoveFromListS(ref T? head)
        {
            ref var link = ref head;
            while (link != node)
            {
                if (link == null)
                    throw new ArgumentException("The node is not in this list.");
                link = ref link.Next;
            }

            link = node.Next;
            return node.Next;
        }
    }

    extension<T>(T? node) where T : SingleLinkNode<T>
    {
        public void ForEachS(Action<T> action)
        {
            for (; node != null; node = node.Next)
                action(node);
        }

        public T? FindFirstS(Predicate<T> pred)
        {
            while (node != null && !pred(node))
                node = node.Next;
            return node;
        }
    }
}
