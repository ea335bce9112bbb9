namespace Skirmish.Foundation;

/// <summary>A node of a singly linked list that needs no list object; see <see cref="SingleLinkNodeExtension"/>.</summary>
public abstract class SingleLinkNode<T> where T : SingleLinkNode<T>
{
    public T? Next;
}

/// <summary>A singly linked node around a value.</summary>
public class SingleLinkData<T> : SingleLinkNode<SingleLinkData<T>>
{
    public T Data = default!;
}
