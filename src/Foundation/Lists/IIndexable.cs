namespace Skirmish.Foundation;

/// <summary>An element that knows its slot in an <see cref="IndexableLinkList{T}"/>; -1 once it was removed.</summary>
public interface IIndexable
{
    int Index { get; set; }
}

public class Indexable : IIndexable
{
    public int Index { get; set; }
}
