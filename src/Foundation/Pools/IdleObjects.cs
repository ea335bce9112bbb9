namespace Skirmish.Foundation;

/// <summary>
/// Objects that wait to be used again, each under what it is good for. The last one returned is taken first; when none waits, a
/// new one is made.
/// </summary>
public class IdleObjects<TKey, T>(Func<TKey, T?> make)
    where TKey : notnull
    where T : class
{
    private readonly Dictionary<TKey, Stack<T>> _idle = [];

    public IEnumerable<T> All => _idle.Values.SelectMany(idle => idle);

    public T? Take(TKey key) => GetIdle(key).TryPop(out var item) ? item : make(key);
    public void Return(TKey key, T item) => GetIdle(key).Push(item);

    /// <summary>Has at least so many wait, so that taking them allocates nothing.</summary>
    public void Reserve(TKey key, int count)
    {
        var idle = GetIdle(key);
        while (idle.Count < count && make(key) is { } item)
            idle.Push(item);
    }

    public void Clear() => _idle.Clear();

    private Stack<T> GetIdle(TKey key)
    {
        if (!_idle.TryGetValue(key, out var idle))
            _idle[key] = idle = new(Room.Few);

        return idle;
    }
}
