namespace Skirmish.Foundation;

/// <summary>An element that stores its slot in an <see cref="IndexableLinkList{T}"/>. -1 after it was removed.</summary>
public interface IIndexable
{
    int Index { get; set; }
}

public class Indexable : IIndexable
{
    public int Index { get; set; }
}
