using System.Diagnostics.CodeAnalysis;

namespace Skirmish.Foundation;

/// <summary>Objects that wait to be used again, each under what it is good for. The last one returned is taken first.</summary>
public sealed class IdleObjects<TKey, T>
    where TKey : notnull
{
    private readonly Dictionary<TKey, Stack<T>> _idle = [];

    public IEnumerable<T> All => _idle.Values.SelectMany(idle => idle);

    public bool TryTake(TKey key, [MaybeNullWhen(false)] out T item)
    {
        item = default;
        return _idle.TryGetValue(key, out var idle) && idle.TryPop(out item);
    }

    public void Return(TKey key, T item)
    {
        if (!_idle.TryGetValue(key, out var idle))
            _idle[key] = idle = new();

        idle.Push(item);
    }

    public void Clear() => _idle.Clear();
}
