namespace Skirmish.Foundation;

/// <summary>
/// Enumerates a list from which items may be removed meanwhile, without skipping any. Start with the default value.
/// </summary>
public struct ListCursor
{
    private int _next;

    /// <summary>Returns null at the end.</summary>
    public T? Next<T>(List<T> list)
        where T : class => _next < list.Count ? list[_next++] : null;

    public bool Remove<T>(List<T> list, T item)
    {
        var index = list.IndexOf(item);
        if (index < 0)
            return false;

        list.RemoveAt(index);
        if (index < _next)
            _next--;

        return true;
    }
}
