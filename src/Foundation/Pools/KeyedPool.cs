namespace Skirmish.Foundation;

/// <summary>
/// A pool of objects by key. The object that was returned last is reused first. If there is none, a new one is created.
/// </summary>
public class KeyedPool<TKey, T>(Func<TKey, T?> create)
    where TKey : notnull
    where T : class
{
    private readonly Dictionary<TKey, Stack<T>> _idle = [];

    public IEnumerable<T> All => _idle.Values.SelectMany(idle => idle);

    public T? Take(TKey key) => GetIdle(key).TryPop(out var item) ? item : create(key);
    public void Return(TKey key, T item) => GetIdle(key).Push(item);

    /// <summary>Makes sure that at least this many objects are available without allocation.</summary>
    public void Reserve(TKey key, int count)
    {
        var idle = GetIdle(key);
        while (idle.Count < count && create(key) is { } item)
            idle.Push(item);
    }

    public void Clear() => _idle.Clear();

    private Stack<T> GetIdle(TKey key)
    {
        if (!_idle.TryGetValue(key, out var idle))
            _idle[key] = idle = new(InitialCapacity.Small);

        return idle;
    }
}
