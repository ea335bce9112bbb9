namespace Skirmish.Foundation;

/// <summary>A walk through a list whose items may leave it on the way: none is passed over. Begin with the default.</summary>
public struct ListWalk
{
    private int _next;

    /// <summary>None at the end.</summary>
    public T? Next<T>(List<T> list)
        where T : class => _next < list.Count ? list[_next++] : null;

    public bool Remove<T>(List<T> list, T item)
    {
        var at = list.IndexOf(item);
        if (at < 0)
            return false;

        list.RemoveAt(at);
        if (at < _next)
            _next--;

        return true;
    }
}
