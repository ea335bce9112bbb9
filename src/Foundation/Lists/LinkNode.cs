namespace Skirmish.Foundation;

/// <summary>
/// A node of a doubly linked list that needs no list object: the element derives from this class, and the owner keeps
/// the first node in a field, null when the list is empty. <see cref="LinkNodeExtension"/> has the operations.
/// A node is in one list at most; in none, both links are null.
/// </summary>
public abstract class LinkNode<T> where T : LinkNode<T>
{
    public T? Prev;
    public T? Next;
}

/// <summary>A doubly linked node around a value.</summary>
public class LinkData<T> : LinkNode<LinkData<T>>
{
    public T Data = default!;
}
