namespace Skirmish.Foundation;

/// <summary>
/// A node of an intrusive doubly linked list: list elements derive from this class. There is no list object; the owner stores the
/// first node, or null if the list is empty. See <see cref="LinkNodeExtension"/> for the operations. A node can only be in one list
/// at a time.
/// </summary>
public abstract class LinkNode<T> where T : LinkNode<T>
{
    public T? Prev;
    public T? Next;
}

/// <summary>A doubly linked node that contains a value.</summary>
public class LinkData<T> : LinkNode<LinkData<T>>
{
    public T Data = default!;
}
