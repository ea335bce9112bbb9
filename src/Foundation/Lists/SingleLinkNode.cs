namespace Skirmish.Foundation;

/// <summary>A node of an intrusive singly linked list, see <see cref="SingleLinkNodeExtension"/>.</summary>
public abstract class SingleLinkNode<T> where T : SingleLinkNode<T>
{
    public T? Next;
}

/// <summary>A singly linked node that contains a value.</summary>
public class SingleLinkData<T> : SingleLinkNode<SingleLinkData<T>>
{
    public T Data = default!;
}
